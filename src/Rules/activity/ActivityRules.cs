namespace Rules;

public static class ActivityRules
{
    /// <summary>The row of Pandora's box in the list of activities.</summary>
    public const int Pandora = 62;
    /// <summary>How many steps of the day's liveness pay an award.</summary>
    public const int LivenessAwards = 5;
    /// <summary>From this level on, an hour of double experience is free each day.</summary>
    public const int FreeHourLevel = 45;
}
