using System.Xml.Linq;
using Qinglan;
using Rules;

namespace Check;

/// <summary>The right button of an item's tips must do something, and a package must hold something.</summary>
sealed class ItemButtons : Rule
{
    public override void Check(Report report)
    {
        foreach (var (id, cells) in GameTables.Table("Item").Rows)
        {
            var item = new ItemTemplate
            {
                id = (uint)Number(cells, "ID"),
                itemType = (eItemType)Number(cells, "ItemType"),
                param7 = Number(cells, "Param7"),
            };
            bool hasButton = cells.Attribute("shortcutButton")?.Value.EndsWith("/0", StringComparison.Ordinal) == false;
            bool acts = ItemUses.Of(item).Act != ItemUses.Nothing.Act || ItemWindows.Has(item.param7)
                || cells.Attribute("NewOpenWnd") is not null;
            if (hasButton && !acts)
                report.Add($"Item.xml: using {id} does nothing; give it a Param7 or NewOpenWnd, or take its right button off");

            bool holds = cells.Attribute("Choices") is not null || GameTables.Table("Loot").Ids.Contains($"{Number(cells, "ItemLoot")}");
            if (item.itemType is eItemType.ePacks or eItemType.eProduce && !holds)
                report.Add($"Item.xml: package {id} has neither Choices nor an ItemLoot that is a row of Loot");
        }
    }

    static int Number(XElement cells, string column) => (int?)cells.Attribute(column) ?? 0;
}
