/*
 * Lists recipes, furniture and smithing as trades of materials and money for products. Each row of
 * smith that has both lists of products gives two trades, plain and reinforced, and only the
 * latter adds the Special material.
 */
using Realm;
using Rules;

namespace Check;

sealed class HomeTrades : Trades
{
    /// <summary>
    /// The chance of a recipe is in parts of 10000: a Num of 2 at 5000 yields 2 * 5000 / 10000 = 1
    /// on average.
    /// </summary>
    const double Certain = 10000;

    /// <summary>
    /// Smithed products weigh Rarity to the power of their index, so the first weighs 1 and their
    /// order matters.
    /// </summary>
    public override IEnumerable<Trade> All =>
    [
        .. from row in ById<HomeRecipeRow>()
           let recipe = row.Value
           let cost = new Lot[] { new(recipe.Item1, recipe.Num1), new(recipe.Item2, recipe.Num2), Money.Of((eGoldType)recipe.Price[0], recipe.Price[1]) }
           select new Trade($"homerecipe.xml: recipe {row.Key}", cost, [new(recipe.Item, recipe.Num * recipe.SuccessPercent / Certain)]),
        .. from furniture in Rows<FurnitureRow>()
           where furniture.NeedItem.Length > 0
           select new Trade($"furniture.xml: making {furniture.Id}", [.. furniture.NeedItem], [new(furniture.Id, 1)]),
        .. from row in ById<SmithRow>()
           from reinforced in new[] { false, true }
           let products = reinforced ? row.Value.BetterProducts : row.Value.Products
           where products.Length > 0
           let materials = row.Value.Materials.Append(reinforced ? row.Value.Special : null).Where(cells => cells is { Length: 3 })
           select new Trade($"smith.xml: row {row.Key}", [Money.Gold(row.Value.GoldCost), .. materials.Select(cells => new Lot((uint)cells![0], cells[1]))],
               Average(products.Index(), product => product.Item, product => Math.Pow(Forge.Rarity, product.Index))),
    ];
}
