/*
 * Hands out gifts that purchases have earned. A request names a kind and perhaps a row; the method
 * for that kind checks the row and then the condition, and passes a counter and the goods to Give,
 * which claims them and sends the matching news. The counters decide how often a gift can be had:
 * once in a role's life, or once a day for membership packages.
 */
namespace Realm;

/// <summary>The gift for the first purchase. The row's ID is the career.</summary>
[Table("firstchirge_display")]
sealed record FirstGiftRow([Column("item_#")] Goods[] Items);

[Table("leijichongzhi")]
sealed record AccumulatedGiftRow([Column("needmoney")] int Diamonds, [Column("getitem_#")] Goods[] Items);

/// <param name="Pay">The currency and the amount.</param>
[Table("endowment_insurance")]
sealed record FundStepRow(int Level, [Column("money")] int[] Pay);

/// <summary>The gifts that follow from purchases: for the first one, for their sum, of the growth fund and of the memberships.</summary>
static class RechargeGifts
{
    public const Result NotReached = (Result)(-99993601), NotBought = (Result)(-99993602);

    public static readonly Counter Accumulated = Counter.Lifetime("recharge.accumulated"), FundSteps = Counter.Lifetime("recharge.fund"),
        Packages = Counter.Daily("recharge.member");

    /// <summary>
    /// The client sends these numbers as a byte, so a new kind belongs at the end: one put in the
    /// middle would shift those after it.
    /// </summary>
    enum Kind : byte { Accumulated = 1, FundStep, First, WhitePackage, PurplePackage }

    /// <summary>
    /// The ledger counts a purchase as its price times DiamondsPerYuan, not as the diamonds the
    /// product held, so a card or a pack moves this sum too.
    /// </summary>
    public static int BoughtBy(Player player) => player.Role.State<DiamondLedger>().Total.Bought;

    /// <summary>The state of the gift for the first purchase: 0 before any purchase, 1 while the gift waits, 2 once it is taken.</summary>
    public static byte FirstState(Player player) => (byte)(player.Counters.Has(OnceFlag.FirstChargeGift) ? 2 : BoughtBy(player) > 0 ? 1 : 0);

    [Answers(eC2GType.GC_GCRequestRechargeGift)]
    public static Result Claim(Player player, ref FrameReader r)
    {
        // The kind comes before the ID in the frame. Only the accumulated gifts and the fund steps
        // use the ID.
        var (kind, id) = ((Kind)r.U8(), r.U32());
        return kind switch
        {
            Kind.Accumulated => ClaimAccumulated(player, id),
            Kind.FundStep => ClaimFundStep(player, id),
            Kind.First => ClaimFirst(player, 0, 0),
            Kind.WhitePackage => ClaimPackage(player, RechargeRules.WhiteMember),
            Kind.PurplePackage => ClaimPackage(player, RechargeRules.PurpleMember),
            _ => Result.Invalid,
        };
    }

    [Performs(RechargeActions.ClaimFirst)]
    public static Result ClaimFirst(Player player, uint first, uint second) =>
        player.Server.Row<FirstGiftRow>(player.Role.Career) is not { } gift ? Result.Invalid
        : BoughtBy(player) == 0 ? NotReached
        : Give(player, OnceFlag.FirstChargeGift, Rewards.Bound(gift.Items), RechargeMessages.FirstCharge);

    static Result ClaimAccumulated(Player player, uint id) =>
        player.Server.Row<AccumulatedGiftRow>(id) is not { } gift ? Result.Invalid
        : BoughtBy(player) < gift.Diamonds ? NotReached
        : Give(player, Accumulated.For(id), Rewards.Bound(gift.Items), RechargeMessages.AccumulatedGifts);

    /// <summary>
    /// The list pattern wants exactly a currency and an amount, so a row with any other number of
    /// values is invalid, as is an ID below the first step.
    /// </summary>
    static Result ClaimFundStep(Player player, uint id) =>
        id < RechargeRules.FirstFundStep || player.Server.Row<FundStepRow>(id) is not { Pay: [var currency, var amount] } step ? Result.Invalid
        : !player.HasBought(RechargeRules.GrowthFund) ? NotBought
        : player.Level < step.Level ? Result.LevelTooLow
        : Give(player, FundSteps.For(id), [Money.Of((eGoldType)currency, amount)], RechargeMessages.Fund);

    /// <summary>
    /// The day of purchase counts: with 30 days, bought on the 1st, the 30th still has one day left
    /// and the 31st has none. The counter is kept per membership, so holding both gives two
    /// packages a day.
    /// </summary>
    static Result ClaimPackage(Player player, int membership) =>
        player.Server.Row<ProductRow>(membership) is not { Daily: [var currency, var amount] } ? Result.Invalid
        : player.DaysLeftOf(membership) == 0 ? NotBought
        : Give(player, Packages.For(membership), [Money.Of((eGoldType)currency, amount)], RechargeMessages.Members);

    /// <summary>
    /// The news is built after the claim, so that it reads the counter as the claim left it. A
    /// refused claim sends no news.
    /// </summary>
    static Result Give(Player player, Counter once, Goods[] gift, Func<Player, FrameWriter> news)
    {
        var outcome = player.Claim(once, gift);
        if (outcome.Done) player.Send(news(player));
        return outcome;
    }
}
