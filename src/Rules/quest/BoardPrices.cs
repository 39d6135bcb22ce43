namespace Rules;

/// <summary>What it costs to have another task hung on the office board: first gold, then ingots at two prices.</summary>
/// <param name="Values">Those of the setting: for each of the three prices a kind, the amount, and the count at which it ends.</param>
public sealed record BoardPrices(IReadOnlyList<int> Values)
{
    public const int Setting = 9151001, Activity = 59;
    /// <summary>For whoever has done all tasks of a day.</summary>
    public const int BonusLoot = 171;

    public (eGoldType Currency, int Amount) Of(int rerolls) =>
        rerolls < Values[2] ? (eGoldType.gold, Values[1]) : (eGoldType.shuijing, rerolls < Values[5] ? Values[4] : Values[7]);

    public bool RisesAt(int rerolls) => rerolls == Values[2] || rerolls == Values[5];
}
