namespace Realm;

/// <summary>A fight of two minutes between two sides, in which the fallen stay down. If both sides still stand at the end, teams are judged by their
/// kills and then by their damage, and racers by their damage.</summary>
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

    /// <summary>A player who logs out has lost. That is recorded first, because the bout may end at once without him, and the end only counts the
    /// players who are still in the world.</summary>
    protected override void OnLeft(Player player)
    {
        if (Ending is null && player is { Resident: null, IsOnline: false }) tournament.Record(player, won: false);
        base.OnLeft(player);
        TellStanding();
    }

    /// <summary>A player who has left the bout has lost it. If he left by a log-out, that is recorded already.</summary>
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

    /// <summary>The number of a side in the messages to one player. His client knows its own side by the id of the team, and takes any other number
    /// for the enemy.</summary>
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
