/*
 * Restates exchange rates and shop offers as trades with a cost and a reward, which MoneyLoops
 * gathers to search for cycles that gain money.
 */
using Realm;
using Rules;

namespace Check;

sealed class ShopTrades : Trades
{
    /// <summary>
    /// An offer in zuanshi becomes two trades at the same price, one paid in bindDiamond. Rates and
    /// honour offers keep IsLimited false, so they also count among the unlimited trades.
    /// </summary>
    public override IEnumerable<Trade> All =>
    [
        .. from rate in ExchangeRate.All select new Trade($"ExchangeRate.cs: rate {rate.Id}", [Money.Of(rate.Paid, 1)], [Money.Of(rate.Gained, rate.PerUnit)]),
        .. from offer in Rows<ShopRow>()
           where offer.Currency != eGoldType.none
           from currency in offer.Currency == eGoldType.zuanshi ? [eGoldType.zuanshi, eGoldType.bindDiamond] : new[] { offer.Currency }
           select new Trade($"Shop.xml: offer {offer.Id}", [Money.Of(currency, offer.Price)], [new(offer.ItemId, 1)], offer.Limit > 0),
        .. from offer in Rows<HonourOffer>()
           select new Trade($"HonorShop.xml: offer {offer.Id}", [Money.Of(eGoldType.rongyu, offer.Price)], [new(offer.ItemId, 1)]),
        // The stock of the offers on page 0 counts as no limit, as the player can renew it.
        .. from offer in Rows<TokenOffer>()
           select new Trade($"exchange.txt: offer {offer.Id}", [Money.Of(offer.Currency, offer.Price)], [offer.Goods], offer.Daily > 0),
    ];
}
