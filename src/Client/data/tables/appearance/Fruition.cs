using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The titles that players can earn.</summary>
sealed class DataReadChenghao() : TableReader<ChenghaoVo>(columns)
{
    static readonly Columns<ChenghaoVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "group", (row, text) => row.groupId = Int(text) },
        { "group_name", (row, text) => row.groupName = text },
        { "dec", (row, text) => row.condition = text },
        { "prefab", (row, text) => row.templatePath = text },
        { "UIPositon", (row, text) => row.effect_Y = Float(text) },
        { "attr1", AddAttributes },
    };

    readonly ChenghaoManager titles = ChenghaoManager.Instance;

    protected override void Added(ChenghaoVo row) => titles.FruitionList.Add(row);
    public override void appendOver(int key) => titles.AddChenghao(data[key]);
    public override void readOver() => titles.PackChenghao();

    /// <summary>Adds pairs of a property and its amount. Pairs with an unknown property are left out.</summary>
    static void AddAttributes(ChenghaoVo row, string text)
    {
        string[] pieces = Texts(text);
        for (int i = 0; i < pieces.Length; i += 2)
        {
            var type = (eFighintPropertyCate)Int(pieces[i]);
            if (Enum.IsDefined(type)) row.attributes.Add(new(type, Int(pieces[i + 1])));
        }
    }
}

sealed class ChenghaoVo
{
    public int id, groupId, type;
    public string name = "", groupName = "", templatePath = "";
    /// <summary>The height at which the title is shown over the player.</summary>
    public float effect_Y;
    /// <summary>A text that tells how the title is earned.</summary>
    public string condition = "";

    public List<AttributeValue> attributes = [];
    /// <summary>The attributes in one line.</summary>
    public string attributeStr => attributes.Count == 0
        ? ""
        : ("    " + string.Concat(attributes.Select(attribute => attribute + "       "))).Replace("[523c27]", "");
}
