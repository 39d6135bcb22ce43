namespace Realm;

/// <summary>The events of the day. While one runs, its boss stands in its map, or its map gives twice the experience.</summary>
sealed class Calendar(Server server)
{
    /// <summary>By event id. The boss is null until a player has entered its map.</summary>
    readonly Dictionary<int, Monster?> running = [];

    IReadOnlyDictionary<int, EventRow> Events => server.Tables.Rows<EventRow>();

    /// <summary>Begins and ends what is due by the world's clock.</summary>
    public void Update()
    {
        foreach (var (id, row) in Events)
        {
            bool due = Schedule.Covers(row.Schedule, server.Clock);
            if (due && running.TryAdd(id, null)) server.Announce(Beginning(row), ChatChannel.AnnouncementAndSystem);
            if (due) running[id] ??= Summon(id, row);
            else if (running.Remove(id, out var boss))
            {
                if (boss is not null) server.Instances.Of(row.Map)?.Remove(boss);
                server.Announce($"「{row.Name}」已经结束。");
            }
        }
    }

    [OnEnter]
    public static void TellWhatRuns(Player player)
    {
        var calendar = player.Server.Calendar;
        foreach (int id in calendar.running.Keys) player.Send(ChatMessages.System(calendar.Beginning(calendar.Events[id])));
    }

    [OnKill]
    public static void Reward(Kill kill)
    {
        if (kill is not { Victim: Monster monster, Victor: { } victor }) return;
        var calendar = kill.Server.Calendar;
        foreach (var (id, boss) in calendar.running)
        {
            var row = calendar.Events[id];
            if (boss == monster) kill.Server.Announce($"{victor.Role.Name}击败了{row.Name}！", ChatChannel.AnnouncementAndSystem);
            else if (row.DoublesExperience && row.Map == kill.Instance.Map.Id) victor.GainExperience(monster.Spot.Exp);
        }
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
