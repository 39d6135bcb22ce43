namespace Rules;

public static class NpcRules
{
    /// <summary>How many cells away from an NPC a player may be when he deals with him.</summary>
    public const int Reach = 8;
}
