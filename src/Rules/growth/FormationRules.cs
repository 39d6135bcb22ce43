namespace Rules;

public static class FormationRules
{
    public const int FirstLevel = 80;
    /// <summary>How many percent harder players hit if their formation restrains the formation of their enemies.</summary>
    public const int AdvantagePercent = 5;
}
