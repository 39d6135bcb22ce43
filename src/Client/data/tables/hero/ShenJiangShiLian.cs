using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The stages of the trial of heroes. The reader also holds how far the player is.</summary>
sealed partial class ShenJiangShiLianData() : TableReader<ShenJiangShiLianXMLData>(columns)
{
    static readonly Columns<ShenJiangShiLianXMLData> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "Stage", (row, text) => row.level = Int(text) },
        { "Monster", (row, text) => row.MonsterID = Int(text) },
        { "MonsterName", (row, text) => row.name = text },
        { "LevelReward_UI", (row, text) => AddInts(row.LevelReward_UI, text, '|') },
        { "Boxreward", (row, text) => row.Boxreward.AddRange(Texts(text, '|')) },
        { "Boxreward_No", (row, text) => row.Boxreward_Num = Int(text) },
        { "ServiceFristAward", (row, text) => row.ServiceFristAward.AddRange(Texts(text, '|')) },
        { "ServiceFristAward_No", (row, text) => row.ServiceFristAward_Num = Int(text) },
    };

    /// <summary>All stages in the order of the table.</summary>
    public List<ShenJiangShiLianXMLData> AllSJSLXMLDatas { get; } = [];
    public int XMLMaxChapter { get; private set; }
    public int XMLMaxSequence { get; private set; }

    protected override void Added(ShenJiangShiLianXMLData row) => AllSJSLXMLDatas.Add(row);

    public override void appendOver(int key)
    {
        XMLMaxChapter = Math.Max(XMLMaxChapter, data[key].Chapter);
        XMLMaxSequence = Math.Max(XMLMaxSequence, data[key].Sequence);
    }
}

sealed partial class ShenJiangShiLianXMLData
{
    public int id, Sequence, Chapter, level, MonsterID;
    public string ChapterName = "", name = "", MonsterHead = "";
    /// <summary>The fight power that is recommended for the stage. A weaker player may try it, too.</summary>
    public int Capability;
    /// <summary>The items shown as loot.</summary>
    public List<int> LevelReward_UI = [];
    /// <summary>The awards for the player's first victory, and for the first victory of anybody on the server. Each is written as
    /// "item,count,bound".</summary>
    public List<string> Boxreward = [], ServiceFristAward = [];
    /// <summary>The numbers of these awards in the server's lists. For the first kind 0 means none; the second kind is counted from 0.</summary>
    public int Boxreward_Num, ServiceFristAward_Num;
}
