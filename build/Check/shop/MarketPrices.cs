using Realm;
using Rules;

namespace Check;

/// <summary>Checks that the market does not propose a higher price to a seller than the shop asks, as residents pay no more than that. Items that
/// cost less than a diamond are left out, as they are too cheap for the market.</summary>
sealed class MarketPrices : Rule
{
    public override void Check(Report report)
    {
        var shop = Trades.Rows<ShopRow>().Where(offer => offer.Limit == 0).ToLookup(offer => offer.ItemId);
        foreach (var item in Trades.Rows<Item>().Where(item => Market.MayBeListed(item) && shop.Contains(item.Id)))
        {
            double price = shop[item.Id].Min(offer => ExchangeRate.InDiamonds(offer.Currency, offer.Price));
            int proposed = Trades.ById<PriceRow>()[(int)item.Id].Reference;
            if (price >= 1 && proposed > price) report.Add($"Item.xml: the market proposes {proposed} diamonds for {item.Id}, and the shop asks {price}");
        }
    }
}
