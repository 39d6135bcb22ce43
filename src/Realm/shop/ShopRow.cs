namespace Realm;

/// <summary>An offer of the shop.</summary>
/// <param name="Percent">The share of the list price that the player pays, in percent.</param>
/// <param name="Limit">How many a role may buy in a period; 0 for any number.</param>
/// <param name="TimeLimit">The period: 1 a day, 2 a week, 3 a month; else for ever.</param>
/// <param name="Donate">1 if the offer can also be bought as a gift for a friend.</param>
[Table("Shop")]
sealed record ShopRow(
    int Id,
    uint ItemId,
    [Column("ResourceType")] eGoldType Currency,
    [Column("ResourceNum")] int ListPrice,
    int MaxNum,
    [Column("sort")] int Tab = 0,
    [Column("discountvalue")] int Percent = 100,
    [Column("buytimes")] int Limit = 0,
    int TimeLimit = 0,
    int Donate = 0)
{
    /// <summary>The price of one piece.</summary>
    public int Price => (int)((long)ListPrice * Percent / 100);

    public Counter Bought =>
        new Counter(TimeLimit switch { 1 => Period.Day, 2 => Period.Week, 3 => Period.Month, _ => Period.Lifetime }, "shop").For(Id);
}

/// <summary>An offer of the honour shop.</summary>
[Table("HonorShop")]
sealed record HonourOffer(int Id, uint ItemId, int Price, [Column("type")] int Tab = 1);
