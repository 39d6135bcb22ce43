namespace Realm;

/// <summary>The shop's prices for the goods that it sells without a limit.</summary>
sealed class ShopPrices(Server server)
{
    readonly Dictionary<uint, double> ofOne = server.Rows<ShopRow>().Where(offer => offer.Limit == 0).GroupBy(offer => offer.ItemId)
        .ToDictionary(offers => offers.Key, offers => offers.Min(offer => ExchangeRate.InDiamonds(offer.Currency, offer.Price)));

    /// <summary>Returns the shop's price in diamonds; infinite for goods that it does not sell.</summary>
    public double Of(Goods goods) => goods.Count * ofOne.GetValueOrDefault(goods.Item, double.PositiveInfinity);
}
