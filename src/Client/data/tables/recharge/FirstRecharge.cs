/*
 * Reads the rewards of the first payment into the hash that RechargeManager holds, so the manager
 * sees the rows without a separate hand-over. Each item column makes its own pair.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What the first payment brings, as the window shows it.</summary>
sealed class DataReadFirstRecharge() : TableReader<FirstChargeVo>(columns, RechargeManager.Instance.FirstChargeHash)
{
    static readonly Columns<FirstChargeVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "item_1", (row, text) => ReadPair(row.item1 = new(), text) },
        { "item_2", (row, text) => ReadPair(row.item2 = new(), text) },
        { "item_3", (row, text) => ReadPair(row.item3 = new(), text) },
        { "item_4", (row, text) => ReadPair(row.item4 = new(), text) },
        { "item_5", (row, text) => ReadPair(row.item5 = new(), text) },
    };

    /// <summary>
    /// TwoInts writes through references into the new pair, which the column code has already
    /// stored in the row.
    /// </summary>
    static void ReadPair(IdStruct item, string text) => TwoInts(text, ref item.Id, ref item.Value);
}

sealed class FirstChargeVo
{
    public int id;
    /// <summary>
    /// Each stays null until its column is read.
    /// </summary>
    public IdStruct? item1, item2, item3, item4, item5;
}
