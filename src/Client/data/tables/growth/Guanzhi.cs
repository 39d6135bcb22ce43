using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The offices at the court.</summary>
sealed class DataReadGuanZhiXml() : TableReader<GuanZhiVo>(columns, GuanZhiXiTongManager.Instance.GuanZhiInfoHash)
{
    static readonly Columns<GuanZhiVo> columns = new()
    {
        { "ID", (row, text) => row.ID = Int(text) },
        { "name", (row, text) => row.name = text },
        { "guanzhi_type_value", (row, text) => row.guanzhi_type_value = Int(text) },
        { "jinbi", (row, text) => row.jinbi = text },
        { "guanzhi_type2_value", (row, text) => row.guanzhi_type2_value = Int(text) },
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
