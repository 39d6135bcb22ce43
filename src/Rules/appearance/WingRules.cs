namespace Rules;

/// <summary>The evolution of wings.</summary>
public static class WingRules
{
    /// <summary>The chance that a wing evolves, from 0 to 1. Up to the low limit of luck an attempt only adds luck; from the high limit on it cannot
    /// fail.</summary>
    public static double Chance(long luck, long lowLimit, long highLimit, long percentOfPoint) =>
        luck >= highLimit ? 1 : Math.Max(0, percentOfPoint * (luck - lowLimit) / 100.0);
}
