using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The levels of the medal.</summary>
sealed class DataReadMedal() : TableReader<MedalVo>(columns, MedalManager.Instance.MedalHash)
{
    static readonly Columns<MedalVo> columns = new()
    {
        { "ID", (row, text) => row.ID = Int(text) },
        { "Name", (row, text) => row.Name = text },
        { "Icon", (row, text) => row.Icon = text },
        { "LvUp_resource", AddCosts },
        { "LvUp_item", (row, text) => row.LvUp_item = Int(text) },
        { "XunZhangData", (row, text) => AddAttributes(row.Attributes, text) },
        { "ChengHao", (row, text) => row.ChengHao = text },
        { "Title", (row, text) => row.Title = text },
        { "limitLevel", (row, text) => row.limiteLevel = Int(text) },
    };

    readonly MedalManager medals = MedalManager.Instance;

    protected override void Other(MedalVo row, string name, string value)
    {
        if (name == "Level") medals.MaxLevel = row.Level = Int(value);
    }

    static void AddCosts(MedalVo row, string text) =>
        EachPair(text, (type, amount) => row.Consumes.Add(new() { Type = (eGoldType)Int(type), Value = Int(amount) }));
}

sealed class MedalVo
{
    public int ID, Level, limiteLevel;
    public string ChengHaoReward_resource = "", ChengHaoReward_item = "", Name = "", Icon = "", Title = "";
    public List<GoldValue> Consumes = [];
    public List<AttributeValue> Attributes = [];
    /// <summary>The item that the next level takes.</summary>
    public int LvUp_item;
    /// <summary>The title that goes with it.</summary>
    public string ChengHao = "";
}
