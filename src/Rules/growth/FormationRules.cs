namespace Rules;

public static class FormationRules
{
    public const int FirstLevel = 80;
    /// <summary>How much harder players strike whose formation restrains that of the others.</summary>
    public const int AdvantagePercent = 5;
}
