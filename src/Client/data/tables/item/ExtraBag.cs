/*
 * Reads the price of each bag place as an amount and a type number, which getBagData returns by
 * ID.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What each further place of the bag costs.</summary>
sealed class DataReadBag() : TableReader<BagDataItem>(columns)
{
    /// <summary>
    /// Keys are matched as text, so CostTpye must keep this spelling.
    /// </summary>
    static readonly Columns<BagDataItem> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "CostValue", (row, text) => row.money = Int(text) },
        { "CostTpye", (row, text) => row.type = Int(text) },
    };

    public BagDataItem getBagData(int key) => RowOrNew(key);
}

sealed class BagDataItem
{
    public int id, money, type;
}
