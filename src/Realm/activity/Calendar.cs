namespace Realm;

/// <summary>The events of the day. While one runs, its boss can be fought, or its map gives twice the experience.</summary>
sealed class Calendar(Server server)
{
    /// <summary>The events that run, with the day on which each has begun.</summary>
    readonly Dictionary<int, DateOnly> running = [];

    IReadOnlyDictionary<int, EventRow> Events => server.Tables.Rows<EventRow>();

    /// <summary>Whether the event runs today. For a moment after the machine has slept, one of an earlier day may not have ended yet.</summary>
    public bool Runs(int id) => running.TryGetValue(id, out var day) && day == server.Today;

    /// <summary>Begins and ends the events that are due by the world's clock.</summary>
    public void Update()
    {
        foreach (var (id, row) in Events)
        {
            bool due = Schedule.Covers(row.Schedule, server.Clock);
            // If the machine has slept from one day's event until the next, the earlier one ends only now.
            bool isOver = !due || running.TryGetValue(id, out var day) && day != server.Today;
            if (isOver) WorldBosses.End(server, id);
            if (isOver && running.Remove(id))
            {
                server.Announce($"活动“{row.Name}”已经结束。");
                TellAll(eG2CType.GSNotifyActivityClose, id);
            }
            if (due && running.TryAdd(id, server.Today))
            {
                server.Announce(Beginning(row), ChatChannel.AnnouncementAndSystem);
                TellAll(eG2CType.GSNotifyWorldBossOpen, id);
            }
        }
    }

    [OnEnter]
    public static void TellWhatRuns(Player player)
    {
        var calendar = player.Server.Calendar;
        foreach (int id in calendar.running.Keys)
        {
            if (WorldBosses.IsSlain(player.Server, id))
            {
                player.Send(State(eG2CType.GSNotifyActivityClose, id));
                continue;
            }
            player.Send(ChatMessages.System(calendar.Beginning(calendar.Events[id])));
            player.Send(State(eG2CType.GSNotifyWorldBossOpen, id));
        }
    }

    [Performs(ActivityActions.OpenCalendar)]
    public static Result OpenWindow(Player player, uint first, uint second)
    {
        player.Send(ScriptMessages.Of(ScriptType.OpenCalendar));
        return Result.Answered;
    }

    /// <summary>Takes the player to the event's map, or to its boss.</summary>
    [Answers(eC2GType.C2G_AskJoinActivity)]
    public static Result Join(Player player, ref FrameReader r)
    {
        var (server, id) = (player.Server, r.I32());
        if (!server.Calendar.Runs(id)) return Result.NotOpen;
        if (server.Row<WorldBossRow>(id) is { } boss) return WorldBosses.Join(player, boss);
        uint map = server.Calendar.Events[id].Map;
        if (player.Hindrance is { } hindrance) return hindrance;
        if (server.Maps.EntranceOf(map) is not { } place) return Result.NotAllowed;
        if (server.Maps[map] is { } target && player.Level < target.Level) return SceneRequests.TellTooYoung(player, target);
        return player.Travel(place);
    }

    /// <summary>Tells all clients that an event's boss has fallen, so that nobody can join it any more.</summary>
    public void TellEnd(int id) => TellAll(eG2CType.GSNotifyActivityClose, id);

    /// <summary>Whether a running event doubles the experience on this map.</summary>
    public bool DoublesExperience(uint map) => running.Keys.Any(id => Events[id] is { DoublesExperience: true } row && row.Map == map);

    /// <summary>The message names the event and its run. An event runs only once at a time, so its id serves for both.</summary>
    static FrameWriter State(eG2CType type, int id) => new FrameWriter(type).I32(id).I32(id);

    void TellAll(eG2CType type, int id)
    {
        foreach (var player in server.Players.Values) player.Send(State(type, id));
    }

    string Beginning(EventRow row) =>
        $"活动“{row.Name}”正在{server.Row<MapRow>(row.Map)?.MapName}进行，奖励：{row.Reward}。";
}

[Table("Huodong")]
sealed record EventRow(int Id, [Column("huodong_name")] string Name, [Column("huodong_time")] string Schedule, uint Map,
    [Column("huodong_jiangli")] string Reward = "", [Column("double")] bool DoublesExperience = false);
