using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The ways to draw heroes. The rows also hold the player's counters, which the server sends.</summary>
sealed partial class ReadHeroDrawData() : TableReader<HeroDrawData>(columns)
{
    static readonly Columns<HeroDrawData> columns = new()
    {
        { "ID", (row, text) => row.uid = UInt(text) },
        { "Type", (row, text) => row.uType = UInt(text) },
        { "NeedItem", SetNeededItem },
        { "FreeTimes", (row, text) => row.xmlFreeTimes = UInt(text) },
        { "FreeCD", (row, text) => row.uFreeCD = UInt(text) },
        { "Minimum1", (row, text) => row.uMininum1 = UInt(text) },
        { "Minimum2", (row, text) => row.uMininum2 = UInt(text) },
        { "RewardTimes", (row, text) => row.RewardTimes.AddRange(Texts(text)) },
        { "RewardItem", (row, text) => row.RewardItem.AddRange(Texts(text, '|')) },
        { "HeroDisplay", (row, text) => AddInts(row.HeroDisplay, text) },
    };

    /// <summary>All ways to draw heroes, in the order of the table.</summary>
    public List<HeroDrawData> HeroDrawDatas { get; } = [];

    /// <param name="uType">1 for the normal draw, 2 for the special one.</param>
    public HeroDrawData? FindData(uint uType) => HeroDrawDatas.Find(row => row.uType == uType);

    protected override void Added(HeroDrawData row) => HeroDrawDatas.Add(row);

    /// <summary>Reads the item that a draw costs: "item,count".</summary>
    static void SetNeededItem(HeroDrawData row, string text)
    {
        string[] pieces = Texts(text);
        row.needItemId = UInt(pieces[0]);
        row.needItemNum = Int(pieces[1]);
    }
}

sealed partial class HeroDrawData
{
    public uint uid, uType, xmlFreeTimes, uFreeCD, uMininum1, uMininum2;
    /// <summary>What a draw costs.</summary>
    public uint needItemId;
    public int needItemNum;
    public string ExpItem = "";
    /// <summary>The numbers of draws that open the boxes, and "item,count,bound" for each box.</summary>
    public List<string> RewardTimes = [], RewardItem = [];
    /// <summary>The items shown before a draw.</summary>
    public List<int> HeroDisplay = [];
}
