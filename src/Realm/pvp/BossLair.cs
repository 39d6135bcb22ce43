namespace Realm;

/// <summary>The place where all players, and some residents, fight a world boss. Each fighter is paid by his place in the ranking of
/// damage.</summary>
sealed class BossLair(Server server, Map map, WorldBossRow row) : PrivateInstance(server, map)
{
    const int Activity = 61, Helpers = 4, Aside = 8, RanksShown = 5;
    /// <summary>A player gets loot from the boss only if his damage is at least the boss's health divided by this number.</summary>
    const int LeastShare = 100;

    readonly Dictionary<Role, double> fallenAt = [];
    Monster boss = null!;

    /// <summary>The fight with which the lair has opened, also if it goes on into another day.</summary>
    public BossFight Fight { get; } = BossFights.Today(server, row.Id);
    public Goods RevivalPrice => WorldBosses.PriceIn(Server, WorldBossRules.RevivePriceSetting);

    protected override bool BeginsFight => true;
    protected override bool ShowsClock => true;

    double ReviveSeconds => Server.Tables.Setting(WorldBossRules.ReviveSetting, without: 0);

    List<(Role Role, int Damage)> Ranking => Fight.Ranking(Server);

    public bool HasWaited(Player player) => Server.Timers.Now >= fallenAt.GetValueOrDefault(player.Role) + ReviveSeconds;

    /// <summary>The lair stands still while the server is stopping. The fight continues when the server starts again. Until then nobody may strike,
    /// as the players who were sent away cannot.</summary>
    public override bool IsStepped => !Server.IsClosed;

    /// <summary>Players arrive and revive beside the boss. It follows its attackers, so at its old place they would see no enemy.</summary>
    public override Place EntranceFor(Player player)
    {
        var (x, z) = Monsters.FirstOrDefault() is { } there ? (there.X, there.Z) : (row.MonsterSpawnPos.X, row.MonsterSpawnPos.Z);
        return PlaceBeside(x, z, -Aside, 0);
    }

    public override Blow Strengthen(IFighter by, Blow blow)
    {
        int buffs = by.Leader is Player player && !blow.Cures ? Fight.Buffs.GetValueOrDefault(player.Role.Id) : 0;
        return blow with { Damage = blow.Damage + (int)(blow.Damage * buffs * Server.Tables.Setting(WorldBossRules.BuffSetting, without: 0) / 1000) };
    }

    public override void NoteWound(Monster monster, int damage, IFighter by)
    {
        if (damage > 0 && by.Leader is Player player) Fight.Damage[player.Role.Id] = Fight.Damage.GetValueOrDefault(player.Role.Id) + damage;
    }

    public void TellBuffs(Player player) =>
        player.Send(new FrameWriter(eG2CType.GSNotifyWorldBossUseItemResult).U8((byte)Fight.Buffs.GetValueOrDefault(player.Role.Id)));

    /// <summary>The client counts down the seconds of the fight by itself, and so misses those in which the machine has slept.</summary>
    [OnWake]
    public static void CorrectClock(Player player)
    {
        if (player.Instance is BossLair { Ending: null } lair) lair.TellEnd(player);
    }

    void TellEnd(Player player) =>
        player.Send(HudMessages.EndsAt(Server.UnixTime + (uint)Schedule.SecondsLeft(Server.Row<EventRow>(row.Id)!.Schedule.TrimEnd(']'), Server.Clock)));

    protected override void OnStarted()
    {
        var spot = Spots.Of(Server, this, row.Spawn);
        boss = Spawn(spot with { Wounds = Math.Min(Fight.Damage.Values.Sum(), spot.Hp - 1), Recovers = false });
        After(1, () =>
        {
            foreach (var helper in Server.Residents.Pick(Helpers, spot.Level)) Enter(helper);
        });
        Every(1, () =>
        {
            if (Ending is null) TellDamage();
            return Ending is null;
        });
    }

    protected override void OnEntered(Player player)
    {
        player.Send(new FrameWriter(eG2CType.GSNotifyWorldBossTemplateID).U32(row.MonsterDataId).U8((byte)ReviveSeconds));
        player.Send(ScriptMessages.Of(ScriptType.TellLair, 1));
        TellBuffs(player);
        TellEnd(player);
    }

    protected override void OnLeft(Player player)
    {
        player.Send(HudMessages.EndsAt(0));
        player.Send(ScriptMessages.Of(ScriptType.TellLair, 0));
        player.Send(RankingEnds());
    }

    protected override void OnKill(Kill kill)
    {
        if (kill.Victim is Player fallen) fallenAt[fallen.Role] = Server.Timers.Now;
        if (kill.Victim != boss) return;
        Fight.IsSlain = true;
        Server.Calendar.TellEnd(row.Id);
        var fighters = Participants;
        Finish(Realm.Ending.Won);
        Reward((kill.By.Leader as Player)?.Role, fighters);
        foreach (var player in fighters.Where(one => DamageOf(one.Role) >= boss.Spot.Hp / LeastShare)) player.Grant(Drops.DrawFor(Server, boss));
    }

    protected override void OnFinished(Ending ending)
    {
        if (ending == Realm.Ending.TimeUp) Reward(null, Participants);
    }

    /// <param name="last">The role that dealt the last blow; null if the boss lives.</param>
    void Reward(Role? last, IReadOnlyList<Player> fighters)
    {
        if (last is not null) Server.Announce($"{last.Name}击败了{Server.Row<EventRow>(row.Id)!.Name}！", ChatChannel.AnnouncementAndSystem);
        WorldBosses.Pay(Server, row, Fight, last, Players);
        var ranking = Ranking;
        foreach (var player in fighters)
        {
            player.Finish(Deed.Activity, Activity);
            player.Send(RankingEnds());
            player.Send(ResultFor(player.Role, last, ranking));
        }
    }

    Goods[] AwardOf(int place) => WorldBosses.AwardOf(Server, row, place);

    FrameWriter ResultFor(Role own, Role? last, List<(Role Role, int Damage)> ranking)
    {
        var best = ranking.Take(RanksShown).Index().ToList();
        Goods[] ownAward = AwardOf(ranking.FindIndex(line => line.Role == own)), lastAward = last is null ? [] : WorldBosses.ForLastBlow;
        return new FrameWriter(eG2CType.GCNotyfyWorldBossAwardList).I32(DamageOf(own)).U8((byte)ownAward.Length)
            .U32(last?.Id ?? 0).Text(last?.Name ?? "", Role.NameLength).I32(DamageOf(last)).U8((byte)lastAward.Length).U8((byte)best.Count)
            .All(ownAward, Write).All(lastAward, Write)
            .All(best, (w, line) => WriteLine(w, line.Item).U8((byte)AwardOf(line.Index).Length).All(AwardOf(line.Index), Write));

        static void Write(FrameWriter w, Goods money) => w.U8((byte)money.Currency).I32(money.Count);
    }

    void TellDamage()
    {
        var best = Ranking.Take(RanksShown).ToList();
        foreach (var player in Players)
            player.Send(new FrameWriter(eG2CType.GSNotifyWorldBossDamageList).I32(DamageOf(player.Role)).I32(boss.Hp)
                .U8((byte)best.Count).All(best, (w, line) => WriteLine(w, line)));
        TellAll(() => new FrameWriter(eG2CType.s2c_464).U32(row.MonsterDataId)
            .U8((byte)best.Count).All(best, (w, line) => w.Text(line.Role.Name, Role.NameLength).I32(line.Damage)));
    }

    int DamageOf(Role? role) => Fight.Damage.GetValueOrDefault(role?.Id ?? 0);

    FrameWriter RankingEnds() => new FrameWriter(eG2CType.s2c_466).U32(row.MonsterDataId).Bool(false);

    static FrameWriter WriteLine(FrameWriter w, (Role Role, int Damage) line) =>
        w.U32(line.Role.Id).Text(line.Role.Name, Role.NameLength).I32(line.Damage);
}
