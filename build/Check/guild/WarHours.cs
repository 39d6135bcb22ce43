using System.Globalization;
using Rules;

namespace Check;

/// <summary>Checks that the list of activities tells the days and hours at which the fields of both guild wars are open.</summary>
sealed class WarHours : Rule
{
    const string Siege = "81", War = "82";

    public override void Check(Report report)
    {
        Compare(Siege, GuildWarRules.SiegeBegins, GuildWarRules.SiegeEnds, GuildWarRules.SiegeDay);
        Compare(War, GuildWarRules.WarOpens, GuildWarRules.WarEnds, DayOfWeek.Tuesday, DayOfWeek.Thursday);

        void Compare(string activity, TimeSpan begin, TimeSpan end, params DayOfWeek[] weekdays)
        {
            var told = GameTables.Table("richang").Rows.First(row => row.Id == activity).Cells;
            string hours = string.Create(CultureInfo.InvariantCulture, $"{begin:hh\\:mm}-{end:hh\\:mm}");
            string days = string.Join(',', weekdays.Select(day => (int)day));
            if ((told.Attribute("Time")?.Value, told.Attribute("Week")?.Value) != (hours, days))
                report.Add($"richang.xml: row {activity} needs the Time {hours} and the Week {days}");
        }
    }
}
