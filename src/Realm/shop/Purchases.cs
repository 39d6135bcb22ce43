namespace Realm;

/// <summary>Buying from the table of the shops.</summary>
static class Purchases
{
    [Answers(eC2GType.C2G_AskBuyShopItem)]
    public static Result Buy(Player player, ref FrameReader r)
    {
        uint id = r.U32();
        int count = r.U16();
        bool bound = r.U8() == 1;
        if (player.Server.Row<ShopRow>(id) is not { } offer || count < 1 || count > offer.MaxNum) return Result.Failed;
        // Nobody counts purchases by the day, so what is limited that way is not for sale.
        if (offer.TimeLimit != 0) return Result.Failed;
        var currency = bound && offer.Currency == eGoldType.zuanshi ? eGoldType.bindDiamond : offer.Currency;
        return player.Exchange([Money.Of(currency, offer.Price).Times(count)], [new(offer.ItemId, count)]);
    }
}
