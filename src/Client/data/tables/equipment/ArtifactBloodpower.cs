using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The levels to which the blood of the divine weapon can be refined, for each of five elements. The IDs have no gaps.</summary>
sealed class DataReadArtifactBloodpower() : TableReader<ShenbingXuelianVo>(columns)
{
    static readonly Columns<ShenbingXuelianVo> columns = new()
    {
        { "need_item", (row, text) => TwoInts(text, ref row.need_item, ref row.need_item_num) },
        { "wuxuan", (row, text) => FillPairs(row.att_num_wuxuan, row.att_wuxuan, text) },
        { "jianxian", (row, text) => FillPairs(row.att_num_jianxian, row.att_jianxian, text) },
        { "momei", (row, text) => FillPairs(row.att_num_momei, row.att_momei, text) },
        { "ZhanLi", (row, text) => row.add_zhanli = Int(text) },
    };
}

sealed class ShenbingXuelianVo
{
    public int ID, level, need_item, need_item_num, need_gold, add_zhanli;
    public int[] att_num = new int[6], att = new int[6], att_num_wuxuan = new int[6], att_wuxuan = new int[6],
        att_num_jianxian = new int[6], att_jianxian = new int[6], att_num_momei = new int[6], att_momei = new int[6];
    /// <summary>The element, from 1.</summary>
    public int type;
    /// <summary>The breakthrough without which the level cannot be reached.</summary>
    public int bloodpowerEX;
}
