namespace Rules;

/// <summary>How often a player may dig in one day.</summary>
public static class TreasureRules
{
    public const int Activity = 13, FreeDigs = 10, MostBought = 10;
    /// <summary>Ingots for one more dig.</summary>
    public const int Price = 10;
}
