namespace Rules;

public static class ArenaRules
{
    /// <summary>The arena's row in the list of activities.</summary>
    public const int Activity = 4;
    /// <summary>Challenges of a day, and the diamonds for one more.</summary>
    public const int FreeChallenges = 5, MostBought = 15, ChallengePrice = 100;
    public const int FightSeconds = 180;
}
