using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The stones that turn a star of equipment into a moon. The ID is the item.</summary>
sealed class DataReadMoonStone() : TableReader<MoonStoneVo>(columns, AsceningStarManager.Instance.MoonStoneHashTable)
{
    static readonly Columns<MoonStoneVo> columns = new()
    {
        { "BaseItemUsed_2", (row, text) => TwoInts(text, ref row.BaseItemUsedID_2, ref row.BaseItemUsedNum_2) },
        { "LuckyItem", (row, text) => TwoInts(text, ref row.LuckyItemID, ref row.LuckyItemNum) },
        { "Weight", (row, text) => row.Chance = Int(text) },
        { "Desc", (row, text) => row.PercentDesc = text },
    };
}

sealed class MoonStoneVo
{
    public int ID, SpendMoney, BaseItemUsedID_2, BaseItemUsedNum_2, LuckyItemID, LuckyItemNum;
    public string Name = "", PercentDesc = "";
    /// <summary>How many of these stones a moon takes.</summary>
    public int BaseItemUsed_1;
    /// <summary>The chance of success in percent.</summary>
    public int Chance;
}
