namespace Rules;

public static class TeamDungeonRules
{
    public const int TeamSize = 3, PassesPerDay = 3;
    /// <summary>From the leader's word until the team stands in the dungeon.</summary>
    public const int SecondsToStart = 3;
    /// <summary>For every member to agree to the rift in time.</summary>
    public const int SecondsToAgree = 20;
}
