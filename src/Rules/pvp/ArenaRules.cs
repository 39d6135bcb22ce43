namespace Rules;

public static class ArenaRules
{
    /// <summary>The arena's row in the list of activities.</summary>
    public const int Activity = 4;
    /// <summary>How many challenges a day are free, how many more can be bought, and the price of each in diamonds.</summary>
    public const int FreeChallenges = 5, MostBought = 15, ChallengePrice = 100;
    /// <summary>The day after the server's opening on which the arena opens for players who have the level for it.</summary>
    public const int FirstDay = 3;
    public const int FightSeconds = 180;

    /// <summary>Whether a player may challenge another. He may only challenge players above him, but the first may challenge anybody, and so may a
    /// player who has no place yet (0).</summary>
    public static bool MayChallenge(long own, long rank) => own <= 1 || rank <= own;
}
