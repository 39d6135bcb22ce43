using System.Globalization;

namespace Realm;

/// <summary>When an event runs: "[years][months][days][weekdays][20:00-21:00]", several of them with ";" between.</summary>
static class Schedule
{
    public static bool Covers(string schedule, DateTime time) => schedule.Split(';').Any(rule =>
        rule.Trim('[', ']').Split("][") is [var years, var months, var days, var weekdays, var hours]
        && Lists(years, time.Year) && Lists(months, time.Month) && Lists(days, time.Day) && Lists(weekdays, (int)time.DayOfWeek)
        && hours.Split('-') is [var begin, var end] && Minutes(begin) <= time.TimeOfDay.TotalMinutes && time.TimeOfDay.TotalMinutes < Minutes(end));

    /// <param name="hours">The hours of a day, such as "20:00-21:00".</param>
    public static int SecondsLeft(string hours, DateTime time) => (int)(Minutes(hours.Split('-')[^1]) * 60 - time.TimeOfDay.TotalSeconds);

    /// <summary>Whether a part of a schedule admits a value. The part is "*" for all values, or numbers and ranges such as "1-3,7".</summary>
    static bool Lists(string values, int value) =>
        values == "*" || values.Split(',').Select(range => range.Split('-')).Any(ends => Number(ends[0]) <= value && value <= Number(ends[^1]));

    static int Minutes(string time) => time.Split(':') is var parts ? Number(parts[0]) * 60 + Number(parts[1]) : 0;
    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
