namespace Rules;

public static class ArenaRules
{
    /// <summary>The arena's row in the list of activities.</summary>
    public const int Activity = 4;
    /// <summary>Challenges of a day, and the diamonds for one more.</summary>
    public const int FreeChallenges = 5, MostBought = 15, ChallengePrice = 100;
    /// <summary>The day of the server on which the arena opens, if the player's level allows it.</summary>
    public const int FirstDay = 3;
    public const int FightSeconds = 180;

    /// <summary>Only upwards, but the first has nobody above him. Whoever has no place yet (0) may challenge anybody.</summary>
    public static bool MayChallenge(long own, long rank) => own <= 1 || rank <= own;
}
