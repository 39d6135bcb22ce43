using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The levels to which the divine weapon can be strengthened.</summary>
sealed class DataReadArtifactAddpower() : TableReader<ShenbingQianghuaVo>(columns)
{
    static readonly Columns<ShenbingQianghuaVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "need_item", (row, text) => TwoInts(text, ref row.need_item, ref row.need_item_num) },
        { "wuxuan", (row, text) => FillPairs(row.wuxuan_att_num, row.wuxuan_att, text) },
        { "jianxian", (row, text) => FillPairs(row.jianxian_att_num, row.jianxian_att, text) },
        { "momei", (row, text) => FillPairs(row.momei_att_num, row.momei_att, text) },
        { "ZhanLi", (row, text) => row.add_zhanli = Int(text) },
    };
}

sealed class ShenbingQianghuaVo
{
    public int id, level, need_item, need_item_num, lucky_stone, stone_num, drop_grade, need_gold, add_zhanli;
    public int[] wuxuan_att_num = new int[6], wuxuan_att = new int[6], jianxian_att_num = new int[6],
        jianxian_att = new int[6], momei_att_num = new int[6], momei_att = new int[6];
    /// <summary>The chance of success in percent.</summary>
    public int weight;
    /// <summary>What the lucky stones add to the chance.</summary>
    public int stone_weight;
}
