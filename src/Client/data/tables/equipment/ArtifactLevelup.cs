/*
 * Reads the levels of the divine weapon, with one cell of attribute pairs for each of three
 * careers. FillPairs splits each cell into two arrays of that career.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The levels of the divine weapon.</summary>
sealed class DataReadArtifactLevelup() : TableReader<ShenbingShenjiVo>(columns)
{
    static readonly Columns<ShenbingShenjiVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "wuxuan", (row, text) => FillPairs(row.wuxuan_att_num, row.wuxuan_att, text) },
        { "jianxian", (row, text) => FillPairs(row.jianxian_att_num, row.jianxian_att, text) },
        { "momei", (row, text) => FillPairs(row.momei_att_num, row.momei_att, text) },
        { "ZhanLi", (row, text) => row.add_zhanli = Int(text) },
    };
}

sealed class ShenbingShenjiVo
{
    public int id, level, need_exp, need_gold, add_zhanli;
    /// <summary>
    /// Entries with the same index in a career's two arrays form one pair. There is room for six
    /// pairs.
    /// </summary>
    public int[] wuxuan_att_num = new int[6], wuxuan_att = new int[6], jianxian_att_num = new int[6],
        jianxian_att = new int[6], momei_att_num = new int[6], momei_att = new int[6];
}
