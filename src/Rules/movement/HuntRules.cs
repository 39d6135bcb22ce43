namespace Rules;

public static class HuntRules
{
    /// <summary>The row of hunting in the list of daily activities. Its award is paid for reaching the day's goal.</summary>
    public const int Activity = 42;
    /// <summary>The row of the public data with the number of kills in a day after which monsters give less experience, the number of kills that is
    /// the day's goal, and the percentage of experience that is left.</summary>
    public const int LimitsSetting = 8210008;
}
