using Realm;
using Rules;

namespace Check;

/// <summary>Checks that the description of a pack tells what is in it, so that the player can read it before he buys the pack.</summary>
sealed class PackWords : Rule
{
    public override void Check(Report report)
    {
        var items = Trades.Rows<Item>().ToDictionary(item => item.Id);
        var words = GameTables.Table("Item").Rows.ToLookup(row => row.Id, row => row.Cells.Attribute("FunctionDis")?.Value ?? "");
        foreach (uint pack in Trades.Rows<ShopRow>().Select(offer => offer.ItemId).Distinct())
        {
            if (items.GetValueOrDefault(pack)?.Type != eItemType.ePacks) continue;
            string told = words[$"{pack}"].Last();
            foreach (var goods in Trades.ById<LootRow>().GetValueOrDefault(items[pack].Loot)?.Goods ?? Trades.ById<ChestRow>()[(int)pack].Choices)
                if (!told.Contains(items[goods.Item].Name) || !told.Contains($"{goods.Count}"))
                    report.Add($"Item.xml: {pack} is sold, and does not tell of {goods.Count} {items[goods.Item].Name} in it");
        }
    }
}
