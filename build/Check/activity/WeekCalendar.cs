using System.Xml.Linq;

namespace Check;

/// <summary>The week's calendar names each activity on its days and in its hours, and lacks none that is not on every day.</summary>
sealed class WeekCalendar : Rule
{
    public override void Check(Report report)
    {
        var activities = GameTables.Table("richang").Rows.ToDictionary(row => row.Id, row => row.Cells);
        var entries = (from row in GameTables.Table("huodongzhouli").Rows
                       from place in Cell(row.Cells, "week").Split(',').Index()
                       where place.Item != "0"
                       select (Hour: Cell(row.Cells, "Time"), Day: $"{place.Index + 1}", Activity: place.Item)).ToHashSet();
        foreach (var (hour, day, id) in entries)
            if (activities.GetValueOrDefault(id) is { } activity && (!DaysOf(activity).Contains(day) || !Covers(Cell(activity, "Time").Split('-'), hour)))
                report.Add($"huodongzhouli.xml: {id} is not on at {hour} of day {day}");
        foreach (var (id, activity) in activities)
            if (DaysOf(activity) is { Length: < 7 } days && Cell(activity, "Time").Split('-')[0] is var begin)
                foreach (string day in days.Where(day => !entries.Contains((begin, day, id))))
                    report.Add($"huodongzhouli.xml: {id} is missing at {begin} of day {day}");
    }

    static string[] DaysOf(XElement activity) => Cell(activity, "Week") is { Length: > 0 } days ? days.Split(',') : ["1", "2", "3", "4", "5", "6", "7"];
    static bool Covers(string[] hours, string hour) => string.CompareOrdinal(hours[0], hour) <= 0 && string.CompareOrdinal(hour, hours[^1]) < 0;
    static string Cell(XElement row, string column) => row.Attribute(column)?.Value ?? "";
}
