namespace Realm;

/// <summary>What it costs to open one more place of the bag. The row's id is the number of places that are open already.</summary>
[Table("Extra_Bag")]
sealed record PlacePriceRow([Column("CostTpye")] eGoldType Currency, [Column("CostValue")] int Price);

/// <summary>The columns by which a bag is sorted.</summary>
[Table("Item")]
sealed record SortRow(eItemType ItemType = 0, int DetailedType = 0, int UsedLevel = 0, int Quality = 0, int UsedZhiYe = 0)
{
    public (int, int, int, int, int) Key => BagOrder.Key(ItemType, (eEquipPart)DetailedType, UsedLevel, Quality, UsedZhiYe % 100 / 10);
}

/// <summary>Enlarging and sorting the bag, and the request by which its items are used or sold.</summary>
static class BagRequests
{
    const byte Sale = 1;
    const uint Sorted = 1;

    [Answers(eC2GType.ToGSFromGC_GCExtendPackageReq)]
    public static Result Enlarge(Player player, ref FrameReader r)
    {
        var (server, bag) = (player.Server, player.Role.Bag);
        int size = r.U16() + 1;
        if (size > BagRules.MostPlaces) return Result.AtMaximum;
        if (size > player.Vip.BagPlaces) return VipLevels.TooLow;
        if (size <= bag.Size || server.Row<PlacePriceRow>(size) is not { } last) return Result.Invalid;
        long price = Enumerable.Range(bag.Size, size - bag.Size).Sum(open => server.Row<PlacePriceRow>(open)?.Price ?? 0);
        if (player.Pay(Money.Of(last.Currency, price)) is { Refused: true } refusal) return refusal;
        bag.Size = size;
        player.Send(new FrameWriter(eG2CType.GS2_NotifyCurPackUnlockProperty).U16((ushort)size));
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_AskRankBagItems)]
    public static Result Sort(Player player, ref FrameReader r)
    {
        player.EditBag(bag => Sort(player.Server, bag));
        player.Send(new FrameWriter(eG2CType.G2C_RankBagItemsResult).U32(Sorted));
        return Result.Answered;
    }

    /// <summary>Puts the items in order, and joins equal stacks.</summary>
    public static void Sort(Server server, ItemStore store)
    {
        var stacks = store.Stacks.Values.OrderBy(stack => (server.Row<SortRow>(stack.Item)?.Key, stack.Item)).ToList();
        store.Stacks = [];
        // A stack may be larger than the item's row allows today. It must still fit into the one place that it had.
        foreach (var stack in stacks) store.Put(stack, Math.Max(Item.Of(server, stack.Item)?.StackSize ?? 1, stack.Count));
    }

    /// <summary>Uses an item of the bag, or sells several. The request may name the item that it expects at a place; if another one lies there,
    /// nothing is done.</summary>
    [Answers(eC2GType.C2G_UseGoods)]
    public static Result UseOrSell(Player player, ref FrameReader r)
    {
        bool sells = r.U8() == Sale;
        var entries = r.List(r.U16(), static (ref r) => (Place: r.U16(), Count: (int)r.U16(), Kind: r.U32()));
        bool found = entries.TrueForAll(entry => player.ItemAt(entry.Place) is { } item && (entry.Kind == 0 || entry.Kind == item.Id));
        var result = !found ? Result.NoSuchItem
            : sells ? Recycling.Sell(player, entries.ConvertAll(entry => (entry.Place, entry.Count)))
            : entries is [var (place, count, _)] ? ItemUses.Use(player, place, count)
            : Result.Invalid;
        // The client has dropped the equipment records of the pieces that it offered for sale, so it gets them again if they are not sold.
        if (sells && result != Result.Done)
            ItemMessages.Tell(player, [.. player.Role.Bag.Stacks.Keys.Intersect(entries.Select(entry => entry.Place))]);
        return result;
    }
}
