using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What sharpening a part of the equipment takes and gives.</summary>
sealed class DataReadSharpenMain() : TableReader<SharpenMainVo>(columns)
{
    static readonly Columns<SharpenMainVo> columns = new()
    {
        { "Item", SetItems },
        { "Resource", SetResource },
        { "Lv_1", (row, text) => row.Lv_1 = SharpenAttInterval.Parse(text) },
        { "Lv_2", (row, text) => row.Lv_2 = SharpenAttInterval.Parse(text) },
        { "Lv_3", (row, text) => row.Lv_3 = SharpenAttInterval.Parse(text) },
        { "Lv_4", (row, text) => row.Lv_4 = SharpenAttInterval.Parse(text) },
        { "Lv_5", (row, text) => row.Lv_5 = SharpenAttInterval.Parse(text) },
    };

    /// <summary>"item,count|item,count"; what has no count is passed over.</summary>
    static void SetItems(SharpenMainVo row, string text)
    {
        row.Item = [];
        foreach (string piece in Texts(text, '|'))
            if (Texts(piece) is [var id, var count, ..])
                row.Item.Add(new() { id = UInt(id), needNum = UInt(count), sort = row.Item.Count + 1 });
    }

    /// <summary>"currency,amount"</summary>
    static void SetResource(SharpenMainVo row, string text)
    {
        if (Texts(text) is [_, var amount, ..]) row.Resource = Int(amount);
    }
}

sealed class SharpenMainVo
{
    public int ID, Part, Resource;
    public List<SharpenMetrialVo> Item = [];
    public SharpenAttInterval Lv_1, Lv_2, Lv_3, Lv_4, Lv_5;
    /// <summary>The kind of sharpening.</summary>
    public int Type;
}

/// <summary>An item that sharpening takes.</summary>
sealed class SharpenMetrialVo
{
    public uint id, needNum;
    /// <summary>Its place in the list, from 1.</summary>
    public int sort;
    /// <summary>The operation for which the choice of materials offers it.</summary>
    public SharpenType type;
}

/// <summary>The amounts that sharpening can give, and how often.</summary>
record struct SharpenAttInterval(int min, int max, int rate)
{
    /// <summary>"min,max,rate"; all 0 if one is missing.</summary>
    public static SharpenAttInterval Parse(string text) =>
        Texts(text) is [var min, var max, var rate, ..] ? new(Int(min), Int(max), Int(rate)) : default;
}
