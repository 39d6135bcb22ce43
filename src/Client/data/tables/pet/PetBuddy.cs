using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The attributes of companions. The game itself has no such table, but scripts may bring one.</summary>
sealed class DtaeReadInitBoddy() : TableReader<BuddyItem>(columns)
{
    static readonly Columns<BuddyItem> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "eFPC_Attack", AddAttribute },
        { "eFPC_MaxHP", AddAttribute },
        { "eFPC_Dodge", AddAttribute },
        { "eFPC_Tenacity", AddAttribute },
        { "eFPC_AntiFightBreak", AddAttribute },
        { "eFPC_Defense", AddAttribute },
        { "eFPC_Precise", AddAttribute },
        { "eFPC_BlastAttack", AddAttribute },
        { "eFPC_FightBreak", AddAttribute },
    };

    public BuddyItem getDataByKey(int key) => RowOrNew(key);

    static void AddAttribute(BuddyItem row, string text) => row.attribute.Add(Float(text));
}

sealed class BuddyItem
{
    public int id;
    /// <summary>The attributes in the order in which they stand in the row.</summary>
    public List<float> attribute = [];
}
