namespace Rules;

/// <summary>How often a player may dig for treasure in one day.</summary>
public static class TreasureRules
{
    public const int Activity = 13, FreeDigs = 10, MostBought = 10;
    /// <summary>The price of one more dig, in crystals.</summary>
    public const int Price = 10;
}
