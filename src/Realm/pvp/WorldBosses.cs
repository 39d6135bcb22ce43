namespace Realm;

/// <summary>A world boss. The row's ID is that of the boss's event.</summary>
[Table("WorldBoss")]
sealed record WorldBossRow(int Id, uint MonsterDataId, GridCell MonsterSpawnPos, int PatrolRadius = 0, uint SkillId0 = 0,
    [Column("SkillID#")] uint[] Specials = null!, int SkillCd1 = 0)
{
    public SpawnRow Spawn => new(MonsterDataId, MonsterSpawnPos, PatrolRadius: PatrolRadius, Skill: SkillId0, Specials: Specials, SpecialRest: SkillCd1);
}

/// <summary>Today's fight against one world boss. It is kept apart from the lair, which closes whenever the last player has left.</summary>
sealed class BossFight
{
    public DateOnly Day { get; set; }
    public bool IsSlain { get; set; }
    /// <summary>True once everybody who has fought was given his award.</summary>
    public bool IsPaid { get; set; }
    /// <summary>The damage dealt by each role, and the buffs that each role has bought.</summary>
    public Dictionary<uint, int> Damage { get; } = [];
    public Dictionary<uint, int> Buffs { get; } = [];

    /// <summary>Returns the roles by their damage, the highest first.</summary>
    public List<(Role Role, int Damage)> Ranking(Server server) =>
    [
        .. from dealt in Damage
           let role = server.Roles.Find(dealt.Key)
           where role is not null
           orderby dealt.Value descending
           select (role, dealt.Value),
    ];
}

[Saved("world bosses")]
sealed class BossFights
{
    public Dictionary<int, BossFight> ByEvent { get; } = [];

    public static BossFight Today(Server server, int id)
    {
        var fights = server.State<BossFights>().ByEvent;
        var last = fights.GetValueOrDefault(id);
        if (last?.Day == server.Today) return last;
        // If the server was down, or the machine asleep, from one day's event until the next, the earlier fight is ended and paid only now.
        if (last is not null) WorldBosses.End(server, id);
        return fights[id] = new() { Day = server.Today };
    }
}

/// <summary>The ways to a world boss, and the buffs that players buy against it.</summary>
static class WorldBosses
{
    const int MostBuffs = 10;
    public static readonly Goods[] ForLastBlow = [Money.Of(eGoldType.rongyu, 50), Money.Of(eGoldType.shuijing, 20)];
    /// <summary>The honour for each place in the ranking of damage. All later places get the last value.</summary>
    static readonly int[] honour = [300, 220, 160, 120, 100, 80];
    const Result NotThere = (Result)(-99993210), Slain = (Result)(-99993211), BuffsFull = (Result)(-99993212);

    [Performs(PvpActions.AskWhetherSlain)]
    public static Result TellWhetherSlain(Player player, uint kind, uint second)
    {
        if (RowOf(player.Server, kind) is not { } row) return Result.Invalid;
        player.Send(ScriptMessages.Of(ScriptType.TellBossSlain, kind, IsSlain(player.Server, row.Id) ? 1u : 0));
        return Result.Answered;
    }

    /// <summary>True if the boss of this event was killed today. False for an event without a boss.</summary>
    public static bool IsSlain(Server server, int id) =>
        server.State<BossFights>().ByEvent.GetValueOrDefault(id) is { IsSlain: true } fight && fight.Day == server.Today;

    [Performs(PvpActions.GoToBoss)]
    public static Result GoTo(Player player, uint kind, uint second) => RowOf(player.Server, kind) is { } row ? Join(player, row) : Result.Invalid;

    public static Result Join(Player player, WorldBossRow row)
    {
        var server = player.Server;
        if (!server.Calendar.Runs(row.Id) || server.Maps[server.Row<EventRow>(row.Id)!.Map] is not { } map) return NotThere;
        // Players need the level of the map. The boss's page shows the boss's own level, which is higher.
        if (player.Level < map.Level) return SceneRequests.TellTooYoung(player, map);
        if (player.Hindrance is { } hindrance) return hindrance;
        if (BossFights.Today(server, row.Id).IsSlain) return Slain;
        var lair = server.Instances.OwnedBy<BossLair>((uint)row.Id) ?? new(server, map, row) { Owner = (uint)row.Id };
        return lair.Enter(player) ? Result.Answered : NotThere;
    }

    /// <summary>Ends the fight of an event that is over. Everybody who has fought is paid, even if the server was down when the event
    /// ended.</summary>
    public static void End(Server server, int id)
    {
        if (server.Instances.OwnedBy<BossLair>((uint)id) is { Ending: null } lair) lair.Finish(Ending.TimeUp);
        else if (server.State<BossFights>().ByEvent.GetValueOrDefault(id) is { IsSlain: false, IsPaid: false } fight
            && server.Row<WorldBossRow>(id) is { } row) Pay(server, row, fight, null, []);
    }

    /// <summary>Pays each fighter by his place in the ranking. Players who have left get their award by mail.</summary>
    /// <param name="last">The role that dealt the last blow; null if the boss lives.</param>
    public static void Pay(Server server, WorldBossRow row, BossFight fight, Role? last, IReadOnlyList<Player> present)
    {
        fight.IsPaid = true;
        string name = server.Row<EventRow>(row.Id)!.Name, title = fight.IsSlain ? $"{name}已被击败" : $"{name}已经离去";
        foreach (var (place, (role, _)) in fight.Ranking(server).Index())
        {
            Goods[] goods = [.. AwardOf(server, row, place), .. role == last ? ForLastBlow : []];
            if (present.FirstOrDefault(player => player.Role == role) is { } player) player.Grant(goods);
            else if (role.Id < ResidentSeeds.FirstId) server.SendMail(role, title, $"你的伤害排在第{place + 1}名，这是你应得的一份。", goods);
        }
    }

    public static Goods[] AwardOf(Server server, WorldBossRow row, int place) => place < 0 ? []
        : [Money.Of(eGoldType.rongyu, honour[Math.Min(place, honour.Length - 1)]),
            Money.Gold(honour[Math.Min(place, honour.Length - 1)] * Spots.At(server, row.MonsterDataId, 0, 0).Level * 2)];

    [Answers(eC2GType.C2G_AskUseItemInWorldBoss)]
    public static Result BuyBuff(Player player, ref FrameReader r)
    {
        int setting = r.I32() switch { 1 => WorldBossRules.HonourBuffSetting, 2 => WorldBossRules.DiamondBuffSetting, _ => 0 };
        if (setting == 0 || player.Instance is not BossLair { Ending: null } lair) return Result.Invalid;
        int count = lair.Fight.Buffs.GetValueOrDefault(player.Role.Id);
        if (count >= MostBuffs) return BuffsFull;
        if (player.Pay(PriceIn(player.Server, setting)) is { Refused: true } refusal) return refusal;
        lair.Fight.Buffs[player.Role.Id] = count + 1;
        lair.TellBuffs(player);
        return Result.Answered;
    }

    /// <summary>Reads a price from a setting that holds a currency and an amount.</summary>
    public static Goods PriceIn(Server server, int setting) =>
        Money.Of((eGoldType)server.Tables.Setting(setting, 0, 0), (int)server.Tables.Setting(setting, 0, 1));

    static WorldBossRow? RowOf(Server server, uint kind) => server.Rows<WorldBossRow>().FirstOrDefault(row => row.MonsterDataId == kind);
}
