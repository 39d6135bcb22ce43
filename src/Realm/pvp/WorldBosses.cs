namespace Realm;

/// <summary>The boss of the event with the same ID.</summary>
[Table("WorldBoss")]
sealed record WorldBossRow(int Id, uint MonsterDataId, GridCell MonsterSpawnPos, int PatrolRadius = 0, uint SkillId0 = 0,
    [Column("SkillID#")] uint[] Specials = null!, int SkillCd1 = 0)
{
    public SpawnRow Spawn => new(MonsterDataId, MonsterSpawnPos, PatrolRadius: PatrolRadius, Skill: SkillId0, Specials: Specials, SpecialRest: SkillCd1);
}

/// <summary>Today's fight against one boss. It outlasts the lair, which closes whenever the last player has left.</summary>
sealed class BossFight
{
    public DateOnly Day { get; set; }
    public bool IsSlain { get; set; }
    /// <summary>Both by role.</summary>
    public Dictionary<uint, int> Damage { get; } = [];
    public Dictionary<uint, int> Buffs { get; } = [];
}

[Saved("world bosses")]
sealed class BossFights
{
    public Dictionary<int, BossFight> ByEvent { get; } = [];

    public static BossFight Today(Server server, int id)
    {
        var fights = server.State<BossFights>().ByEvent;
        return fights.GetValueOrDefault(id) is { } fight && fight.Day == server.Today ? fight : fights[id] = new() { Day = server.Today };
    }
}

/// <summary>The ways to a boss, and the buffs against it.</summary>
static class WorldBosses
{
    const int MostBuffs = 10;
    const uint SlainMessage = 37;
    const Result NotThere = (Result)(-99993210), Slain = (Result)(-99993211), BuffsFull = (Result)(-99993212);

    [Performs(PvpActions.AskWhetherSlain)]
    public static Result TellWhetherSlain(Player player, uint kind, uint second)
    {
        if (RowOf(player.Server, kind) is not { } row) return Result.Invalid;
        bool slain = player.Server.State<BossFights>().ByEvent.GetValueOrDefault(row.Id) is { IsSlain: true } fight && fight.Day == player.Server.Today;
        player.Send(ScriptMessages.Of(SlainMessage, kind, slain ? 1u : 0));
        return Result.Answered;
    }

    [Performs(PvpActions.GoToBoss)]
    public static Result GoTo(Player player, uint kind, uint second) => RowOf(player.Server, kind) is { } row ? Join(player, row) : Result.Invalid;

    public static Result Join(Player player, WorldBossRow row)
    {
        var server = player.Server;
        if (!server.Calendar.Runs(row.Id) || server.Maps[server.Row<EventRow>(row.Id)!.Map] is not { } map) return NotThere;
        if (player.Level < map.Level) return Result.LevelTooLow;
        if (player.Hindrance is { } hindrance) return hindrance;
        if (BossFights.Today(server, row.Id).IsSlain) return Slain;
        var lair = server.Instances.OwnedBy<BossLair>((uint)row.Id) ?? new(server, map, row) { Owner = (uint)row.Id };
        return lair.Enter(player) ? Result.Answered : NotThere;
    }

    /// <summary>Its event is over.</summary>
    public static void End(Server server, int id) => server.Instances.OwnedBy<BossLair>((uint)id)?.Close();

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

    /// <summary>A setting that holds a currency and an amount.</summary>
    public static Goods PriceIn(Server server, int setting) =>
        Money.Of((eGoldType)server.Tables.Setting(setting, 0, 0), (int)server.Tables.Setting(setting, 0, 1));

    static WorldBossRow? RowOf(Server server, uint kind) => server.Rows<WorldBossRow>().FirstOrDefault(row => row.MonsterDataId == kind);
}
