/*
 * Reads the offices at the court, with their title number and attributes, for the hashtable of
 * GuanZhiXiTongManager.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The offices at the court.</summary>
sealed class DataReadGuanZhiXml() : TableReader<GuanZhiVo>(columns, GuanZhiXiTongManager.Instance.GuanZhiInfoHash)
{
    /// <summary>
    /// The action for "shuxing" assigns a new list before it adds, so reading the cell again
    /// replaces the attributes.
    /// </summary>
    static readonly Columns<GuanZhiVo> columns = new()
    {
        { "chenghao", (row, text) => row.chengHao = Int(text) },
        { "shuxing", (row, text) => AddItems(row.guanZhiAttr = [], text) },
    };
}

sealed class GuanZhiVo
{
    public int ID, guanzhi_type_value, guanzhi_type2_value, chengHao;
    public string name = "", jinbi = "";
    /// <summary>Fighting properties and their amounts.</summary>
    public List<IdStruct> guanZhiAttr = [];
}
