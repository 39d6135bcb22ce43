/*
 * Lists trades with the guild's store, and those that turn a pill into vigour and vigour into
 * crafted products. Points and vigour stand in the same place as item numbers, so that one trade
 * can lead to the next.
 */
using Realm;
using Rules;

namespace Check;

sealed class GuildTrades : Trades
{
    /// <summary>Numbers for two kinds of points that exist without an item: those of the guild's store, and vigour.</summary>
    const uint StorePoint = 1, Vigour = 2;

    /// <summary>
    /// An item gives and costs the same Points, but only standing goods can be bought. Items that
    /// are themselves a currency are left out.
    /// </summary>
    public override IEnumerable<Trade> All =>
    [
        .. from item in ById<StoreItemRow>()
           where item.Value is { Accepted: true, Points: > 0 } && Money.CurrencyOf(new((uint)item.Key)) == eGoldType.none
           select new Trade($"Item.xml: guildprice of {item.Key}", [new((uint)item.Key, 1)], [new(StorePoint, item.Value.Points)]),
        .. from goods in GuildStore.Standing(tables)
           let points = ById<StoreItemRow>()[(int)goods.Item].Points
           select new Trade($"PublicData.xml: {goods.Item} from the guild's store", [new(StorePoint, points)], [new(goods.Item, 1)], IsLimited: true),
        new("Item.xml: vigour", [new(Pills.Vigour, 1)], [new(Vigour, VigourRules.OfPill)]),
        .. from product in Rows<CraftProductRow>()
           select new Trade($"shenghuojinengGet.xml: making {product.Item}", [new(Vigour, product.Vigour)], [new(product.Item, 1)]),
    ];
}
