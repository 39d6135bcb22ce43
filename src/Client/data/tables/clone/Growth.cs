using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The levels of the clone's cultivation.</summary>
sealed class DataReadFenShenXiuWei() :
    TableReader<FenShenXiuWeiInfo>(columns, FenShenManager.Instance.YuanShenXiuWeiHashtable)
{
    static readonly Columns<FenShenXiuWeiInfo> columns = new()
    {
        FenShenGrowth.Columns,
    };
}

/// <summary>The realms of the clone.</summary>
sealed class DataReadFenShenJingJie() :
    TableReader<FenShenJingJieInfo>(columns, FenShenManager.Instance.YuanShenJingJieHashtable)
{
    static readonly Columns<FenShenJingJieInfo> columns = new()
    {
        FenShenGrowth.Columns,
        { "lucky_stone", (row, text) => row.lucky_stoneID = Int(text) },
    };
}

/// <summary>The levels of the clone's six lines of qi.</summary>
sealed class DataReadFenShenYuanQi() :
    TableReader<FenShenYuanQiInfo>(columns, FenShenManager.Instance.YuanShenYuanQiHashtable)
{
    static readonly Columns<FenShenYuanQiInfo> columns = new()
    {
        FenShenGrowth.Columns,
        { "bloodpowerEX", (row, text) => row.BreakLevel = Int(text) },
    };

    readonly FenShenManager clone = FenShenManager.Instance;

    public override void appendOver(int key) => clone.AllFenShenYuanQiXmlList.Add(clone.YuanShenYuanQiHashtable[key]);
}

/// <summary>The breakthroughs of the clone's six lines of qi.</summary>
sealed class DataReadFenShenYuanQiEx() :
    TableReader<FenShenYuanQiInfo>(columns, FenShenManager.Instance.YuanShenYuanQiExHashtable)
{
    static readonly Columns<FenShenYuanQiInfo> columns = new()
    {
        FenShenGrowth.Columns,
        { "icon", (row, text) => row.iconName = text },
        { "need_bloodlv", (row, text) => row.needLevel = Int(text) },
        { "level", (row, text) => row.BreakLevelInEx = Int(text) },
    };

    readonly FenShenManager clone = FenShenManager.Instance;

    public override void appendOver(int key) => clone.AllFenShenYuanQiExXmlList.Add(clone.YuanShenYuanQiExHashtable[key]);
}

sealed class FenShenXiuWeiInfo : FenShenGrowth
{
    public int level, need_exp, unlocked;
}

sealed class FenShenJingJieInfo : FenShenGrowth
{
    public int level, lucky_stoneID, stone_num, drop_grade;
    /// <summary>The chance of success in percent.</summary>
    public int weight;
    /// <summary>What the lucky stones add to the chance.</summary>
    public int stone_weight;
}

sealed class FenShenYuanQiInfo : FenShenGrowth
{
    public int type, level;
    /// <summary>The breakthrough that the level needs.</summary>
    public int BreakLevel;

    // only set in the rows of breakthroughs
    public string iconName = "";
    public int needLevel, BreakLevelInEx;
}

/// <summary>A step of the clone's growth: its costs, and what it gives to each career.</summary>
abstract class FenShenGrowth
{
    public static readonly Columns<FenShenGrowth> Columns = new()
    {
        { "need_item", SetItem },
        { "wuxuan", (row, text) => ReadAttributes(row.wuxuanAttributes = [], text) },
        { "jianxian", (row, text) => ReadAttributes(row.jianxianAttributes = [], text) },
        { "momei", (row, text) => ReadAttributes(row.momeiAttributes = [], text) },
    };

    public int ID, need_gold;
    /// <summary>The fight power that the step adds; 0 in all tables of the game.</summary>
    public int ZhanLi;
    public IdStruct? need_item;
    public List<AttributeValue> wuxuanAttributes = [], jianxianAttributes = [], momeiAttributes = [];

    /// <summary>Reads attributes. A single number means that there are none.</summary>
    public static void ReadAttributes(List<AttributeValue> list, string text)
    {
        if (text.Contains(',')) AddAttributes(list, text);
    }

    static void SetItem(FenShenGrowth row, string text)
    {
        if (text.Contains(',')) row.need_item = Pair(text);
    }
}
