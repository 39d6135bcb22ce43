namespace Qinglan;

// Days and hours of the server's week, which runs from Sunday to Saturday unless told otherwise.
sealed partial class Global
{
    const int DaysOfWeek = 7;

    /// <summary>The moment of an hour and minute on a day of this week, in Unix seconds.</summary>
    public static uint TimeToUnixTime(DayOfWeek week, int hour, int minute) =>
        ToUnixTimeStamp(OfThisWeek(week).Date + new TimeSpan(hour, minute, 0));

    public static bool CheckBeforeWeekTime(DayOfWeek week, int hour, int minute) => ToDayTime(week, hour, minute) > 0;

    /// <summary>Seconds until an hour and minute on a day of this week; negative when that moment is past.</summary>
    public static int ToDayTime(DayOfWeek week, int hour, int minute) =>
        unchecked((int)(TimeToUnixTime(week, hour, minute) - ToUnixTimeStamp(getServetDatime())));

    public static bool IsNowDay(DayOfWeek week) => ToDayTime(week, 0, 0) <= 0 && ToDayTime(week + 1, 0, 0) >= 0;

    public static uint GetTimeStamp(int hour, int minute) =>
        ToUnixTimeStamp(getServetDatime().Date + new TimeSpan(hour, minute, 0));

    public static string GetThisWeekTime(DayOfWeek week) => DateText(OfThisWeek(week));

    /// <summary>The date of a day from Monday to Saturday, in a week that ends with Sunday.</summary>
    public static string GetThisWeekTimeSunday(DayOfWeek week) =>
        DateText(OfThisWeek(week).AddDays(getServetDatime().DayOfWeek == DayOfWeek.Sunday ? -DaysOfWeek : 0));

    /// <summary>The date on which a day of the week comes next, which may be today.</summary>
    public static string GetNextWeekTime(DayOfWeek week) =>
        DateText(OfThisWeek(week).AddDays(week < getServetDatime().DayOfWeek ? DaysOfWeek : 0));

    /// <summary>Date and starting hour of a weekly event. The event of today counts until it is over, then the one of next week.</summary>
    public static string GetNextWeekTime(DayOfWeek week, TimeSpan begin, TimeSpan end) => $"{DateText(NextEnd(week, end))}{begin:hh\\:mm}";

    /// <summary>The state of the city war as a text: how long players can still sign up, how long they must still wait, or that the war is
    /// on.</summary>
    public static string ToNearSaturday()
    {
        var now = getServetDatime();
        if (IsBetween(GuildWarRules.SiegeDay, GuildWarRules.SiegeBegins, GuildWarRules.SiegeEnds)) return "城战进行中！";
        if (IsBetween(GuildWarRules.SiegeDay, GuildWarRules.SiegePreparation, GuildWarRules.SiegeBegins))
            return $"准备时间还有{MinutesTo(GuildWarRules.SiegeBegins)}";
        if (IsBetween(GuildWarRules.SiegeDay, GuildWarRules.SiegeBidsClose, GuildWarRules.SiegePreparation))
            return $"报名已截止，距准备时间{MinutesTo(GuildWarRules.SiegePreparation)}";
        var left = NextEnd(GuildWarRules.SiegeDay, GuildWarRules.SiegeBidsClose) - now;
        return $"城战报名截止{left.Days}天{left.Hours}时{left.Minutes}分{left.Seconds}秒";

        string MinutesTo(TimeSpan hour) => $"{(int)(hour - now.TimeOfDay).TotalMinutes}分{(hour - now.TimeOfDay).Seconds}秒";
    }

    /// <summary>True on this day of the week, from the first hour on and until just before the second.</summary>
    public static bool IsBetween(DayOfWeek week, TimeSpan begin, TimeSpan end) =>
        getServetDatime() is var now && now.DayOfWeek == week && now.TimeOfDay >= begin && now.TimeOfDay < end;

    static DateTime NextEnd(DayOfWeek week, TimeSpan end)
    {
        var next = OfThisWeek(week).Date + end;
        return next > getServetDatime() ? next : next.AddDays(DaysOfWeek);
    }

    static DateTime OfThisWeek(DayOfWeek week)
    {
        var now = getServetDatime();
        return now.AddDays(week - now.DayOfWeek);
    }

    static string DateText(DateTime day) => GetDataTime(unchecked((int)ToUnixTimeStamp(day)));
}
