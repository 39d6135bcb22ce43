/*
 * Derives the bosses' hours from the schedules of their events, then compares them with the
 * setting that the page reads and with the length of stay in WorldBossRules.
 */
using System.Globalization;
using Realm;
using Rules;

namespace Check;

/// <summary>Checks that the page of the world bosses tells the same hours as the bosses' events.</summary>
sealed class BossHours : Rule
{
    public override void Check(Report report)
    {
        // The hours are what follows the last bracket of a schedule: "[20:00-20:30]" gives a begin
        // and an end.
        List<TimeSpan[]> hours =
        [
            .. from boss in Trades.Rows<WorldBossRow>()
               let schedule = Trades.Rows<EventRow>().First(row => row.Id == boss.Id).Schedule
               select schedule.Split('[')[^1].TrimEnd(']').Split('-').Select(hour => TimeSpan.Parse(hour, CultureInfo.InvariantCulture)).ToArray(),
        ];
        // Begins are joined in the order of the rows of WorldBoss, as in "1200,2000", so another
        // order is reported too.
        string told = string.Join(',', hours.Select(one => $"{one[0]:hhmm}")), row = $"{WorldBossRules.HoursSetting}";
        if (GameTables.Table("PublicData").Rows.First(setting => setting.Id == row).Cells.Attribute("Value")?.Value != told)
            report.Add($"PublicData.xml: row {row} needs the Value {told}");
        if (hours.Exists(one => one[1] - one[0] != TimeSpan.FromMinutes(WorldBossRules.Minutes)))
            report.Add($"Huodong.xml: the page of the bosses says that each stays for {WorldBossRules.Minutes} minutes");
    }
}
