namespace Realm;

/// <summary>Counts the seconds for which a player is online each day.</summary>
sealed class OnlineTime(Player player)
{
    /// <summary>By how many seconds the client's clock may be ahead of the realm's.</summary>
    const int Leeway = 3;
    const double SecondsBetweenSaves = 60;

    static readonly Counter saved = Counter.Daily("welfare.seconds");

    /// <summary>The Unix time up to which the player's seconds are in the saved counter. In autumn, the local time can go back by an hour.</summary>
    long since = player.Server.UnixTime;

    int Unsaved => (int)Math.Clamp(player.Server.UnixTime - since, 0, (long)player.Server.Clock.TimeOfDay.TotalSeconds);

    public static int SecondsToday(Player player) => player.Counters[saved] + player.Transient<OnlineTime>().Unsaved;

    public static bool HasReached(Player player, int minutes) => SecondsToday(player) + Leeway >= minutes * 60;

    [OnEnter]
    public static void Begin(Player player)
    {
        if (player.Resident is null) player.Every(SecondsBetweenSaves, player.Transient<OnlineTime>().Save);
    }

    [OnLeave]
    public static void End(Player player)
    {
        if (player.Resident is null) player.Transient<OnlineTime>().Save();
    }

    void Save()
    {
        player.Counters.Add(saved, Unsaved);
        since = player.Server.UnixTime;
    }
}
