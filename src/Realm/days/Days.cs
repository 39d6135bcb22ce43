namespace Realm;

[Saved("days")]
sealed class WorldDays
{
    /// <summary>The day on which the world first ran.</summary>
    public DateOnly Opened { get; set; }
    public DateOnly Last { get; set; }
}

/// <summary>Notices a new day, for the world and for each role.</summary>
static class Days
{
    extension(Server server)
    {
        /// <summary>The day by the server's clock. If the clock is set back over midnight, the later day stays, since each return to the day before
        /// would bring the awards of a new day. A day that lies further ahead came from a wrong clock, and is forgotten.</summary>
        public DateOnly Today
        {
            get
            {
                var (today, last) = (DateOnly.FromDateTime(server.Clock), server.State<WorldDays>().Last);
                return last == today.AddDays(1) ? last : today;
            }
        }

        /// <summary>The number of days since the world first ran; 1 on the first day.</summary>
        public int DaysOpen => server.State<WorldDays>() is { Opened.DayNumber: > 0 and var opened }
            ? Math.Max(server.Today.DayNumber - opened + 1, 1) : 1;
    }

    public static void Update(Server server)
    {
        var days = server.State<WorldDays>();
        if (days.Last == server.Today) return;
        if (days.Opened == default || days.Opened > server.Today) days.Opened = server.Today;
        days.Last = server.Today;
        Events.NewDay(server);
        foreach (var player in server.Roles.Online.ToList())
        {
            // The client counts days by its own date, so it must know the new one before it is told of anything else.
            player.Send(LoginMessages.Ping(server.UnixTime));
            if (BeginDay(player)) player.Send(DayReport.Of(player));
        }
    }

    /// <summary>Called at the login, after the bag and the money are known, but before the features send their state.</summary>
    [OnEnter(Order = -1)]
    public static void CatchUp(Player player)
    {
        Update(player.Server);
        player.Role.Created = player.Server.Credible(player.Role.Created);
        BeginDay(player);
    }

    static bool BeginDay(Player player)
    {
        var state = player.Role.State<CounterState>();
        if (state.LastDay == player.Server.Today) return false;
        state.LastDay = player.Server.Today;
        player.Counters.RemoveExpired();
        Events.NewDay(player);
        return true;
    }
}
