/*
 * Runs a sale from listing through purchase, relisting or return to paying the seller. List,
 * ListPet and Relist end in Put, which starts the sale period and stores the listing in the shared
 * MarketState. Buy and TakeBack end in HandOver, which removes the listing and gives out what it
 * holds. In between, a player's goods or pet exist only in the listing, so removing it without
 * handing over its content loses that content. OnSale also draws on ResidentStock, so a purchase
 * can concern either store.
 */
namespace Realm;

/// <summary>Moves goods between roles. Each method checks everything first. Then it takes from one side and gives to the other within the same
/// request, so that both changes are saved in one transaction.</summary>
static class Market
{
    public const Result Gone = (Result)(-99990254), NotForSale = (Result)(-99990255), TooManyListings = (Result)(-99990256);
    public const Result BoundPet = (Result)(-99990257), WrongPrice = (Result)MarketRules.WrongPrice;
    const uint Seconds = 24 * 3600;

    /// <summary>Returns the listings of players, without those of residents.</summary>
    public static List<Listing> Listings(Server server) => server.State<MarketState>().Listings;

    /// <summary>
    /// The result is a new list, so callers can remove from the shared one while they hold it.
    /// Sales that have ended are included, since the seller can still relist them or take them
    /// back.
    /// </summary>
    public static List<Listing> Own(Player player) => Listings(player.Server).FindAll(listing => listing.Seller == player.Role.Id);

    /// <summary>Returns everything that can be bought now, also from residents.</summary>
    public static IEnumerable<Listing> OnSale(Server server) =>
        Listings(server).Concat(server.Service<ResidentStock>().Listings).Where(listing => listing.Ends >= server.UnixTime);

    public static bool MayBeListed(Item item) => MarketRules.MayBeListed(item.Type, item.Level, item.Quality, item.DetailedType);

    public static Result List(Player player, ushort place, int count, uint price)
    {
        if (player.Role.Bag[place] is not { } stack || player.ItemAt(place) is not { } item) return Result.NoSuchItem;
        if (stack.Bound || stack.Expires != 0 || !MayBeListed(item)) return NotForSale;
        if (count < 1 || count > stack.Count) return (Result)MarketRules.WrongCount;
        if (WhyNotListed(player, item.Id, count, price) is { } reason) return reason;
        var taken = player.Pay(Goods.At(place, count));
        // The listing gets the goods that Pay reports as taken. The cast of the price cannot
        // overflow, because Admits refuses totals above int.MaxValue.
        if (taken.Done) Put(player.Server, new(player.Server.NewId("listing"), player.Role.Id, taken.Paid[0], (int)price));
        return taken;
    }

    public static Result ListPet(Player player, ulong petId, uint price)
    {
        if (player.Pets.Find(petId) is not { } pet) return PetRefusal.NoSuchPet;
        if (pet.Bound) return BoundPet;
        if (player.Server.Row<PetEggRow>(pet.Kind) is not { Egg: not 0 } kind) return NotForSale;
        // The egg stands in for the pet here: its price row decides which prices are admitted, for
        // a count of 1.
        if ((PetRequests.WhyItMustStay(player, pet) ?? WhyNotListed(player, kind.Egg, 1, price)) is { } reason) return reason;
        if (!pet.MayBeSold(player.Server)) return PetRefusal.ScoreTooLow;
        player.Pets.Pets.Remove(pet);
        Put(player.Server, new(player.Server.NewId("listing"), player.Role.Id, new(kind.Egg), (int)price) { Pet = pet });
        player.Send(PetMessages.Gone(pet, sold: true));
        return Result.Done;
    }

    public static Result Relist(Player player, ulong id, uint price)
    {
        if (Own(player).Find(listing => listing.Id == id) is not { } old) return Gone;
        // A sale still runs in the very second of its end, as in OnSale, so a listing is never
        // open to buyers and to relisting at once.
        if (old.Ends >= player.Server.UnixTime) return Result.Invalid;
        // An unchanged price is accepted without a look at the price row, so goods can be listed
        // again even if the row has changed meanwhile.
        if (price != old.Price && !Admits(player.Server, old.Goods.Item, old.Goods.Count, price)) return WrongPrice;
        Listings(player.Server).Remove(old);
        // The listing gets a new ID, so that nobody who has seen the old price buys it at the new one.
        Put(player.Server, old with { Id = player.Server.NewId("listing"), Price = (int)price });
        return Result.Done;
    }

    public static Result TakeBack(Player player, ulong id) =>
        Own(player).Find(listing => listing.Id == id) is { } listing ? HandOver(player, listing, price: 0) : Gone;

    public static Result Buy(Player player, ulong id)
    {
        if (!IsOpenTo(player)) return Result.LevelTooLow;
        if (OnSale(player.Server).FirstOrDefault(listing => listing.Id == id) is not { } listing) return Gone;
        if (listing.Seller == player.Role.Id) return (Result)MarketRules.OwnListing;
        // This must come before PaySeller: a refused payment ends the purchase here, and the
        // seller gets nothing.
        if (HandOver(player, listing, listing.Price) is not Result.Done and var refusal) return refusal;
        PaySeller(player.Server, listing, player.Role.Name);
        player.Finish(Deed.Purchase, (int)listing.Goods.Item);
        return Result.Done;
    }

    /// <summary>Sends the seller his diamonds by mail, since he may be offline. The caller must already have removed the listing.</summary>
    public static void PaySeller(Server server, Listing sold, string buyer)
    {
        if (server.Roles.Find(sold.Seller) is not { } seller) return;
        long fee = MarketRules.Fee(sold.Price);
        string what = sold.Pet?.ShownName(server) ?? $"{Item.Of(server, sold.Goods.Item)?.Name}×{sold.Goods.Count}";
        server.SendMail(seller, "交易行售出", $"{buyer}以{sold.Price}灵玉买下了你寄售的{what}，已扣除手续费{fee}灵玉。",
            sold.Price > fee ? [Money.Diamonds(sold.Price - fee)] : []);
        // The letter is already sent, so a seller who is offline misses only the refreshed list
        // and the notice.
        if (server.Players.GetValueOrDefault(seller.Id) is not { } player) return;
        player.Send(MarketMessages.Own(player));
        player.Send(ScriptMessages.Notice($"{what}已售出，货款请查收邮件"));
    }

    [OnRoleDeleted]
    public static void DropListings(Server server, Role role) => Listings(server).RemoveAll(listing => listing.Seller == role.Id);

    static bool IsOpenTo(Player player) => player.Level >= player.Server.Tables.LevelOfFunction(FunctionName.Trade);
    /// <summary>
    /// The price is for all pieces together: with ByPercent 0 and Lowest 3, ten pieces need at
    /// least 30 diamonds. An item without a price row is not admitted at any price.
    /// </summary>
    static bool Admits(Server server, uint item, int count, uint price) => server.Row<PriceRow>(item)?.Admits(price, count) == true;

    /// <summary>
    /// Returns null if nothing stands against the listing. Ended sales count towards the limit
    /// until they are taken back.
    /// </summary>
    static Result? WhyNotListed(Player player, uint item, int count, uint price) =>
        !IsOpenTo(player) ? Result.LevelTooLow
        : Own(player).Count >= MarketRules.MostListings ? TooManyListings
        : !Admits(player.Server, item, count, price) ? WrongPrice
        : null;

    /// <summary>
    /// Sets both times anew, also for a relisted copy. A sale put up at second 1,000,000 ends at
    /// 1,086,400.
    /// </summary>
    static void Put(Server server, Listing listing)
    {
        (listing.Ends, listing.NextVisit) = (server.UnixTime + Seconds, ResidentBuyers.FirstVisit(server));
        Listings(server).Add(listing);
    }

    static Result HandOver(Player player, Listing listing, int price)
    {
        // Room for the pet is checked before the payment, because nothing after the exchange can
        // refuse any more.
        if (listing.Pet is not null && player.Pets.Pets.Count >= PetRules.MostPets) return PetRefusal.TooMany;
        // For a pet the goods are only its egg, so they are left out and the pet itself is added
        // below.
        Goods[] goods = listing.Pet is null ? [listing.Goods] : [];
        // This has to be asked before the removal below, after which no listing would seem to be a
        // player's.
        bool ofPlayer = Listings(player.Server).Contains(listing);
        if (player.Exchange([Money.Diamonds(price)], goods, isSpending: !ofPlayer) is { Refused: true } refusal) return refusal;
        Listings(player.Server).Remove(listing);
        player.Server.Service<ResidentStock>().Remove(listing);
        if (listing.Pet is not { } pet) return Result.Done;
        player.Pets.Pets.Add(pet);
        player.Send(PetMessages.Gained(player, pet));
        return Result.Done;
    }
}
