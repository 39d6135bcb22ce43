namespace Rules;

/// <summary>What a player gains by fighting: experience and anger.</summary>
public static class FightGains
{
    public const int MostAnger = 100, AngerOfBlow = 2, AngerOfWound = 1;
    /// <summary>A transformation lasts so long, and adds so many percent to attack and defence.</summary>
    public const int TransformedSeconds = 20, TransformedBonus = 30;

    const int EqualWithin = 3, LessForLevel = 15, LeastShare = 10, MoreForLevel = 5, MostShare = 125;

    /// <summary>Monsters far below a player teach him little, those above him a bit more.</summary>
    public static int Experience(int worth, int monsterLevel, int playerLevel)
    {
        int above = monsterLevel - playerLevel;
        int share = above >= 0 ? Math.Min(100 + above * MoreForLevel, MostShare)
            : Math.Max(100 - Math.Max(-above - EqualWithin, 0) * LessForLevel, LeastShare);
        return worth <= 0 ? 0 : Math.Max((int)((long)worth * share / 100), 1);
    }
}
