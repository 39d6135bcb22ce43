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

    /// <summary>Reads the items that sharpening takes: "item,count|item,count". An item without a count is left out.</summary>
    static void SetItems(SharpenMainVo row, string text)
    {
        row.Item = [];
        foreach (string piece in Texts(text, '|'))
            if (Texts(piece) is [var id, var count, ..])
                row.Item.Add(new() { id = UInt(id), needNum = UInt(count), sort = row.Item.Count + 1 });
    }

    /// <summary>Reads the price, written as "currency,amount". Only the amount is kept.</summary>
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
    /// <summary>The item's place in the list, from 1.</summary>
    public int sort;
    /// <summary>The kind of sharpening for which the item is offered.</summary>
    public SharpenType type;
}

/// <summary>A range of amounts that sharpening can give, and how often it does.</summary>
record struct SharpenAttInterval(int min, int max, int rate)
{
    /// <summary>Reads "min,max,rate". If one of them is missing, all are 0.</summary>
    public static SharpenAttInterval Parse(string text) =>
        Texts(text) is [var min, var max, var rate, ..] ? new(Int(min), Int(max), Int(rate)) : default;
}
