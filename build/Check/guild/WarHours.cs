using System.Globalization;
using Rules;

namespace Check;

/// <summary>The list of activities tells the hours at which the fields of both wars are open.</summary>
sealed class WarHours : Rule
{
    const string Siege = "81", War = "82";

    public override void Check(Report report)
    {
        Compare(Siege, GuildWarRules.SiegeBegins, GuildWarRules.SiegeEnds);
        Compare(War, GuildWarRules.WarOpens, GuildWarRules.WarEnds);

        void Compare(string activity, TimeSpan begin, TimeSpan end)
        {
            string hours = string.Create(CultureInfo.InvariantCulture, $"{begin:hh\\:mm}-{end:hh\\:mm}");
            if (GameTables.Table("richang").Rows.First(row => row.Id == activity).Cells.Attribute("Time")?.Value != hours)
                report.Add($"richang.xml: row {activity} needs the Time {hours}");
        }
    }
}
