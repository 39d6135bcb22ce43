namespace Rules;

/// <summary>The gates of the demon tower. The id of a gate is difficulty * 10000 + number.</summary>
public static class TowerRules
{
    public const int Activity = 3, PerDifficulty = 10000, Top = 100, FirstGate = 10001, LastGate = 30100;
    /// <summary>Rows of the public data: how many entries are free, and the price of further ones.</summary>
    public const int FreeEntriesSetting = 1005011, EntryPriceSetting = 1005012;

    public static int After(int gate) => gate % PerDifficulty == Top ? gate - Top + PerDifficulty + 1 : gate + 1;
    public static int Before(int gate) => gate % PerDifficulty == 1 ? gate - 1 - PerDifficulty + Top : gate - 1;
}

/// <summary>What the hunt for the golden goblins gives, and the prices for multiplying it.</summary>
public static class GoblinRules
{
    public const int Activity = 2, Small = 400101, Giant = 400102, DoublePrice = 50, FivefoldPrice = 180;
    /// <summary>How many small goblins a giant goblin is worth.</summary>
    public const int GOBLIN_MONEY_MULTIPLE = 5;
    const int LeastGain = 100, MostGain = 50000, LeastGold = 5, MoreByHit = 5, MoreByTheft = 10;

    public static int Worth(long kind) => kind == Small ? 1 : GOBLIN_MONEY_MULTIPLE;
    public static int GoldOfHit(long kind) => Worth(kind) * (LeastGold + Dice.Shared.Next(MoreByHit + 1));
    public static int GoldOfTheft() => LeastGold + Dice.Shared.Next(MoreByTheft + 1);
    public static int Gain(int sum) => Math.Clamp(sum, LeastGain, MostGain);
}

/// <summary>The two life trees: their health, and the cells where the trees of factions 1 and 2 stand.</summary>
public static class LifeTreeRules
{
    /// <summary>The row of the battle for the life trees in the list of activities.</summary>
    public const int Activity = 10;
    public const int Health = 200, ColumnA = 15, ColumnB = 33, Row = 24;
}

/// <summary>The pages of the tower's result.</summary>
public enum TowerPage : uint { Death, NextStop, Perfect }
