using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The stages of wings.</summary>
sealed class DataReadWing() : TableReader<WingVO>(columns)
{
    static readonly Columns<WingVO> columns = new()
    {
        { "ID", (row, text) => row.id = UInt(text) },
        { "stateType", (row, text) => AddInts(row.attrTypes, text) },
        { "stateValue", (row, text) => AddInts(row.attrValues, text) },
        { "fosterEXP", (row, text) => row.cultureExp = UInt(text) },
        { "wingLvUpEXP", (row, text) => row.wingLvUpExp = UInt(text) },
        { "fosterCostItem", (row, text) => TwoUInts(text, ref row.cultureItemID, ref row.cultureItemNum) },
        { "evoCostItem", (row, text) => TwoUInts(text, ref row.evoCostItem, ref row.evoNum) },
        { "evoCost", SetCost },
        { "modelXYZ", (row, text) => row.modelPos = Vector(text) },
        { "qingling", (row, text) => row.isLimit = text != "0" },
    };

    readonly WingManager wings = WingManager.Instance;

    protected override WingVO Row(int key) => GetOrAdd(wings.WingHash, (uint)key);

    /// <summary>Reads the price of the next stage: "currency,amount". Currency 1 is gold, any other is diamonds.</summary>
    static void SetCost(WingVO row, string text)
    {
        string[] pieces = Texts(text);
        if (Int(pieces[0]) == 1) row.costGold = UInt(pieces[1]);
        else row.costDiamond = UInt(pieces[1]);
    }
}

sealed class WingVO
{
    public uint id, cultureExp, wingLvUpExp, lowLimit, highLimit;
    public int limitLevel;
    public string wingName = "", wingModle = "", playEffect = "";
    public bool isLimit;
    public Vector3 modelPos, modelScale;
    public List<int> attrTypes = [], attrValues = [];
    /// <summary>What each point of luck above the lower limit adds to the chance.</summary>
    public uint sucRateAdd;
    /// <summary>For scripts: the item that one fostering takes, and its count. The game's wings are not fostered.</summary>
    public uint cultureItemID, cultureItemNum;
    /// <summary>The items and the money that the next stage takes. The game asks only for the items.</summary>
    public uint evoCostItem, evoNum, costGold, costDiamond;
}
