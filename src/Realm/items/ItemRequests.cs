namespace Realm;

/// <summary>Using, selling and buying.</summary>
static class ItemRequests
{
    const byte Sale = 1;

    /// <summary>A request may name the kind that it expects in a place; then no other is touched.</summary>
    [Answers(eC2GType.C2G_UseGoods)]
    public static Result UseOrSell(Player player, ref FrameReader r)
    {
        bool sells = r.U8() == Sale;
        var wanted = r.List(r.U16(), static (ref r) => (Place: r.U16(), Count: (int)r.U16(), Kind: r.U32()));
        var found = wanted.Where(one => player.ItemAt(one.Place) is { } item && (one.Kind == 0 || one.Kind == item.Id))
            .Select(one => (one.Place, one.Count));
        if (sells) return Sell(player, found) ? Result.Done : Result.Failed;
        return found.Take(1).Select(one => Open(player, one.Place)).DefaultIfEmpty(Result.Failed).First();
    }

    /// <summary>False if nothing could be sold.</summary>
    public static bool Sell(Player player, IEnumerable<(ushort Place, int Count)> goods)
    {
        bool sold = false;
        foreach (var (place, count) in goods)
            if (player.ItemAt(place) is { Price: > 0 } item)
                sold |= player.Exchange([Goods.At(place, count)], [Money.Gold((long)item.Price * count)]).Done;
        return sold;
    }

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

    /// <summary>A package gives all that its row of the loot table names.</summary>
    static Result Open(Player player, ushort place)
    {
        if (player.ItemAt(place) is not { Type: eItemType.ePacks } package || package.Level > player.Level) return Result.Failed;
        return player.Server.Row<LootRow>(package.Loot) is { } loot ? player.Exchange([Goods.At(place)], loot.Goods) : Result.Failed;
    }
}
