/*
 * Lists what a player gets for an item by selling it, opening it, choosing from it or giving it as
 * a gift.
 */
using Realm;
using Rules;

namespace Check;

sealed class ItemTrades : Trades
{
    /// <summary>
    /// Packages without a row of Loot are filtered out before the lookup, which would throw for
    /// them. Each choice of a chest is a trade of its own.
    /// </summary>
    public override IEnumerable<Trade> All =>
    [
        .. from item in Rows<Item>() where item.Price > 0 select new Trade($"Item.xml: selling {item.Id}", [new(item.Id, 1)], [Money.Gold(item.Price)]),
        .. from item in Rows<Item>()
           where item.Type is eItemType.ePacks or eItemType.eProduce && ById<LootRow>().ContainsKey(item.Loot)
           select new Trade($"Item.xml: opening {item.Id}", [new(item.Id, 1)], [.. ById<LootRow>()[item.Loot].Goods]),
        .. from chest in ById<ChestRow>()
           from choice in chest.Value.Choices
           select new Trade($"Item.xml: choosing {choice.Item} from {chest.Key}", [new((uint)chest.Key, 1)], [choice]),
        new("PreciousGifts.cs: a gift", [new(PreciousGifts.Book, 1)], [new(Pills.DoubleExperience, 1)]),
    ];
}
