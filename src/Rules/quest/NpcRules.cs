namespace Rules;

public static class NpcRules
{
    /// <summary>Cells from which the server lets a player deal with somebody.</summary>
    public const int Reach = 8;
}
