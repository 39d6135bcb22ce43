/*
 * Builds each package in two steps: Other turns the ItemID cell into AwardItems entries, then
 * SetCounts fills in their counts by position.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Packages of items.</summary>
sealed class DataReadLoot() : TableReader<LootVo>(columns, LootManager.Instance.LootHash)
{
    static readonly Columns<LootVo> columns = new()
    {
        { "ID", (row, text) => row.Id = Int(text) },
        { "LootDesc", (row, text) => row.Name = text },
        { "ItemCount", SetCounts },
    };

    readonly DataReadItem items = ConfigDataManager.GetInstance().getItemTemplate();

    /// <summary>
    /// Other looks items up while rows are being read, so the item table has to come first.
    /// </summary>
    public override Type[] Needs => [typeof(DataReadItem)];

    protected override void Other(LootVo row, string name, string value)
    {
        base.Other(row, name, value);
        // ItemID is handled here because a static setter in columns could not reach the items
        // field.
        if (name != "ItemID") return;
        foreach (string id in Texts(value)) row.AwardItems.Add(new(items.getTemplateData((int)UInt(id))));
    }

    /// <summary>Reads the counts of the items. The items stand before their counts in a row.</summary>
    static void SetCounts(LootVo row, string text)
    {
        int i = 0;
        // Counts 5 and 1 go to AwardItems[0] and AwardItems[1]; there must not be more counts than
        // items.
        foreach (string count in Texts(text)) row.AwardItems[i++].Count = Int(count);
    }
}

sealed class LootVo
{
    public int Id;
    public List<ItemCount> AwardItems = [];
    public string Name = "";
}
