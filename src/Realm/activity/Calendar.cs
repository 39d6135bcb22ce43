namespace Realm;

/// <summary>The events of the day. While one runs, its boss stands in its map, or its map gives twice the experience.</summary>
sealed class Calendar(Server server)
{
    const int BossActivity = 61, Aside = 6;
    /// <summary>A boss counts for everyone so near when it falls, whoever strikes last.</summary>
    const int SharedWithin = 20;
    const uint WindowMessage = 3701;

    /// <summary>By event id. The boss is null until a player has entered its map.</summary>
    readonly Dictionary<int, Monster?> running = [];

    IReadOnlyDictionary<int, EventRow> Events => server.Tables.Rows<EventRow>();

    /// <summary>Begins and ends what is due by the world's clock.</summary>
    public void Update()
    {
        foreach (var (id, row) in Events)
        {
            bool due = Schedule.Covers(row.Schedule, server.Clock);
            if (due && running.TryAdd(id, null))
            {
                server.Announce(Beginning(row), ChatChannel.AnnouncementAndSystem);
                TellAll(eG2CType.GSNotifyWorldBossOpen, id);
            }
            if (due) running[id] ??= Summon(id, row);
            else if (running.Remove(id, out var boss))
            {
                if (boss is not null) server.Instances.Of(row.Map)?.Remove(boss);
                server.Announce($"「{row.Name}」已经结束。");
                TellAll(eG2CType.GSNotifyActivityClose, id);
            }
        }
    }

    [OnEnter]
    public static void TellWhatRuns(Player player)
    {
        var calendar = player.Server.Calendar;
        foreach (int id in calendar.running.Keys)
        {
            player.Send(ChatMessages.System(calendar.Beginning(calendar.Events[id])));
            player.Send(State(eG2CType.GSNotifyWorldBossOpen, id));
        }
    }

    [Performs(37000003)]
    public static Result OpenWindow(Player player, uint first, uint second)
    {
        player.Send(ScriptMessages.Of(WindowMessage));
        return Result.Answered;
    }

    /// <summary>Takes him to the event's map, near its boss if it has one.</summary>
    [Answers(eC2GType.C2G_AskJoinActivity)]
    public static Result Join(Player player, ref FrameReader r)
    {
        var (server, id) = (player.Server, r.I32());
        if (!server.Calendar.running.ContainsKey(id)) return Result.NotOpen;
        uint map = server.Calendar.Events[id].Map;
        if (server.Maps.EntranceOf(map) is not { } place || !player.Alive || player.Instance is PrivateInstance) return Result.NotAllowed;
        if (player.Level < server.Maps[map]!.Level) return Result.LevelTooLow;
        var instance = server.Instances.Of(map) ?? server.Instances.Open(map);
        if (server.Row<WorldBossRow>(id)?.MonsterSpawnPos is { } lair
            && instance?.Terrain.Find(lair.X - Aside, lair.Z, Aside, instance.IsWalkable) is var (x, z)) place = place with { X = x, Z = z };
        return player.Travel(place, instance);
    }

    [OnKill]
    public static void Reward(Kill kill)
    {
        if (kill is not { Victim: Monster monster }) return;
        var calendar = kill.Server.Calendar;
        foreach (var (id, boss) in calendar.running)
        {
            var row = calendar.Events[id];
            if (boss == monster) RewardBoss(kill, monster, row);
            else if (row.DoublesExperience && row.Map == kill.Instance.Map.Id) kill.Victor?.GainExperience(monster.Spot.Exp);
        }
    }

    static void RewardBoss(Kill kill, Monster boss, EventRow row)
    {
        if (kill.Victor is { } victor) kill.Server.Announce($"{victor.Role.Name}击败了{row.Name}！", ChatChannel.AnnouncementAndSystem);
        foreach (var player in kill.Instance.Players.ToArray())
            if (player == kill.Victor || player.Resident is null && MapInstance.Distance(player, boss) <= SharedWithin)
                player.Finish(Deed.Activity, BossActivity);
    }

    /// <summary>An event runs only once at a time, so its id also names the run.</summary>
    static FrameWriter State(eG2CType type, int id) => new FrameWriter(type).I32(id).I32(id);

    void TellAll(eG2CType type, int id)
    {
        foreach (var player in server.Players.Values) player.Send(State(type, id));
    }

    Monster? Summon(int id, EventRow row)
    {
        if (server.Row<WorldBossRow>(id) is not { } place || server.Instances.Of(row.Map) is not { } instance) return null;
        var boss = new Monster(server, instance, Spots.Of(server, instance, place.Spawn) with { Back = double.PositiveInfinity });
        instance.Add(boss);
        return boss;
    }

    string Beginning(EventRow row) =>
        $"「{row.Name}」正在{server.Row<MapRow>(row.Map)?.MapName}进行，奖励：{row.Reward}。";
}

[Table("Huodong")]
sealed record EventRow([Column("huodong_name")] string Name, [Column("huodong_time")] string Schedule, uint Map,
    [Column("huodong_jiangli")] string Reward = "", [Column("double")] bool DoublesExperience = false);

/// <summary>The boss of the event with the same ID.</summary>
[Table("WorldBoss")]
sealed record WorldBossRow(uint MonsterDataId, GridCell MonsterSpawnPos, int PatrolRadius = 0, uint SkillId0 = 0,
    [Column("SkillID#")] uint[] Specials = null!, int SkillCd1 = 0)
{
    public SpawnRow Spawn => new(MonsterDataId, MonsterSpawnPos, PatrolRadius: PatrolRadius, Skill: SkillId0, Specials: Specials, SpecialRest: SkillCd1);
}
