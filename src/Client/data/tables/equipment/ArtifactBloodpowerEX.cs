/*
 * Reads the breakthroughs of the divine weapon, splitting the item cell into two fields and the
 * add_value cell into two parallel arrays.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The breakthroughs of the divine weapon.</summary>
sealed class DataReadArtifactBloodpowerEX() : TableReader<ShenbingTupoVo>(columns)
{
    static readonly Columns<ShenbingTupoVo> columns = new()
    {
        { "need_item", (row, text) => TwoInts(text, ref row.need_item, ref row.need_item_num) },
        { "add_value", (row, text) => FillPairs(row.att, row.att_num, text) },
        { "ZhanLi", (row, text) => row.tuPoZhanLi = Int(text) },
    };
}

sealed class ShenbingTupoVo
{
    public int ID, level, need_item, need_item_num, need_gold, need_bloodlv, tuPoZhanLi;
    /// <summary>
    /// FillPairs gets att first here, while the level tables pass their _num array first.
    /// </summary>
    public int[] att = new int[8], att_num = new int[8];
}
