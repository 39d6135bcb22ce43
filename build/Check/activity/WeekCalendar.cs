using System.Globalization;
using Realm;

namespace Check;

[Table("huodongzhouli")]
sealed record CalendarRow(int Id, string Time, [Column("week")] int[] Week);

/// <summary>Checks that the calendar of the week has a cell for each beginning of a timed activity, and no other cells.</summary>
sealed class WeekCalendar : Rule
{
    /// <summary>The activity of all world bosses. Its hours span those of all bosses, so the calendar takes the beginnings from the bosses'
    /// events.</summary>
    const int WorldBosses = 61;
    static readonly DateTime monday = new(2026, 1, 5);

    public override void Check(Report report)
    {
        List<(string Time, int Day, int Activity)> shown =
        [
            .. from row in Trades.Rows<CalendarRow>()
               from cell in row.Week.Index()
               where cell.Item != 0
               select (row.Time, cell.Index + 1, cell.Item),
        ];
        foreach (var (time, day, activity) in shown.Except(Held))
            report.Add($"huodongzhouli.xml: activity {activity} does not begin at {time} on day {day} of the week");
        foreach (var (time, day, activity) in Held.Except(shown))
            report.Add($"huodongzhouli.xml: activity {activity} is missing at {time} on day {day} of the week");
    }

    static IEnumerable<(string Time, int Day, int Activity)> Held =>
    [
        .. from activity in Trades.Rows<ActivityRow>()
           where activity.Hours != "0" && activity.Id != WorldBosses
           from day in activity.Week
           select (activity.Hours.Split('-')[0], day, activity.Id),
        .. from boss in Trades.Rows<WorldBossRow>()
           let schedule = Trades.Rows<EventRow>().First(row => row.Id == boss.Id).Schedule
           let begin = schedule.Split('[')[^1].Split('-')[0]
           from day in Enumerable.Range(1, 7)
           where Schedule.Covers(schedule, monday.AddDays(day - 1) + TimeSpan.Parse(begin, CultureInfo.InvariantCulture))
           select (begin, day, WorldBosses),
    ];
}
