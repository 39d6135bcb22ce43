namespace Realm;

/// <summary>The labels of the recharge window that pay or sell something.</summary>
enum RechargeLabel { Bought = 4, Spent, LevelFund, LoginFund, Offers, BoughtToday }

/// <param name="Type">1 if start and end are days in the role's life, 2 if they are Unix times.</param>
/// <param name="Once">The flag that is set once the label's fund is bought.</param>
[Table("recharge_panel")]
sealed record LabelRow(int Type, [Column("start_time")] long Start, [Column("end_time")] long End, int FundCost = 0, OnceFlag? Once = null)
{
    public bool IsOpenFor(Player player) =>
        Type is 1 or 2 && (Type == 1 ? (long)player.RoleDay : player.Server.UnixTime) is var now && Start <= now && now <= End;
}

/// <summary>An award on one of the labels. One of its three flags is set when the award is taken.</summary>
[Table("recharge_award")]
sealed record LabelAwardRow([Column("type")] RechargeLabel Label, [Column("param")] int Condition, [Column("award#")] int[][] Awards,
    OnceFlag? Once = null, DayFlag? Daily = null, LoginAwardTaken? Taken = null)
{
    public Counter Flag => Once is { } once ? once : Daily is { } daily ? (Counter)daily : Taken!.Value;
}

[Table("on_sale_gift")]
sealed record LimitedOfferRow(int[] Item, int Cost, int DayLimit, [Column("mask")] DayCounter Counter);

/// <summary>The awards, funds and offers on the labels of the recharge window. The client learns what was taken and bought only from the flags that
/// it is sent.</summary>
static class RechargeLabels
{
    const int LoginDays = 7;

    [Performs(RechargeActions.ClaimBought), Performs(RechargeActions.ClaimSpent), Performs(RechargeActions.ClaimOfToday)]
    [Performs(RechargeActions.ClaimLevelFund), Performs(RechargeActions.ClaimLoginFund)]
    public static Result Claim(Player player, uint id, uint second)
    {
        if (player.Server.Row<LabelAwardRow>(id) is not { } award || RowOf(player, award.Label) is not { } label) return Result.Invalid;
        if (label.FundCost > 0 ? !HasFund(player, award.Label) : !label.IsOpenFor(player))
            return label.FundCost > 0 ? RechargeGifts.NotBought : Result.NotOpen;
        if (Progress(player, award.Label) < award.Condition) return RechargeGifts.NotReached;
        return player.Claim(award.Flag, Rewards.OfTriples(award.Awards));
    }

    [Performs(RechargeActions.BuyLevelFund)]
    public static Result BuyLevelFund(Player player, uint first, uint second) => BuyFund(player, RechargeLabel.LevelFund);

    [Performs(RechargeActions.BuyLoginFund)]
    public static Result BuyLoginFund(Player player, uint first, uint second)
    {
        var result = BuyFund(player, RechargeLabel.LoginFund);
        if (result == Result.Done) CountLogin(player);
        return result;
    }

    [Performs(RechargeActions.BuyOffer)]
    public static Result BuyOffer(Player player, uint id, uint second) =>
        player.Server.Row<LimitedOfferRow>(id) is not { } offer ? Result.Invalid
        : RowOf(player, RechargeLabel.Offers)?.IsOpenFor(player) != true ? Result.NotOpen
        : player.Claim(offer.Counter, Rewards.OfTriples(offer.Item), offer.DayLimit, [Money.Diamonds(offer.Cost)]);

    /// <summary>Opens the next award of the login fund, on each day on which the player plays.</summary>
    [OnNewDay]
    public static void CountLogin(Player player)
    {
        if (HasFund(player, RechargeLabel.LoginFund) && Progress(player, RechargeLabel.LoginFund) is var days and < LoginDays)
            player.Counters.Add((LoginAward)days);
    }

    static LabelRow? RowOf(Player player, RechargeLabel label) => player.Server.Row<LabelRow>((int)label);

    static bool HasFund(Player player, RechargeLabel label) => RowOf(player, label)?.Once is { } flag && player.Counters.Has(flag);

    static Result BuyFund(Player player, RechargeLabel label) =>
        RowOf(player, label) is { Once: { } flag } row && row.IsOpenFor(player)
            ? player.Claim(flag, [], cost: [Money.Diamonds(row.FundCost)]) : Result.NotOpen;

    static int Progress(Player player, RechargeLabel label) => label switch
    {
        RechargeLabel.Bought => RechargeGifts.BoughtBy(player),
        RechargeLabel.Spent => player.Role.State<DiamondLedger>().Total.Spent,
        RechargeLabel.LevelFund => (int)player.Level,
        RechargeLabel.LoginFund => Enumerable.Range(0, LoginDays).Count(day => player.Counters.Has((LoginAward)day)),
        RechargeLabel.BoughtToday => player.Role.State<DiamondLedger>().On(player.Server.Today).Bought,
        _ => 0,
    };
}
