namespace Realm;

/// <summary>Three teams of three. The first with thirty kills wins, or the one that leads after fifteen minutes.</summary>
sealed class GloryBattle : Match
{
    public const uint MapId = 300500010;
    const uint InConfirm = 1, InGame = 2, GameEnd = 3, OfPlayer = 1;
    /// <summary>Seconds within which a blow counts as an assist, and a further kill as one of a series.</summary>
    const double RecentSeconds = 10;
    static readonly int[] pointsOfRank = [30, 20, 10];

    /// <summary>What is counted for a fighter besides his <see cref="Contestant"/>.</summary>
    sealed class Fighter(Player player, Camp camp)
    {
        public Player Player => player;
        public Camp Camp => camp;
        public bool HasConfirmed { get; set; }
        public int Assists { get; set; }
        public int Series { get; set; }
        public double KilledLastAt { get; set; } = double.NegativeInfinity;
        /// <summary>When each opponent has last hurt this fighter.</summary>
        public Dictionary<Fighter, double> HurtBy { get; } = [];
    }

    readonly List<Fighter> fighters;

    /// <summary>The camps are the factions 1 to 3, because clients have a mark for each of these.</summary>
    public GloryBattle(Server server, IReadOnlyList<IReadOnlyList<Player>> sides)
        : base(server, server.Maps[MapId]!, new Camp(1, 24, 18), new Camp(2, 10, 27), new Camp(3, 38, 27))
    {
        (TimeLimit, WinningScore) = (GloryRules.Seconds, 30);
        fighters = [.. sides.Zip(Camps).SelectMany(side => side.First.Select(player => new Fighter(player, side.Second)))];
    }

    public void NoteConfirmation(Player player)
    {
        var fighter = FighterOf(player)!;
        fighter.HasConfirmed = true;
        fighters.ForEach(other => other.Player.Send(Update(fighter)));
    }

    public void Begin()
    {
        foreach (var fighter in fighters)
        {
            Enter(fighter.Player, fighter.Camp);
            if (fighter.Player.Resident is null) fighter.Player.Finish(Deed.Activity, GloryRules.Activity);
        }
        TellAll(Whole);
    }

    /// <summary>The client counts the time of the battle from its start by the world's clock, but the battle stood still while the machine slept. So a
    /// later start is told.</summary>
    [OnWake]
    public static void CorrectClock(Player player)
    {
        if (player.Instance is GloryBattle { Ending: null } battle) player.Send(battle.Whole());
    }

    public FrameWriter Whole() => new FrameWriter(eG2CType.C2G_GSNotifyBattlefieldGameStart)
        .U32(SceneId).U32(MapId).U32(Server.UnixTime - (uint)SecondsPlayed)
        .U32(Ending is not null ? GameEnd : HasStarted ? InGame : InConfirm).U32(BestOf(fighters))
        .All(Camps, (w, camp) => w.I32(camp.Score).I32(RankOf(camp)).U32(BestOf(fighters.Where(one => one.Camp == camp))))
        .All(fighters, (w, fighter) => Write(w, fighter));

    protected override void OnWound(Player attacker, Player victim, int damage) =>
        FighterOf(victim)!.HurtBy[FighterOf(attacker)!] = Server.Timers.Now;

    protected override void OnScore(Camp camp) =>
        TellAll(() => new FrameWriter(eG2CType.C2G_GSNotifyBattlefieldScore).I32(Camps.ToList().IndexOf(camp)).I32(camp.Score));

    protected override void OnKill(Kill kill)
    {
        if (FighterOf(kill.Victim) is not { } victim || FighterOf(kill.Victor) is not { } killer)
        {
            base.OnKill(kill);
            return;
        }
        double now = Server.Timers.Now;
        (killer.Series, killer.KilledLastAt) = (now - killer.KilledLastAt <= RecentSeconds ? killer.Series + 1 : 1, now);
        List<Fighter> helpers = [.. from hurt in victim.HurtBy where hurt.Key != killer && now - hurt.Value <= RecentSeconds select hurt.Key];
        helpers.ForEach(helper => helper.Assists++);
        victim.HurtBy.Clear();
        // The notice is sent before the kill is counted, as that may end the battle.
        TellAll(() => new FrameWriter(eG2CType.C2G_GSNotifyBattlefieldKillInfo)
            .U32(OfPlayer).U32(killer.Player.Role.Id).U32(OfPlayer).U32(victim.Player.Role.Id).Bool(Camps.All(camp => camp.Score == 0))
            .I32(TallyOf(killer).Streak + 1).I32(killer.Series).I32(TallyOf(victim).Streak).I32(victim.Series));
        victim.Series = 0;
        base.OnKill(kill);
        foreach (var changed in helpers.Append(killer).Append(victim)) TellAll(() => Update(changed));
    }

    protected override void OnReturned(Player player) => player.Send(Whole());

    /// <summary>A player who has left before the end, and can come back no more, gets no award.</summary>
    protected override void OnFinished(Ending ending)
    {
        base.OnFinished(ending);
        foreach (var player in Participants)
        {
            int rank = RankOf(FighterOf(player)!.Camp);
            var bonus = Server.Row<GlorySetting>(GloryRules.BeforeBonusRows + rank)!.Value;
            player.Grant(Money.Of((eGoldType)bonus[0], bonus[1]), Money.Of(eGoldType.uELO, pointsOfRank[rank - 1]));
            player.Counters.Add(GloryField.Battles);
            if (rank == 1)
            {
                player.Counters.Add(GloryField.Victories);
                player.Counters.Add(GloryField.FirstPlaces);
            }
            player.Finish(Deed.Match, (int)MapId);
            GloryField.TellRecord(player);
        }
        TellAll(Whole);
    }

    Fighter? FighterOf(IFighter? one) => fighters.Find(fighter => fighter.Player.Role == (one as Player)?.Role);
    Contestant TallyOf(Fighter fighter) => ContestantOf(fighter.Player) ?? new(fighter.Player.Role, fighter.Camp);

    /// <summary>The team's rank. Teams with equal scores share the lower rank, so that only one team is ever the first.</summary>
    int RankOf(Camp camp) => camp == Winner ? 1 : Camps.Count(other => other == Winner || other.Score >= camp.Score);

    float RatingOf(Fighter fighter) => (TallyOf(fighter).Kills + fighter.Assists) / (float)Math.Max(TallyOf(fighter).Deaths, 1);

    /// <summary>The role id of the best of these fighters; 0 if none of them has had a part in a kill.</summary>
    uint BestOf(IEnumerable<Fighter> some) => some.Where(one => RatingOf(one) > 0).MaxBy(RatingOf)?.Player.Role.Id ?? 0;

    FrameWriter Update(Fighter fighter) => Write(new FrameWriter(eG2CType.C2G_GSNotifyBattlefieldMenberData), fighter);

    FrameWriter Write(FrameWriter w, Fighter fighter)
    {
        var (role, tally) = (fighter.Player.Role, TallyOf(fighter));
        return w.U32(role.Id).Text(role.Name, Role.NameLength).I32((int)role.Career).U8(role.Sex)
            .U32(role.Looks.PortraitFrame).U32(role.Looks.Portrait)
            .I32(tally.Kills).I32(tally.Deaths).I32(tally.DamageDealt).I32(tally.DamageTaken).I32(fighter.Assists)
            .Bool(fighter.HasConfirmed).F32(RatingOf(fighter));
    }
}
