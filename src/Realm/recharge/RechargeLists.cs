/*
 * Keeps the monthly awards of the welfare hub. No running sums are stored here: payments and the
 * diamond ledger are read afresh from the first of the month, and only the claims have a counter,
 * which is monthly. Tell sends the schedule, the sums and what was claimed, while Claim asks
 * Earned how often an award is due and passes that number on as the limit.
 */
namespace Realm;

/// <summary>
/// A payment counts for a row only if its price is exactly this one; a larger payment doesn't.
/// </summary>
[Table("SingleRecharge")]
sealed record SingleRechargeRow([Column("singleRecharge")] int Yuan, int MaxTimes, [Column("award_item")] Goods[] Items);

[Table("TotalRecharge")]
sealed record TotalRechargeRow([Column("TotalRecharge")] int Yuan, [Column("award_item")] Goods[] Items);

/// <summary>
/// Measured in diamonds spent, whereas the two tables above are measured in yuan paid.
/// </summary>
[Table("TotalCost")]
sealed record TotalCostRow([Column("Cost")] int Diamonds, [Column("award_item")] Goods[] Items);

/// <summary>The welfare hub's awards for single recharges, for their sum and for diamonds spent. All three begin anew each month.</summary>
static class RechargeLists
{
    const int History = 30, Open = 1;
    const byte Success = 1;

    static readonly Counter claims = Counter.Monthly("recharge.list");

    /// <summary>
    /// These numbers go to the client and are also part of the counter's key, so renumbering them
    /// would attach claims already made to another list.
    /// </summary>
    enum Kind { Total = 1, Single, Cost }

    public static int SpentThisMonth(Player player) =>
        player.Role.State<DiamondLedger>().Between(FirstDay(player.Server), player.Server.Today).Spent;

    public static void Tell(Player player)
    {
        var (tables, paid) = (player.Server.Tables, PaidThisMonth(player));
        // Lists the payments that earn a single award, each row up to its limit. With a row for 6
        // yuan and a limit of 2, payments of 6, 6, 6 and 7 give 6, 6 if no row asks for 7.
        var rewarded = player.Server.Rows<SingleRechargeRow>().SelectMany(row => paid.Where(yuan => yuan == row.Yuan).Take(row.MaxTimes));
        var singles = Claimed(player, Kind.Single, tables.Rows<SingleRechargeRow>().Keys);
        player.Send(Schedule(player.Server));
        player.Send(Total(eG2CType.GSNotifyTotalRechargeInfo, paid.Sum(), Claimed(player, Kind.Total, tables.Rows<TotalRechargeRow>().Keys)));
        player.Send(Total(eG2CType.GSNotifyTotalCostInfo, SpentThisMonth(player), Claimed(player, Kind.Cost, tables.Rows<TotalCostRow>().Keys)));
        player.Send(new FrameWriter(eG2CType.GSNotifySingleRechargeInfo).Padded(rewarded, History)
            .I32(singles.Count).All(singles, (w, id) => w.I32(id).I32(player.Counters[CounterOf(Kind.Single, id)])));
    }

    [Answers(eC2GType.C2G_AskRechargeReward)]
    public static Result Claim(Player player, ref FrameReader r)
    {
        var (kind, id) = ((Kind)r.I32(), r.I32());
        // Null means an unknown kind or row. Zero times means that the row exists but its
        // condition isn't met yet.
        if (Earned(player, kind, id) is not var (items, times)) return Result.Invalid;
        if (times == 0) return RechargeGifts.NotReached;
        var outcome = player.Claim(CounterOf(kind, id), Rewards.Bound(items), times);
        if (outcome.Done) player.Send(new FrameWriter(eG2CType.GSNotifyReceiveState).I32((int)kind).I32(id).U8(Success));
        return outcome;
    }

    /// <summary>Returns the award of a row and how often the player has earned it.</summary>
    static (Goods[] Items, int Times)? Earned(Player player, Kind kind, int id) => kind switch
    {
        Kind.Total when player.Server.Row<TotalRechargeRow>(id) is { } row => (row.Items, PaidThisMonth(player).Sum() >= row.Yuan ? 1 : 0),
        Kind.Cost when player.Server.Row<TotalCostRow>(id) is { } row => (row.Items, SpentThisMonth(player) >= row.Diamonds ? 1 : 0),
        Kind.Single when player.Server.Row<SingleRechargeRow>(id) is { } row =>
            (row.Items, Math.Min(PaidThisMonth(player).Count(yuan => yuan == row.Yuan), row.MaxTimes)),
        _ => null,
    };

    static DateOnly FirstDay(Server server) => new(server.Today.Year, server.Today.Month, 1);

    /// <summary>
    /// Keeps one entry per payment, not a sum, because the single awards count equal prices.
    /// </summary>
    static List<int> PaidThisMonth(Player player) =>
        [.. player.Payments.Where(payment => payment.Day >= FirstDay(player.Server)).Select(payment => payment.Yuan)];

    /// <summary>
    /// Keyed by kind first, as the three tables may use the same row IDs.
    /// </summary>
    static Counter CounterOf(Kind kind, int id) => claims.For((int)kind).For(id);

    static List<int> Claimed(Player player, Kind kind, IEnumerable<int> ids) => [.. ids.Where(id => player.Counters.Has(CounterOf(kind, id)))];

    static FrameWriter Total(eG2CType message, int total, List<int> claimed) =>
        new FrameWriter(message).I32(total).I32(claimed.Count).All(claimed, (w, id) => w.I32(id));

    static FrameWriter Schedule(Server server)
    {
        // Local midnight on the first of the month. Adding a month to a first day always lands on
        // the next first, and one second less ends the period: in April it runs up to 23:59:59 on
        // the 30th.
        var first = FirstDay(server).ToDateTime(TimeOnly.MinValue, DateTimeKind.Local);
        var kinds = Enum.GetValues<Kind>();
        return new FrameWriter(eG2CType.GSNotifyInitState).I32(kinds.Length)
            .All(kinds, (w, kind) => w.I32((int)kind).I32(Open).U32(Seconds(first)).U32(Seconds(first.AddMonths(1)) - 1));

        static uint Seconds(DateTime time) => (uint)new DateTimeOffset(time).ToUnixTimeSeconds();
    }
}
