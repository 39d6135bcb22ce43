using System.Globalization;

namespace Qinglan;

// The server's clock: the client keeps the last time that the server has sent, and its own time at that moment.
sealed partial class Global
{
    const uint Day = 86400;

    /// <summary>The last time that the server has sent, and this machine's own time at that moment, both in Unix seconds; 0 before the server has
    /// sent any.</summary>
    public static uint lastServerTime, lastGetServerTime;
    /// <summary>Day of the month at the last check for a new day; 0 before the first check.</summary>
    public static int serverDay;
    public static uint openServerDays;
    /// <summary>The most rebirths that any role's clone had when the day began. A player whose clone has fewer gains more experience, and one whose
    /// clone is far ahead gains less.</summary>
    public static ushort ServerLevel;
    public static uint _serverOpenTime, createRoleTime;
    public static DateTime dtServerOpen, createRoleDateTime;

    static DateTime LocalNow => Time.Utc.ToLocalTime();

    public static void SetServerTime(uint seconds)
    {
        lastServerTime = seconds;
        lastGetServerTime = ToUnixTimeStamp(LocalNow);
    }

    public static uint ToUnixTimeStamp(DateTime t) => unchecked((uint)((t.ToUniversalTime() - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerSecond));
    public static DateTime FromUnixTimeStamp(string seconds) => FromUnix(long.Parse(seconds, CultureInfo.InvariantCulture));
    public static DateTime GetCreatTime(uint t) => FromUnix((int)t);

    public static uint getServetTime() => unchecked(ToUnixTimeStamp(LocalNow) + lastServerTime - lastGetServerTime);
    public static DateTime getServetDatime() => FromUnix(getServetTime());

    /// <summary>The server's day, by its own count. The date of this machine may be another one, for example in another time zone.</summary>
    public static DateTime Today =>
        openServerDays == 0 || dtServerOpen == default ? getServetDatime().Date : dtServerOpen.ToUniversalTime().Date.AddDays(openServerDays - 1);

    public static int DatetimeToSecond() => (int)getServetDatime().TimeOfDay.TotalSeconds;

    /// <summary>Raises the event of a new day, but only at the first check after the start.</summary>
    public static void resetServerDay()
    {
        int today = getServetDatime().Day;
        if (today == serverDay) return;
        if (serverDay == 0) EDispatcher.GetInstance().OnEventNewDayCome();
        serverDay = today;
    }

    /// <summary>When the server opened, as the number YYYYMMDD.</summary>
    public static uint ServerOpenTime
    {
        get => _serverOpenTime;
        set
        {
            _serverOpenTime = value;
            dtServerOpen = DateTime.TryParseExact($"{value:00000000}", "yyyyMMdd", CultureInfo.InvariantCulture,
                DateTimeStyles.AssumeUniversal, out var day) ? day : default;
        }
    }

    /// <summary>Whole days since the server opened, by the clock of this machine.</summary>
    public static int ServerDay() => (int)(LocalNow - dtServerOpen).TotalDays;

    public static uint CreateRoleTime
    {
        get => createRoleTime;
        set
        {
            createRoleTime = value;
            createRoleDateTime = FromUnix(value);
        }
    }

    public static DateTime CreateRoleDateTime => createRoleDateTime;
    public static uint CreateRoleTime_Day => unchecked(getServetTime() - CreateRoleTime) / Day;

    public static bool SameMonthCreateRole
    {
        get
        {
            var now = getServetDatime();
            return (now.Year, now.Month) == (createRoleDateTime.Year, createRoleDateTime.Month);
        }
    }

    /// <summary>For scripts: tells what a difference between the player's level and the server's would mean for his experience. False if there is
    /// nothing to tell. The server itself compares the rebirths of his clone, not his level.</summary>
    public static bool GetServerLevelDes(out string text)
    {
        text = "";
        const int first = 20, daysBeforeBonus = 4;
        if (!CharacterPlayer.sPlayerMe.Exists) return false;
        int level = CharacterPlayer.character_property.getLevel(), ahead = level - ServerLevel;
        if (level <= first || ServerLevel <= first || ahead == 0 || (ahead < 0 && ServerDay() < daysBeforeBonus)) return false;
        text = ahead < 0 ? $"加成{5 * -ahead}%" : $"衰减{ahead switch { <= 2 => 50, <= 4 => 20, _ => 10 }}%";
        return true;
    }

    static DateTime FromUnix(long seconds) => DateTime.UnixEpoch.AddSeconds(seconds).ToLocalTime();
}
