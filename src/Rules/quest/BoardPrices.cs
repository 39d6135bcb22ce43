namespace Rules;

/// <summary>The prices for exchanging a task on the office board: first gold, then crystals at two prices.</summary>
/// <param name="Values">The numbers of the setting. For each of the three prices they give the kind, the amount, and after how many exchanges the
/// price ends.</param>
public sealed record BoardPrices(IReadOnlyList<int> Values)
{
    public const int Setting = 9151001, Activity = 59;
    /// <summary>The loot for a player who has done all tasks of a day.</summary>
    public const int BonusLoot = 171;

    public (eGoldType Currency, int Amount) Of(int rerolls) =>
        rerolls < Values[2] ? (eGoldType.gold, Values[1]) : (eGoldType.shuijing, rerolls < Values[5] ? Values[4] : Values[7]);

    public bool RisesAt(int rerolls) => rerolls == Values[2] || rerolls == Values[5];
}
