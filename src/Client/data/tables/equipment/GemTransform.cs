/*
 * Reads gem transformation rows into GemTransformMapVo records, each with a price and a list of
 * numbers.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What gems can be turned into.</summary>
sealed class DataReadGemTransformMap() : TableReader<GemTransformMapVo>(columns)
{
    /// <summary>
    /// Transform appends its numbers to the row's list instead of replacing it.
    /// </summary>
    static readonly Columns<GemTransformMapVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "Transform", (row, text) => AddInts(row.transform, text) },
        { "Price", (row, text) => row.price = Int(text) },
    };
}

sealed class GemTransformMapVo
{
    public int id, price;
    public List<int> transform = [];
}
