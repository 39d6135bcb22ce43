namespace Realm;

/// <summary>
/// Two minutes between two sides, in which the fallen stay down. If both still stand at the end, the teams are judged by
/// their kills and then by their damage, the racers by their damage.
/// </summary>
sealed class Bout : Match
{
    public const uint MapId = TournamentRules.BoutMap;
    const uint AwardOfVictory = 5000102, AwardOfDefeat = 2100003;

    readonly Tournament tournament;
    readonly TournamentMode mode;
    readonly IReadOnlyList<IReadOnlyList<Player>> sides;

    public Bout(Server server, Tournament tournament, TournamentMode mode, IReadOnlyList<IReadOnlyList<Player>> sides)
        : base(server, server.Maps[MapId]!, new Camp(11, 19, 24), new Camp(12, 29, 24))
    {
        (this.tournament, this.mode, this.sides) = (tournament, mode, sides);
        (TimeLimit, ReviveSeconds, SecondsAfterResult) = (TournamentRules.BoutSeconds, double.PositiveInfinity, 15);
    }

    public void Begin()
    {
        foreach (var (side, camp) in sides.Zip(Camps))
            foreach (var player in side)
            {
                player.RestoreFully();
                Enter(player, camp);
                player.Send(RoleMessages.Vitals(player));
            }
        TellStanding();
    }

    protected override void OnWound(Player attacker, Player victim, int damage)
    {
        if (mode == TournamentMode.Race) TellStanding();
    }

    protected override void OnKill(Kill kill)
    {
        TellStanding();
        base.OnKill(kill);
    }

    /// <summary>Without him it may end at once, and then only those who are still in the world are counted.</summary>
    protected override void OnLeft(Player player)
    {
        if (Ending is null && player is { Resident: null, IsOnline: false }) tournament.Record(player, won: false);
        base.OnLeft(player);
        TellStanding();
    }

    /// <summary>Whoever has left has lost. That is recorded already if it was by a log-out.</summary>
    protected override void OnFinished(Ending ending)
    {
        base.OnFinished(ending);
        var winner = Winner ?? Camps.MaxBy(camp => Contestants.Where(one => one.Camp == camp).Sum(one => one.DamageDealt))!;
        foreach (var player in sides.SelectMany(side => side).Where(one => one is { Resident: null, IsOnline: true }))
        {
            bool present = player.Instance == this, won = present && ContestantOf(player)!.Camp == winner;
            tournament.Record(player, won);
            if (present) player.Send(mode == TournamentMode.Teams ? TeamResult(player, winner) : PayRacer(player, won));
        }
    }

    /// <summary>Clients know their own side by their team, and take any other number for the enemy.</summary>
    uint NumberOf(Camp camp, Player toldTo) => ContestantOf(toldTo)!.Camp == camp ? toldTo.Team?.Id ?? 0 : int.MaxValue;

    void TellStanding()
    {
        if (Ending is not null) return;
        foreach (var player in Players)
            foreach (var (side, camp) in sides.Zip(Camps))
                player.Send(mode == TournamentMode.Teams
                    ? new FrameWriter(eG2CType.s2c_478_notifyWudaohuiRemainNum).U32(NumberOf(camp, player))
                        .U8((byte)side.Count(one => one.Alive && one.Instance == this))
                    : new FrameWriter(eG2CType.s2c_479_notifyFingerGanghoodDmg).U32(side[0].Role.Id).I32(ContestantOf(side[0])?.DamageDealt ?? 0));
    }

    FrameWriter TeamResult(Player player, Camp winner) =>
        new FrameWriter(eG2CType.s2c_477_notifyWudaohuiResult).U8((byte)mode).U32(NumberOf(winner, player))
            .All(Contestants.OrderBy(one => one.Camp != winner), (w, one) => w.Text(one.Role.Name, Role.NameLength).I32(one.Kills));

    FrameWriter PayRacer(Player player, bool won)
    {
        const uint raceResult = 4;
        uint award = won ? AwardOfVictory : AwardOfDefeat, tokens = won ? 10u : 3u;
        player.Grant(new Goods(award) { Bound = true }, Money.Of(eGoldType.uELO, tokens));
        return ScriptMessages.Of(ScriptType.ShowTournament, raceResult, tokens, third: (uint)(tournament.EntrantOf(player)?.Points ?? 0), fourth: award);
    }
}
