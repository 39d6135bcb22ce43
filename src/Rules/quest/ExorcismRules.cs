namespace Rules;

/// <summary>The hauntings that a team drives out, in rounds.</summary>
public static class ExorcismRules
{
    public const int Activity = 21, FewestPlayers = 3, Round = 10, PointsEach = 5;

    /// <summary>The most points in a day, which are those of two rounds.</summary>
    public const int MostPoints = 2 * Round * PointsEach;
}
