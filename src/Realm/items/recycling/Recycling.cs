namespace Realm;

/// <param name="Place">Where the stack lay in the bag.</param>
sealed record SoldStack(uint Id, ushort Place, Goods Goods);

[Saved("sales")]
sealed class Sales
{
    public uint LastId { get; set; }
    /// <summary>The sold stacks that can still be bought back, the oldest first.</summary>
    public List<SoldStack> Stacks { get; set; } = [];
}

/// <summary>Selling items for gold, and buying the last sales back.</summary>
static class Recycling
{
    const Result NotForSale = (Result)(-99990160), NoLongerKept = (Result)(-99990161);

    /// <summary>Sends all sales that can be bought back. After the login the client is only told of new ones.</summary>
    [OnEnter]
    public static void TellAll(Player player) => player.Send(RecyclingMessages.Sold(player.Role.State<Sales>().Stacks));

    /// <summary>Sells all offered items, or none of them. A count of 0 means the whole stack.</summary>
    public static Result Sell(Player player, List<(ushort Place, int Count)> offers)
    {
        if (offers.Exists(offer => player.ItemAt(offer.Place) is not { Price: > 0 })) return NotForSale;
        var goods = offers.ConvertAll(offer => Goods.At(offer.Place, offer.Count == 0 ? player.Role.Bag[offer.Place]!.Count : offer.Count));
        long price = goods.Sum(one => (long)player.ItemAt(one.Place!.Value)!.Price * one.Count);
        var outcome = player.Exchange(goods, [Money.Gold(price)]);
        if (outcome.Refused) return outcome;

        var sales = player.Role.State<Sales>();
        var sold = offers.Zip(outcome.Paid, (offer, stack) => new SoldStack(++sales.LastId, offer.Place, stack)).TakeLast(BagRules.KeptSales).ToList();
        sales.Stacks = [.. sales.Stacks.Concat(sold).TakeLast(BagRules.KeptSales)];
        player.Send(RecyclingMessages.Sold(sold));
        // The client sells a worn-out fishing rod by itself. It tells the player so when it gets the rod's record with a count of 0.
        foreach (var rod in sold.Where(one => one.Goods is { Item: EquipmentRules.FishingRod, Equipment.Durability: 0 }))
            player.Send(ItemMessages.Equipment(player.Server, rod.Place, rod.Goods with { Count = 0 }));
        return Result.Done;
    }

    [Answers(eC2GType.GC_GCReqHsToBag)]
    public static Result BuyBack(Player player, ref FrameReader r)
    {
        uint id = r.U32(), kind = r.U32();
        player.Send(RecyclingMessages.BoughtBack(id, BuyBack(player, id, kind)));
        return Result.Answered;
    }

    /// <summary>Returns a sold stack as it was. This is not counted as a gain, so that no task counts the items again.</summary>
    static Result BuyBack(Player player, uint id, uint kind)
    {
        var kept = player.Role.State<Sales>().Stacks;
        if (kept.Find(one => one.Id == id && one.Goods.Item == kind) is not { } sold || Item.Of(player.Server, kind) is not { } item)
            return NoLongerKept;
        if (sold.Goods.HasExpired(player.Server.UnixTime)) return Result.ItemExpired;
        if (player.Role.Bag.Copy().Put(sold.Goods, item.StackSize).Left > 0) return Result.BagFull;
        if (player.Pay(Money.Gold((long)item.Price * sold.Goods.Count * BagRules.BuyBackFactor)) is { Refused: true } refusal) return refusal;
        kept.Remove(sold);
        player.EditBag(bag => bag.Put(sold.Goods, item.StackSize));
        player.Send(ItemScriptMessages.Announce(sold.Goods));
        return Result.Done;
    }
}
