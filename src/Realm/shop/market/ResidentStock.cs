namespace Realm;

/// <summary>What residents sell on the market. It is drawn anew from time to time and not saved.</summary>
sealed class ResidentStock(Server server)
{
    const int Seconds = 2 * 3600, LeastOnShelf = 12, LargestStack = 5, BestQuality = 4;
    /// <summary>The lowest and the highest price that residents ask, in percent of the reference price, which is the most that they pay themselves.
    /// If the shop sells an item for less, they neither ask nor pay more than the shop.</summary>
    const int LeastPercent = 110, MostPercent = 140;
    /// <summary>The first ID of the residents' listings. It lies above the IDs of all players' listings.</summary>
    const ulong FirstId = 1ul << 48;

    readonly List<Listing> listings = [];
    ulong nextId = FirstId;
    uint ends;

    public IReadOnlyList<Listing> Listings => listings;

    /// <summary>Draws new goods if the old ones have expired. This is called only when a player looks through the market, so that a refused purchase
    /// does not change the stock.</summary>
    public void RestockIfDue()
    {
        if (server.UnixTime > ends) Restock();
    }

    public void Remove(Listing listing) => listings.Remove(listing);

    void Restock()
    {
        listings.Clear();
        ends = server.UnixTime + Seconds;
        if (server.Residents.All is not [_, ..] sellers) return;
        var dice = new Random((int)(ends / Seconds));
        HashSet<uint> common = [.. server.Rows<ShopRow>().Select(offer => offer.ItemId)];
        var wares = server.Rows<Item>().Where(item => Market.MayBeListed(item) && item.Quality <= BestQuality);
        foreach (var shelf in wares.GroupBy(item => (item.Type, item.Type == eItemType.eEquip ? item.DetailedType : 0)))
        {
            // Most materials and tools belong to a quest or an event. If the shop sells some items of a shelf, residents offer only those.
            Item[] sold = [.. shelf.Where(item => common.Contains(item.Id))];
            Item[] kinds = sold.Length > 0 ? sold : [.. shelf];
            foreach (var item in dice.GetItems(kinds, Math.Max(LeastOnShelf, kinds.Length) + dice.Next(LeastOnShelf)))
                listings.Add(Offer(item, sellers[dice.Next(sellers.Count)], dice));
        }
        PetRow[] pets = [.. server.Rows<PetRow>().Where(kind => kind is { Mutant: not 0, IsDivine: false })];
        foreach (var kind in pets.Length > 0 ? dice.GetItems(pets, LeastOnShelf) : [])
            if (Item.Of(server, server.Row<PetEggRow>(kind.Id)!.Egg) is { } egg)
                listings.Add(Offer(egg, sellers[dice.Next(sellers.Count)], dice) with { Pet = Hatching.New(server, kind.Id, dice) });
    }

    Listing Offer(Item item, Role seller, Random dice)
    {
        var shop = server.Service<ShopPrices>();
        // If the shop sells an item for less than a diamond, residents offer as many as one diamond would buy there.
        int heap = (int)Math.Clamp(1 / shop.Of(new(item.Id)), 1, item.StackSize);
        var goods = new Goods(item.Id, Math.Min(heap * dice.Next(1, Math.Min(item.StackSize, LargestStack) + 1), item.StackSize));
        if (item.Type == eItemType.eEquip) goods = Refining.WithAllRows(server, goods);
        long price = MarketRules.UnitPrice(server.Row<PriceRow>(item.Id)!.Reference * goods.Count, dice.Next(LeastPercent, MostPercent + 1));
        // Players shall never pay more here than in the shop.
        price = (long)Math.Min(price, Math.Max(1, Math.Round(shop.Of(goods))));
        return new(nextId++, seller.Id, goods, (int)price) { Ends = ends };
    }
}
