namespace Realm;

/// <summary>What the shop asks for the goods of which it sells any number.</summary>
sealed class ShopPrices(Server server)
{
    readonly Dictionary<uint, double> ofOne = server.Rows<ShopRow>().Where(offer => offer.Limit == 0).GroupBy(offer => offer.ItemId)
        .ToDictionary(offers => offers.Key, offers => offers.Min(offer => ExchangeRate.InDiamonds(offer.Currency, offer.Price)));

    /// <summary>In diamonds; infinite for what it does not sell.</summary>
    public double Of(Goods goods) => goods.Count * ofOne.GetValueOrDefault(goods.Item, double.PositiveInfinity);
}
