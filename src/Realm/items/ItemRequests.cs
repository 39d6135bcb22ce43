using System.Globalization;

namespace Realm;

/// <summary>Using, selling and buying.</summary>
static class ItemRequests
{
    public const Result BagFull = (Result)(-99999927);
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
        long proceeds = 0;
        foreach (var (place, count) in goods)
            if (player.ItemAt(place) is { Price: > 0 } item && player.TakeAt(place, count)) proceeds += (long)item.Price * count;
        if (proceeds > 0) player.Earn(eGoldType.gold, proceeds);
        return proceeds > 0;
    }

    [Answers(eC2GType.C2G_AskBuyShopItem)]
    public static Result Buy(Player player, ref FrameReader r)
    {
        uint id = r.U32();
        int count = r.U16();
        bool bound = r.U8() == 1;
        if (!player.Server.Tables["Shop"].TryGetValue((int)id, out var offer)) return Result.Failed;
        // Nobody counts purchases by the day, so what is limited that way is not for sale.
        if (count < 1 || count > offer.Whole("MaxNum") || offer.Whole("TimeLimit") != 0) return Result.Failed;
        if (Item.Of(player.Server, (uint)offer.Whole("itemID")) is not { } item) return Result.Failed;
        if (!player.HasRoomFor(item, count)) return BagFull;
        var money = (eGoldType)offer.Whole("ResourceType");
        if (bound && money == eGoldType.zuanshi) money = eGoldType.bindDiamond;
        return player.Pay(money, (long)count * offer.Whole("ResourceNum")) && player.Give(item.Id, count) ? Result.Done : Result.Failed;
    }

    /// <summary>A package gives all that its row of the loot table names.</summary>
    static Result Open(Player player, ushort place)
    {
        if (player.ItemAt(place) is not { Type: eItemType.ePacks } package || package.Level > player.Level) return Result.Failed;
        if (!player.Server.Tables["Loot"].TryGetValue(package["ItemLoot"], out var loot)) return Result.Failed;
        var contents = Numbers(loot["ItemID"]).Zip(Numbers(loot["ItemCount"])).ToList();
        if (Role.BagPlaces - player.Role.Bag.Count < contents.Count) return BagFull;
        player.TakeAt(place);
        foreach (var (item, count) in contents) player.Give((uint)item, count);
        return Result.Done;
    }

    static IEnumerable<int> Numbers(string list) => list.Split(',').Select(text => int.Parse(text, CultureInfo.InvariantCulture));
}
