namespace Rules;

public static class HuntRules
{
    /// <summary>A row of the daily activities, whose award the day's goal brings.</summary>
    public const int Activity = 42;
    /// <summary>A row of the public data: the kills of a day after which monsters give less experience, those that are the day's goal,
    /// and how many percent of the experience is left.</summary>
    public const int LimitsSetting = 8210008;
}
