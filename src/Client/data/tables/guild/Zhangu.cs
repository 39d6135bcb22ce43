/*
 * Turns the rows of the drum table into DrummerItemVo objects, which other code then looks up by
 * ID.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The war drums that the guild can beat.</summary>
sealed class DataReadZhanGu() : TableReader<DrummerItemVo>(columns)
{
    /// <summary>
    /// Column names differ from the fields here: "dec" fills des, and "need" fills cost.
    /// </summary>
    static readonly Columns<DrummerItemVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "icon", (row, text) => row.iconpath = text },
        { "dec", (row, text) => row.des = text },
        { "Name", (row, text) => row.name = text },
        { "need", (row, text) => row.cost = Int(text) },
    };

    /// <summary>
    /// Callers must be ready for null, which stands for an ID without a row.
    /// </summary>
    public DrummerItemVo? GetDrummerItemVOByID(int id) => RowOrNull(id);
}

sealed class DrummerItemVo
{
    public int id, cost;
    public string iconpath = "", des = "", name = "";
}
