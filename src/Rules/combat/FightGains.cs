namespace Rules;

/// <summary>What a player gains by fighting: experience and anger.</summary>
public static class FightGains
{
    public const int MostAnger = 100, AngerOfBlow = 2, AngerOfWound = 1;
    /// <summary>How many seconds a transformation lasts, and how many per cent it adds to attack and defence.</summary>
    public const int TransformedSeconds = 20, TransformedBonus = 30;

    const int EqualWithin = 3, LessForLevel = 15, LeastShare = 10, MoreForLevel = 5, MostShare = 125;

    /// <summary>The experience for a defeated monster. It is much lower for monsters far below the player's level, and a little higher for those
    /// above it.</summary>
    public static int Experience(int worth, int monsterLevel, int playerLevel)
    {
        int above = monsterLevel - playerLevel;
        int share = above >= 0 ? Math.Min(100 + above * MoreForLevel, MostShare)
            : Math.Max(100 - Math.Max(-above - EqualWithin, 0) * LessForLevel, LeastShare);
        return worth <= 0 ? 0 : Math.Max((int)((long)worth * share / 100), 1);
    }
}
