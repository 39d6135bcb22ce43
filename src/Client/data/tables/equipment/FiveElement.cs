using static Qinglan.Cells;

namespace Qinglan;

/// <summary>When the elements of sharpened equipment take effect.</summary>
sealed class DataReadSharpenFiveElements() : TableReader<SharpenFiveElementsVo>(columns)
{
    static readonly Columns<SharpenFiveElementsVo> columns = new()
    {
        { "Type", (row, text) => row.type = Int(text) },
    };
}

sealed class SharpenFiveElementsVo
{
    public int ID, Element, Activation;
    /// <summary>What the row pairs: 1 for two elements, 2 for two parts of the equipment.</summary>
    public int type;
}
