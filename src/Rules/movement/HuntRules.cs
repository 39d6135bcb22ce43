namespace Rules;

public static class HuntRules
{
    /// <summary>A row of the public data: the kills of a day after which monsters give less experience, and how many percent of it.</summary>
    public const int LimitsSetting = 8210008;
}
