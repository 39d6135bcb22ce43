using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The levels of the medal.</summary>
sealed class DataReadMedal() : TableReader<MedalVo>(columns, MedalManager.Instance.MedalHash)
{
    static readonly Columns<MedalVo> columns = new()
    {
        { "LvUp_resource", AddCosts },
        { "XunZhangData", (row, text) => AddAttributes(row.Attributes, text) },
        { "limitLevel", (row, text) => row.limiteLevel = Int(text) },
    };

    readonly MedalManager medals = MedalManager.Instance;

    protected override void Other(MedalVo row, string name, string value)
    {
        if (name == "Level") medals.MaxLevel = row.Level = Int(value);
        else base.Other(row, name, value);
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
    /// <summary>The item that the next level takes; 0, as the game's medals take none.</summary>
    public int LvUp_item;
    /// <summary>A picture for this level of the medal. Nothing in the game reads it.</summary>
    public string ChengHao = "";
}
