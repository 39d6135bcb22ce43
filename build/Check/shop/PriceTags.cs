using Realm;
using Rules;

namespace Check;

/// <summary>A daily offer of the recharge window, with the price that it crosses out.</summary>
[Table("on_sale_gift")]
sealed record SaleTag(int Id, int[] Item, int Price);

/// <summary>Checks that all shops ask the same price for an item, that an item's first offer is always for sale, and that a crossed-out price is the
/// true one.</summary>
sealed class PriceTags : Rule
{
    sealed record Tag(uint Item, eGoldType Currency, int Price, string Place);

    public override void Check(Report report)
    {
        var shop = Trades.Rows<ShopRow>().Where(offer => offer.Currency != eGoldType.none).ToList();
        var regular = shop.FindAll(offer => offer is { Limit: 0, Percent: 100 });
        var prices = ((IEnumerable<Tag>)
        [
            .. from offer in regular select new Tag(offer.ItemId, offer.Currency, offer.Price, $"Shop.xml: offer {offer.Id}"),
            .. from offer in Trades.Rows<HonourOffer>() select new Tag(offer.ItemId, eGoldType.rongyu, offer.Price, $"HonorShop.xml: offer {offer.Id}"),
            .. from offer in Trades.Rows<TokenOffer>()
               where offer is { Daily: 0, Page: > 0 }
               select new Tag(offer.ItemId, offer.Currency, offer.Price, $"exchange.txt: offer {offer.Id}"),
        ]).ToLookup(tag => (tag.Item, tag.Currency));

        foreach (var tags in prices)
            foreach (var tag in tags.Where(tag => tag.Price != tags.First().Price))
                report.Add($"{tag.Place} sells {tag.Item} for {tag.Price}, and {tags.First().Place} for {tags.First().Price}");
        foreach (var twice in regular.GroupBy(offer => (offer.ItemId, offer.Currency, offer.Tab)).Where(offers => offers.Count() > 1))
            report.Add($"Shop.xml: offers {string.Join(" and ", twice.Select(offer => offer.Id))} are the same");
        foreach (var offers in shop.GroupBy(offer => offer.ItemId))
            if (offers.First().Limit > 0 && offers.FirstOrDefault(offer => offer.Limit == 0) is { } always)
                report.Add($"Shop.xml: offer {offers.First().Id} is limited and must come after {always.Id}: a shortage leads to an item's first offer");

        foreach (var offer in shop.Where(offer => offer.Percent != 100))
            Compare($"Shop.xml: offer {offer.Id}", offer.ListPrice, [new(offer.ItemId)], offer.Currency);
        foreach (var offer in Trades.Rows<SaleTag>())
            Compare($"on_sale_gift.xml: offer {offer.Id}", offer.Price, Rewards.OfTriples(offer.Item), eGoldType.zuanshi);
        foreach (var offer in Trades.Rows<OfferRow>().Where(offer => offer.FullPrice > 0))
            Compare($"EventOffer.xml: offer {offer.Id}", offer.FullPrice, offer.Awards, eGoldType.zuanshi);

        // Compares the full price that an offer shows with the prices of its goods. For goods that the shop does not sell, the offer may show any
        // higher price.
        void Compare(string place, int shown, Goods[] goods, eGoldType currency)
        {
            var sold = goods.Where(one => prices.Contains((one.Item, currency))).ToList();
            long sum = sold.Sum(one => one.Count * (long)prices[(one.Item, currency)].First().Price);
            if (sold.Count == goods.Length ? shown != sum : shown <= sum) report.Add($"{place} names {shown} as the full price, and its goods cost {sum}");
        }
    }
}
