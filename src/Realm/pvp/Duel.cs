namespace Realm;

/// <summary>
/// A challenge of the arena. The client plays the opponent and reports who has fallen. The realm keeps the clock, and believes
/// no victory that comes too early or over somebody far too strong.
/// </summary>
sealed class Duel(Server server, Player challenger, Role opponent) : PrivateInstance(server, server.Maps[MapId]!)
{
    public const uint MapId = 300300020;
    public const int HonourOfVictory = 40, HonourOfDefeat = 10;
    const int CountIn = 3, LoadingSeconds = 60, MostRemembered = 10, MostPowerRatio = 4;
    const int OwnX = 21, OpponentX = 27, RingZ = 24;

    double? begunAt;

    /// <summary>No place is kept for a player who leaves a duel, as he has lost it.</summary>
    protected override bool KeepsPlaces => false;

    public override Place EntranceFor(Player player) => PlaceNear(OwnX, RingZ);

    [Answers(eC2GType.GC_GCReqArenaStart)]
    public static Result Begin(Player player, ref FrameReader r)
    {
        if (player.Instance is Duel { begunAt: null } duel) duel.Begin();
        return Result.Answered;
    }

    /// <summary>Ends the duel with the result that the client reports. A report that arrives just after the time has run out is ignored, and is no
    /// failure.</summary>
    [Answers(eC2GType.C2G_ReportChallengeResult)]
    public static Result Report(Player player, ref FrameReader r)
    {
        bool won = r.U8() == 1;
        if (player.Instance is Duel duel) duel.Finish(won && duel.CanBeWon ? Realm.Ending.Won : Realm.Ending.Lost);
        return Result.Answered;
    }

    [OnEnter]
    public static void TellOfLostDuel(Player player)
    {
        if (player.Resident is not null || player.Role.State<ArenaState>() is not { LeftBehind: not "" } state) return;
        player.Send(ScriptMessages.Notice($"您中途离开了试剑台，与{state.LeftBehind}的比试按落败计"));
        state.LeftBehind = "";
    }

    bool CanBeWon => Server.Timers.Now > begunAt + CountIn && opponent.Power <= (long)challenger.Role.Power * MostPowerRatio;

    protected override void OnEntered(Player player)
    {
        player.RestoreFully();
        player.Send(RoleMessages.Vitals(player));
        After(LoadingSeconds + ArenaRules.FightSeconds, () => Finish(Realm.Ending.TimeUp));
    }

    /// <summary>During the duel only the client counted wounds and cooldowns, so they all end now. It has also restored the player's values from before
    /// the duel, so they are sent again in case they have changed since.</summary>
    protected override void OnLeft(Player player)
    {
        player.ResetCooldowns();
        player.RestoreFully();
        player.Send(FightMessages.Values(player));
    }

    protected override void OnFinished(Ending ending)
    {
        bool won = ending == Realm.Ending.Won;
        var (ladder, role) = (Ladder.Of(Server), challenger.Role);
        int before = PlaceOf(role), opponentBefore = PlaceOf(opponent);
        if (won) ladder.Promote(role, opponent);
        var own = role.State<ArenaState>();
        own.Streak = won ? own.Streak + 1 : 0;
        Remember(role, opponent, won, before);
        Remember(opponent, role, !won, opponentBefore);
        if (!challenger.IsOnline) own.LeftBehind = opponent.Name;
        if (ending == Realm.Ending.Abandoned) return;
        challenger.Grant(Money.Of(eGoldType.rongyu, won ? HonourOfVictory : HonourOfDefeat));
        challenger.Finish(Deed.Match, (int)MapId);
        Arena.TellStanding(challenger);
        challenger.Send(ArenaMessages.Result(won, ladder.RankOf(role), before - PlaceOf(role)));
    }

    void Begin()
    {
        const int reportSeconds = 2;
        begunAt = Server.Timers.Now;
        challenger.ResetCooldowns();
        opponent.RecomputeAttributes(Server);
        challenger.Send(ArenaMessages.Sheet(Server, opponent, OpponentX, RingZ));
        challenger.Send(ArenaMessages.Opponent(opponent));
        After(CountIn + ArenaRules.FightSeconds + reportSeconds, () => Finish(Realm.Ending.TimeUp));
    }

    /// <summary>Returns the role's place in the arena. A role without a place counts as just below the last one.</summary>
    int PlaceOf(Role role) => Ladder.Of(Server).RankOf(role) is var rank and > 0 ? rank : Ladder.Of(Server).Holders.Count + 1;

    void Remember(Role role, Role other, bool won, int before)
    {
        var history = role.State<ArenaState>().History;
        history.Insert(0, new(other.Name, role == opponent, won, before - PlaceOf(role), Ladder.Of(Server).RankOf(role), Server.UnixTime));
        if (history.Count > MostRemembered) history.RemoveAt(MostRemembered);
    }
}
