namespace Rules;

/// <summary>How much of one currency a unit of another buys.</summary>
/// <param name="Id">The number by which the player's request names this exchange.</param>
public sealed record ExchangeRate(uint Id, eGoldType Paid, eGoldType Gained, int PerUnit)
{
    /// <summary>How many units can be paid at once.</summary>
    public const int Most = 9999;

    public static IReadOnlyList<ExchangeRate> All => all;

    static readonly ExchangeRate[] all =
    [
        new(2, eGoldType.zuanshi, eGoldType.shuijing, 100),
        new(7, eGoldType.shuijing, eGoldType.gold, 100),
        new(8, eGoldType.zuanshi, eGoldType.gold, 10000),
    ];

    public static ExchangeRate? Of(uint id) => Array.Find(all, rate => rate.Id == id);
    public static ExchangeRate? Between(eGoldType paid, eGoldType gained) => Array.Find(all, rate => rate.Paid == paid && rate.Gained == gained);

    /// <summary>What an amount is worth in diamonds. It is infinite for a currency that diamonds cannot buy, as its worth is unknown.</summary>
    public static double InDiamonds(eGoldType currency, int amount) => currency == eGoldType.zuanshi ? amount
        : Between(eGoldType.zuanshi, currency) is { } rate ? (double)amount / rate.PerUnit
        : double.PositiveInfinity;
}
