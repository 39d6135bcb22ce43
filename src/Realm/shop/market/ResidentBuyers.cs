namespace Realm;

/// <summary>Residents buy what players list at a fair price, a few minutes after the listing. Nobody has earned the diamonds that they pay, so each
/// seller gets only a limited sum from them per day, or the price of a single thing that costs more.</summary>
static class ResidentBuyers
{
    const int LeastWait = 2 * 60, MostWait = 8 * 60, NextWait = 3600, LookSeconds = 20;
    const int DailyDiamonds = 40, DailyDiamondsOfLevel = 1;

    static readonly Counter paid = Counter.Daily("market.residents");

    public static uint FirstVisit(Server server) => server.UnixTime + (uint)Dice.Shared.Next(LeastWait, MostWait);

    /// <summary>Lets residents visit the seller's listings while he is online. Visits that were due while he was away are made when he logs
    /// in.</summary>
    [OnEnter]
    public static void Watch(Player seller)
    {
        if (seller.Resident is not null) return;
        Visit(seller);
        seller.Every(LookSeconds, () => Visit(seller));
    }

    static void Visit(Player seller)
    {
        var server = seller.Server;
        foreach (var listing in Market.Own(seller).Where(listing => server.Credible(listing.NextVisit, NextWait) <= Math.Min(server.UnixTime, listing.Ends)))
        {
            int before = seller.Counters[paid];
            bool affordable = before == 0 && listing.Goods.Count == 1
                || (long)before + listing.Price <= DailyDiamonds + DailyDiamondsOfLevel * seller.Level;
            if (!affordable || listing.Price > Worth(server, listing.Goods) || server.Residents.All is not [_, ..] buyers)
            {
                listing.NextVisit = server.UnixTime + NextWait;
                continue;
            }
            seller.Counters.Add(paid, listing.Price);
            Market.Listings(server).Remove(listing);
            Market.PaySeller(server, listing, buyers[Dice.Shared.Next(buyers.Count)].Name);
        }
    }

    /// <summary>Returns what residents pay for the goods, in diamonds: the reference price, but no more than the shop asks.</summary>
    static double Worth(Server server, Goods goods) =>
        Math.Min(goods.Count * (server.Row<PriceRow>(goods.Item)?.Reference ?? 0), server.Service<ShopPrices>().Of(goods));
}
