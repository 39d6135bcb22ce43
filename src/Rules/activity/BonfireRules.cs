namespace Rules;

public static class BonfireRules
{
    public const int Npc = 10001115;
    /// <summary>The flag of a day on which the fire gives nothing more.</summary>
    public const int EnoughFlag = 40;
}
