/*
 * Reads the unique properties of sharpening, where SharpenAttInterval.Parse turns each of the five
 * Lv cells into an interval of its own.
 */
namespace Qinglan;

/// <summary>The unique properties that sharpening can give.</summary>
sealed class DataReadSharpenUniqueAtt() : TableReader<SharpenUniqueAttVo>(columns)
{
    /// <summary>
    /// Static, because it is passed to the base constructor, before the instance can be used; the
    /// entries keep no state and change just the row they get.
    /// </summary>
    static readonly Columns<SharpenUniqueAttVo> columns = new()
    {
        { "Lv_1", (row, text) => row.Lv_1 = SharpenAttInterval.Parse(text) },
        { "Lv_2", (row, text) => row.Lv_2 = SharpenAttInterval.Parse(text) },
        { "Lv_3", (row, text) => row.Lv_3 = SharpenAttInterval.Parse(text) },
        { "Lv_4", (row, text) => row.Lv_4 = SharpenAttInterval.Parse(text) },
        { "Lv_5", (row, text) => row.Lv_5 = SharpenAttInterval.Parse(text) },
    };
}

sealed class SharpenUniqueAttVo
{
    public int ID, Type, Five_Element, Weight, Action;
    public SharpenAttInterval Lv_1, Lv_2, Lv_3, Lv_4, Lv_5;
    public string Effect = "";
    public float Score;
}
