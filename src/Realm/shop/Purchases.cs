namespace Realm;

/// <summary>Buying from the table of the shop, for oneself or for a friend.</summary>
static class Purchases
{
    public const Result SoldOut = (Result)(-99990250), NotAGift = (Result)(-99990251), NoReceiver = (Result)(-99990252);

    [OnEnter]
    public static void TellCounts(Player player) => player.Send(ShopMessages.BoughtCounts(player));

    [OnNewDay]
    public static void TellNewCounts(Player player) => TellCounts(player);

    [Answers(eC2GType.C2G_AskShopTemp)]
    public static Result List(Player player, ref FrameReader r)
    {
        player.Send(player.Server.Service<KeptAnswers>().Get(("shop", player.Role.Sex), () => ShopMessages.Offers(player)));
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_AskBuyShopItem)]
    public static Result Buy(Player player, ref FrameReader r) =>
        player.Server.Row<ShopRow>(r.U32()) is { } offer ? Buy(player, offer, r.U16(), boundDiamonds: r.U8() == 1) : Result.Invalid;

    /// <summary>Lets a player buy from an offer. Goods that were paid with bound diamonds are bound too. So are goods of a limited offer, because
    /// they cost less than residents would pay for them on the market.</summary>
    public static Result Buy(Player player, ShopRow offer, int count, bool boundDiamonds = false)
    {
        if (Ownership.WhyUseless(player.Server, player.Role, offer.ItemId) is not Result.Done and var useless) return useless;
        bool paysBound = boundDiamonds && offer.Currency == eGoldType.zuanshi;
        var goods = new Goods(offer.ItemId, count) { Bound = paysBound || offer.Limit > 0 };
        return Sell(player, offer, count, paysBound ? eGoldType.bindDiamond : offer.Currency, [goods]);
    }

    /// <summary>Buys a gift for a friend. It is sent to him by mail, and counts towards the buyer's limit.</summary>
    [Answers(eC2GType.GC_GCReqSongShopFriend)]
    public static Result BuyForFriend(Player player, ref FrameReader r)
    {
        var (friend, offer, count) = (player.Server.Roles.Find(r.U32()), player.Server.Row<ShopRow>(r.U32()), r.U16());
        if (offer is not { Donate: 1 }) return NotAGift;
        if (friend is null || friend == player.Role) return NoReceiver;
        if (!player.Role.IsFriendOf(friend)) return Friendships.NotAFriend;
        if (friend.Ignores(player.Role)) return Friendships.IsIgnored;
        if (Ownership.WhyUseless(player.Server, friend, offer.ItemId) != Result.Done) return Ownership.NothingForFriend;
        if (Sell(player, offer, count, offer.Currency, []) is not Result.Done and var refusal) return refusal;
        player.Server.SendMail(friend, "好友的礼物", $"{player.Role.Name}在商城为你挑了一份礼物。", [new(offer.ItemId, count)], joins: true);
        return Result.Done;
    }

    [Answers(eC2GType.C2G_AskHonorShopInfo)]
    public static Result ListHonourPrices(Player player, ref FrameReader r)
    {
        player.Send(ShopMessages.HonourPrices(player.Server));
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_AskBuyHonorItem)]
    public static Result BuyForHonour(Player player, ref FrameReader r) => player.Server.Row<HonourOffer>(r.U32()) is { } offer
        ? player.Exchange([Money.Of(eGoldType.rongyu, offer.Price)], [new(offer.ItemId) { Bound = true }])
        : Result.Invalid;

    static Result Sell(Player player, ShopRow offer, int count, eGoldType currency, Goods[] goods)
    {
        // Offers without a currency cost real money and cannot be bought in this way.
        if (count < 1 || count > offer.MaxNum || currency == eGoldType.none) return Result.Invalid;
        if (offer.Limit > 0 && player.Counters[offer.Bought] + count > offer.Limit) return SoldOut;
        if (player.Exchange([Money.Of(currency, offer.Price).Times(count)], goods) is { Refused: true } refusal) return refusal;
        if (offer.Limit > 0)
        {
            player.Counters.Add(offer.Bought, count);
            TellCounts(player);
        }
        player.Finish(Deed.Purchase, (int)offer.ItemId);
        return Result.Done;
    }
}
