/*
 * Builds and sends the messages that show a client its player's purchases, claimed gifts and
 * remaining days of cards and memberships. TellAll sends the full set, while TellSpent reports
 * spent diamonds. The private methods that take a writer append one block to it and return it, so
 * the same block can fill a message of its own or a part of the combined one from AllGifts.
 */
namespace Realm;

/// <summary>Tells the client what a player has bought and which gifts he has taken.</summary>
static class RechargeMessages
{
    /// <summary>
    /// Numbers of slots in a message: a family of gifts takes 20 flags, whose positions are the ids
    /// 0 to 19, and the first purchases take 9 ids.
    /// </summary>
    const int Gifts = 20, FirstPurchases = 9;
    const byte BoughtToday = 1, SpentInAll = 2;

    [OnEnter, OnNewDay]
    public static void TellAll(Player player)
    {
        if (player.Resident is not null) return;
        player.Send(Cards(player));
        player.Send(AllGifts(player));
        player.Send(AccumulatedGifts(player));
        player.Send(Fund(player));
        player.Send(FirstCharge(player));
        player.Send(DailyPacks(new(eG2CType.GS_GSNotifyRechargeDayGiftInfo), player));
        player.Send(MemberDays(new(eG2CType.GS_GSNotifyVIPMemberInfo), player));
        player.Send(Members(player));
        player.Send(DiamondCount(BoughtToday, player.Role.State<DiamondLedger>().On(player.Server.Today).Bought));
        player.Send(ScriptMessages.Of(ScriptType.TellAllowance, (uint)Products.AllowanceOf(player)));
        RechargeLists.Tell(player);
    }

    [OnSpend]
    public static void TellSpent(Player player, Goods goods)
    {
        // Sends the ledger's total of spent diamonds, not the amount of these goods.
        if (goods.Currency == eGoldType.zuanshi) player.Send(DiamondCount(SpentInAll, player.Role.State<DiamondLedger>().Total.Spent));
    }

    public static FrameWriter AccumulatedGifts(Player player) =>
        Claims(new FrameWriter(eG2CType.GS_GSNotifyRechargeGiftInfo2).I32(RechargeGifts.BoughtBy(player)), player, RechargeGifts.Accumulated);

    public static FrameWriter Fund(Player player) => Fund(new(eG2CType.GS_GSNotifyGrowthFundInfo), player);

    public static FrameWriter FirstCharge(Player player) => new FrameWriter(eG2CType.GS_GSNotifyFistRechargeInfo).U8(RechargeGifts.FirstState(player));

    public static FrameWriter Members(Player player) => Members(new(eG2CType.s2c_453), player);

    static FrameWriter DiamondCount(byte kind, int diamonds) => new FrameWriter(eG2CType.GS_GCNotifyDayChargeCount).U8(kind).I32(diamonds);

    static FrameWriter Cards(Player player)
    {
        // Two such products give their ids and then seven zeros; ids after the ninth are cut off.
        var bought = player.Server.Rows<ProductRow>().Where(row => row.FirstExtra > 0 && player.HasBought(row.Id)).Select(row => row.Id);
        // The days must fit a byte: 300 are sent as 255, and a negative number as 0.
        return new FrameWriter(eG2CType.GSNotifyChargeResult).Bool(player.HasBought(RechargeRules.LifetimeCard)).Bool(player.Payments.Count > 0)
            .U8(byte.CreateSaturating(player.DaysLeftOf(RechargeRules.MonthCard))).Padded(bought, FirstPurchases);
    }

    /// <summary>Writes exactly so many numbers. Missing ones are written as 0.</summary>
    public static FrameWriter Padded(this FrameWriter w, IEnumerable<int> numbers, int count) =>
        w.All(numbers.Concat(new int[count]).Take(count), (w, number) => w.I32(number));

    static FrameWriter AllGifts(Player player)
    {
        // The calls below write into the same w, so their results may be dropped. Their order is
        // the order of the fields. The member days go out twice, from MemberDays and again at the
        // start of Members.
        var w = new FrameWriter(eG2CType.GS_GSNotifyRechargeGiftInfo).I32(RechargeGifts.BoughtBy(player));
        Fund(w, player);
        MemberDays(w, player);
        Claims(w, player, RechargeGifts.Accumulated).U8(RechargeGifts.FirstState(player));
        DailyPacks(w, player);
        return Members(w, player);
    }

    static FrameWriter Fund(FrameWriter w, Player player) => Claims(w.Bool(player.HasBought(RechargeRules.GrowthFund)), player, RechargeGifts.FundSteps);

    static FrameWriter Claims(FrameWriter w, Player player, Counter family) =>
        w.All(Enumerable.Range(0, Gifts), (w, id) => w.Bool(player.Counters.Has(family.For(id))));

    /// <summary>
    /// Writes one flag per daily pack in the order of the rows, without the product's id, so only
    /// the position tells which pack is meant.
    /// </summary>
    static FrameWriter DailyPacks(FrameWriter w, Player player) =>
        w.All(player.Server.Rows<ProductRow>().Where(row => row.IsDailyPack), (w, row) => w.Bool(player.HasBoughtToday(row.Id)));

    static FrameWriter MemberDays(FrameWriter w, Player player) =>
        w.I32(player.DaysLeftOf(RechargeRules.WhiteMember)).I32(player.DaysLeftOf(RechargeRules.PurpleMember));

    static FrameWriter Members(FrameWriter w, Player player) => MemberDays(w, player)
        .Bool(player.Counters.Has(RechargeGifts.Packages.For(RechargeRules.WhiteMember)))
        .Bool(player.Counters.Has(RechargeGifts.Packages.For(RechargeRules.PurpleMember)));
}
