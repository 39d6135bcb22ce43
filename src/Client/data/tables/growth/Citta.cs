/*
 * Reads one row for each level of each inner art and serves it by the combined ID: art 3 at level
 * 12 is 3 * 1000 + 12 = 3012.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The levels of the inner arts. The ID is art * 1000 + level.</summary>
sealed class DataReadCitta() : TableReader<CittaDataItem>(columns)
{
    /// <summary>
    /// Type and level come from cells of their own and are not worked out from the ID, so the table
    /// must keep the three in agreement.
    /// </summary>
    static readonly Columns<CittaDataItem> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "Type", (row, text) => row.type = Int(text) },
        { "Name", (row, text) => row.name = text },
        { "Discripion", (row, text) => row.discripion = text },
        { "Level", (row, text) => row.level = Int(text) },
        { "NeedMoney", (row, text) => row.needMoney = Int(text) },
        { "NeedEXP", (row, text) => row.needEXP = Int(text) },
        { "NeedXiuLianD", (row, text) => row.needXiuLianD = Int(text) },
        { "TotalAdd", (row, text) => row.totalAdd = Int(text) },
    };

    public CittaDataItem getCittaData(int key) => RowOrNew(key);
}

sealed class CittaDataItem
{
    public int id, type, level, shuxing_type, shuxing_num, needMoney, needEXP, totalAdd;
    public string name = "", discripion = "";
    /// <summary>How many pills the next level takes.</summary>
    public int needXiuLianD;
}
