namespace Rules;

/// <summary>The team's round of hauntings.</summary>
public static class ExorcismRules
{
    public const int Activity = 21, FewestPlayers = 3, Round = 10, PointsEach = 5;

    /// <summary>Two rounds a day.</summary>
    public const int MostPoints = 2 * Round * PointsEach;
}
