/*
 * Reads the price of each stone, in items and in diamonds, into records that the reader shares
 * with LuckStoneManager through LuckStoneHash.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Stones that make merging succeed more often.</summary>
sealed class DataReadLuckStone() : TableReader<LuckStoneVo>(columns, LuckStoneManager.Instance.LuckStoneHash)
{
    static readonly Columns<LuckStoneVo> columns = new()
    {
        { "ID", (row, text) => row.Id = Int(text) },
        { "LuckStoneUsed", (row, text) => AddItems(row.ConsumeItem, text) },
        { "Diamond", (row, text) => row.ConsumeDiamond = Int(text) },
    };
}

sealed class LuckStoneVo
{
    public int Id, Successrate, ConsumeDiamond;
    /// <summary>
    /// AddItems fills this list in place, so it must exist before the cell is read.
    /// </summary>
    public List<IdStruct> ConsumeItem = [];
    public string Name = "";
}
