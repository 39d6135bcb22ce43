namespace Qinglan;

// Dates and durations as players read them.
sealed partial class Global
{
    /// <summary>Month and day of a moment, in local time.</summary>
    public static string GetDataTime(int unixSeconds)
    {
        var day = FromUnix(unixSeconds);
        return $"{day.Month}月{day.Day}日";
    }

    public static string ToNearSaturday(uint t) => $"{GetCreatTime(t):yyyy'/'MM'/'dd}";

    public static string GetCurrentTime() => $"{LocalNow:M-d H:mm}";

    /// <summary>A duration in a colour. The hours are shown if the flag is 1, else they are left out.</summary>
    public static string ShowTime(int seconds, int flag, string colour) =>
        seconds < 1 ? "" : $"[{colour}]{(flag == 1 ? $"{seconds / 3600:00}:" : "")}{seconds % 3600 / 60:00}:{seconds % 60:00}[-]";

    public static string TimeFormat(int seconds, int showHour) => ShowTime(seconds, showHour, "ff0000");

    public static void FormatTimeSec(uint seconds, out uint minutes, out uint rest) => (minutes, rest) = Math.DivRem(seconds, 60);

    public static string tNow() => $"{LocalNow.Second}.{LocalNow.Millisecond}";
    public static void DebugTime(int index) => Log.Error($"{index}time{LocalNow.Millisecond}");
}
