using Realm;
using Rules;

namespace Check;

/// <summary>Residents pay no more than the shop asks, so the market must not propose more to a seller. What costs less than a diamond is too
/// cheap for it in any case.</summary>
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
