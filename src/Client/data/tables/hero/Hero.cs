using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The heroes that can be collected. The reader also holds what the player has of them.</summary>
sealed partial class YingXiongPuData() : TableReader<YXPuXMLData>(columns)
{
    static readonly Columns<YXPuXMLData> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "Name", (row, text) => row.HeroName = text },
        { "HeadImage", (row, text) => row.HeadImg = text },
        { "CardImage", (row, text) => row.CardImg = text },
        { "UIAttr", (row, text) => row.Att.AddRange(Texts(text, '|')) },
        { "FragmentID", (row, text) => row.ItemSpId = Int(text) },
        { "Fragmentation", (row, text) => row.SingleWillGetNum = Int(text) },
        { "SkillID1", (row, text) => row.JiBanSkill1 = Int(text) },
        { "HeroID1", (row, text) => AddInts(row.JiBanZuHe1, text) },
        { "SkillID2", (row, text) => row.JiBanSkill2 = Int(text) },
        { "HeroID2", (row, text) => AddInts(row.JiBanZuHe2, text) },
    };

    /// <summary>All heroes in the order of the table.</summary>
    public List<YXPuXMLData> HeroXmlDataList { get; } = [];
    /// <summary>For each quality the experience that fills each level.</summary>
    public Dictionary<int, List<int>> HeroMaxExp_quality_lv { get; } = [];

    public YXPuXMLData? FindHeroXmlData(int id) => RowOrNull(id);

    /// <summary>Finds a hero for the other tables about heroes, and adds the hero if there is none.</summary>
    public YXPuXMLData HeroOf(int id)
    {
        var hero = Row(id);
        hero.id = id;
        return hero;
    }

    protected override void Added(YXPuXMLData row) => HeroXmlDataList.Add(row);
}

/// <summary>The stars of the heroes: a row for each star of a hero, from 0 on, all with the hero's ID.</summary>
sealed class HeroShengXingData() : TableReader<YXPuXMLData>(columns)
{
    static readonly Columns<YXPuXMLData> columns = new()
    {
        { "FragmentID", (row, text) => row.FragmentID.Add(Int(text)) },
        { "FragmentNum", (row, text) => row.FragmentNum.Add(Int(text)) },
        { "Multiple", (row, text) => row.Multiple.Add(Float(text)) },
    };

    readonly YingXiongPuData heroes = ConfigDataManager.GetInstance().YXPuData;

    public override Type[] Needs => [typeof(YingXiongPuData)];

    protected override YXPuXMLData Row(int key) => heroes.HeroOf(key);
}

/// <summary>The experience that heroes need. Each row is a level of one quality; digits of the ID tell both.</summary>
sealed class ReadHeroExp : DataReadBase
{
    readonly YingXiongPuData heroes = ConfigDataManager.GetInstance().YXPuData;

    public override Type[] Needs => [typeof(YingXiongPuData)];

    public override void appendAttribute(int key, string name, string value)
    {
        if (name != "Experience") return;
        int quality = key / 10000 % 100;
        if (!heroes.HeroMaxExp_quality_lv.TryGetValue(quality, out var levels))
            heroes.HeroMaxExp_quality_lv.Add(quality, levels = []);
        levels.Add(Int(value));
    }
}

sealed partial class YXPuXMLData
{
    /// <summary>The item that stands for what decomposed fragments yield.</summary>
    public const int WillGetItemId = 80000000;

    public int id, Quality;
    public string HeroName = "", HeadImg = "", CardImg = "", HeChengItem = "", ResolveItem = "";
    /// <summary>The item that stands for the hero, and that for its fragment.</summary>
    public int HeroItemId, ItemSpId;
    /// <summary>How many fragments make the hero, and how many fragments a player gets who draws the hero again.</summary>
    public int HeChengNum, ResolveNum;
    /// <summary>What a decomposed fragment yields.</summary>
    public int SingleWillGetNum;
    /// <summary>The hero's attributes, each as "property,amount,growth per level".</summary>
    public List<string> Att = [];
    /// <summary>For each star: the factor for the hero's attributes, and the fragments that the next star costs.</summary>
    public List<float> Multiple = [];
    public List<int> FragmentID = [], FragmentNum = [];
    /// <summary>The skills of the two bonds, 0 for none, and the heroes that must fight together for them.</summary>
    public int JiBanSkill1, JiBanSkill2;
    public List<int> JiBanZuHe1 = [], JiBanZuHe2 = [];
}
