using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The lines of the calendar of a week.</summary>
sealed class DataReadWeekTime() : TableReader<WeekTimeData>(columns)
{
    static readonly Columns<WeekTimeData> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "Time", (row, text) => row.time = text },
        { "week", (row, text) => AddInts(row.activity_id, text) },
    };

    public List<WeekTimeData> GetAllActivitysWeek() => [.. data.Values];
}

sealed class WeekTimeData
{
    public int id;
    public string time = "";
    /// <summary>The activity of each weekday; 0 for none.</summary>
    public List<int> activity_id = [];
}
