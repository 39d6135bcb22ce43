namespace Rules;

public static class TeamDungeonRules
{
    public const int TeamSize = 3, PassesPerDay = 3;
    /// <summary>Seconds from the leader's command until the team stands in the dungeon.</summary>
    public const int SecondsToStart = 3;
    /// <summary>Seconds in which every member must agree to enter the rift in time.</summary>
    public const int SecondsToAgree = 20;
}
