/*
 * Fills records that JiangHuManager hands out by key, so the goals are looked up there; Row
 * fetches the record and the column setters write the cells into it.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The goals of masters, with the points and the awards for them.</summary>
sealed class DataReadShiTuJiFenData() : TableReader<ShiTuJiFenData>(columns)
{
    static readonly Columns<ShiTuJiFenData> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "Description", (row, text) => row.description = text },
        { "Type", (row, text) => row.type = Int(text) },
        { "Param", (row, text) => row.param = Int(text) },
        { "Reward1", (row, text) => row.reward1 = Int(text) },
        { "Reward2", (row, text) => row.reward2 = Int(text) },
    };

    readonly JiangHuManager masters = JiangHuManager.Instance;

    /// <summary>
    /// The second argument must make the manager return a record even for a new key, since a null
    /// would fail in the column setters.
    /// </summary>
    protected override ShiTuJiFenData Row(int key) => masters.GetShiTuJiFenData(key, true)!;
}

sealed class ShiTuJiFenData
{
    public int id, type, param, reward1, reward2;
    public string description = "";
    /// <summary>The points for this goal.</summary>
    public int integration;
}
