namespace Realm;

/// <summary>The warehouse. On the wire its slots and the places of the bag count from 0; in an <see cref="ItemStore"/> they count from 1.</summary>
static class DepotRequests
{
    const Result PageFull = (Result)(-99990162), PageLocked = (Result)(-99990163);

    [Answers(eC2GType.C2G_GCQueryDepotItemList)]
    public static Result Show(Player player, ref FrameReader r) => Tell(player, r.U8());

    [Answers(eC2GType.C2G_GCRequestDepotArrange)]
    public static Result Sort(Player player, ref FrameReader r)
    {
        int page = r.U16();
        if (PageOf(player, page) is { } store) BagRequests.Sort(player.Server, store);
        return Tell(player, page);
    }

    [Answers(eC2GType.C2G_GCRequestUnLockDepotPage)]
    public static Result Unlock(Player player, ref FrameReader r)
    {
        var depot = player.Role.State<Depot>();
        int page = r.U16();
        if (page != depot.Pages.Count) return Result.Invalid;
        if (player.Server.Row<DepotPageRow>(page + 1) is not { Cost: [var currency, var amount] }) return Result.AtMaximum;
        if (player.Pay(Money.Of((eGoldType)currency, amount)) is { Refused: true } refusal) return refusal;
        depot.Pages.Add(Depot.NewPage());
        player.Send(DepotMessages.Unlocked(depot));
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCMoveToDepot)]
    public static Result Store(Player player, ref FrameReader r)
    {
        var (place, page, count) = (r.U8(), r.U8(), r.U16());
        if (PageOf(player, page) is not { } store) return PageLocked;
        var (result, filled) = Move(player.Server, player.Role.Bag, place, count, store, PageFull);
        if (result != Result.Done) return Refuse(player, page, result);
        player.Send(DepotMessages.Stored(place, page, count, store, filled));
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCMoveToBag)]
    public static Result Fetch(Player player, ref FrameReader r)
    {
        var (page, slot, count) = (r.U8(), r.U8(), r.U16());
        if (PageOf(player, page) is not { } store) return PageLocked;
        var (result, filled) = Move(player.Server, store, slot, count, player.Role.Bag, Result.BagFull);
        if (result is not (Result.Done or Result.ItemExpired)) return Refuse(player, page, result);
        // An answer that names no place of the bag tells the client that the item has expired. The item is then removed.
        player.Send(DepotMessages.Fetched(page, slot, count, player.Role.Bag, filled));
        if (result == Result.Done) return Result.Answered;
        ushort emptied = (ushort)(slot + 1);
        store[emptied] = null;
        player.Send(DepotMessages.Slots(page, store, [emptied]));
        return Result.Answered;
    }

    /// <summary>Moves items from one store to another, either all of them or none. The client does the same by itself, so it must not be sent the
    /// usual list of the bag.</summary>
    /// <returns>The places of <paramref name="to"/> that have received items.</returns>
    static (Result, List<ushort> Filled) Move(Server server, ItemStore from, byte slot, int count, ItemStore to, Result full)
    {
        var (source, target) = (from.Copy(), to.Copy());
        if (source.Take((ushort)(slot + 1), count) is not { } goods || Item.Of(server, goods.Item) is not { } item)
            return (Result.NoSuchItem, []);
        if (goods.HasExpired(server.UnixTime)) return (Result.ItemExpired, []);
        if (target.Put(goods, item.StackSize).Left > 0) return (full, []);
        List<ushort> filled = [.. target.Stacks.Keys.Where(place => !ReferenceEquals(target[place], to[place]))];
        (from.Stacks, to.Stacks) = (source.Stacks, target.Stacks);
        return (Result.Done, filled);
    }

    /// <summary>Refuses a request and sends the page again, because the client allows no further double click until it has drawn the page
    /// anew.</summary>
    static Result Refuse(Player player, int page, Result why)
    {
        Tell(player, page);
        return why;
    }

    static Result Tell(Player player, int page)
    {
        if (PageOf(player, page) is not { } store) return PageLocked;
        foreach (var (place, stack) in store.Stacks)
            if (Item.Of(player.Server, stack.Item)?.Type == eItemType.ePetEquip) player.Send(PetPieces.InDepot(page, DepotMessages.Slot(place), stack));
            else if (stack.Equipment is not null) player.Send(DepotMessages.Equipment(player.Server, page, place, stack));
        player.Send(DepotMessages.Slots(page, store, store.Stacks.Keys));
        return Result.Answered;
    }

    static ItemStore? PageOf(Player player, int page) => player.Role.State<Depot>().Page(page);
}
