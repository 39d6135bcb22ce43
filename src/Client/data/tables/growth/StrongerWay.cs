using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Hints for players who have been beaten.</summary>
sealed class DataReadStreng() : TableReader<StrongerWayItem>(columns)
{
    static readonly Columns<StrongerWayItem> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "Name", (row, text) => row.name = text },
        { "Icon", (row, text) => row.icon = text },
        { "UI", (row, text) => row.ui = text },
        { "UITab", (row, text) => row.tab = Int(text) },
        { "Level", (row, text) => row.level = text },
    };
}

sealed class StrongerWayItem
{
    public int id, tab;
    public string name = "", icon = "", ui = "";
    /// <summary>"lowest|highest" level of the players who get the hint.</summary>
    public string level = "";
}
