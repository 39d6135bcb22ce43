using Qinglan;
using Rules;
using static Rules.eItemType;

namespace Check;

/// <summary>Checks that the right button of an item's tips does something, on the client and on the server, and that a package holds
/// something.</summary>
sealed class ItemButtons : Rule
{
    /// <summary>The kinds of medicine. The game lists all medicines of a kind for the player to choose from.</summary>
    public static readonly eItemType[] Medicines =
        [eHPMedicine, eMPMedicine, eFenShenHPMedicine, eFenShenMPMedicine, eAngerMedicine, eAbidanceHPMedicine];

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
            var use = ItemUses.Of(item);
            bool acts = use.Act != ItemUses.Nothing.Act || ItemWindows.Has(item.param7)
                || cells.Attribute("NewOpenWnd") is not null;
            if (hasButton && !acts)
                report.Add($"Item.xml: using {id} does nothing; give it a Param7 or NewOpenWnd, or take its right button off");
            if (hasButton && use.AsksServer && item.itemType is not (eEquip or ePetEquip)) CheckServer(item, cells, report);

            bool holds = cells.Attribute("Choices") is not null || GameTables.Table("Loot").Ids.Contains($"{Number(cells, "ItemLoot")}");
            if (item.itemType is eItemType.ePacks or eItemType.eProduce && !holds)
                report.Add($"Item.xml: package {id} has neither Choices nor an ItemLoot that is a row of Loot");
        }
    }

    /// <summary>Checks that the server lets the player use an item. Without an Action the item counts as a medicine, and can be used on the maps that
    /// Param4 allows.</summary>
    static void CheckServer(ItemTemplate item, Row cells, Report report)
    {
        bool drunk = Medicines.Contains(item.itemType);
        if (!drunk && Realm.ItemUses.EffectOf(new(item.id, item.itemType)) is null)
            report.Add($"Item.xml: no method of the realm is marked [Uses(…)] for {item.id} or its type, so it cannot be used");
        bool needsMap = drunk || item.itemType is eItemCate_DecPKValue or eItemCate_ResetSkillTree or eMediciLua;
        if (needsMap && Number(cells, "Action") == 0 && Number(cells, "Param4") == 0)
            report.Add($"Item.xml: {item.id} needs an Action, or a Param4 that allows it on some map");
    }

    static int Number(Row cells, string column) => (int?)cells.Attribute(column) ?? 0;
}
