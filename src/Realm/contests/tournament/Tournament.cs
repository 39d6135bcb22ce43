using static Realm.Entrant.Stages;

namespace Realm;

/// <summary>The lounge of one tournament mode. Bouts begin at the same moment for all who wait there, so that real players meet each other; residents
/// take the places that are left.</summary>
sealed class Tournament : MatchQueue
{
    public const uint Lounge = 8041;
    const int Beat = 10;

    readonly Dictionary<Role, Entrant> entrants = [];
    readonly TournamentMode mode;
    bool ticks;

    public Tournament(Server server, TournamentMode mode) : base(server, "tournament", 2, SideSize(mode)) =>
        (this.mode, ConfirmSeconds, ResidentsJoinAfter) = (mode, 0, 0);

    public static int SideSize(TournamentMode mode) => mode == TournamentMode.Teams ? 3 : 1;

    public Entrant? EntrantOf(Player player) => entrants.GetValueOrDefault(player.Role);

    public void Admit(Player player)
    {
        entrants[player.Role] = new(mode) { Player = player, SeenAt = Server.Timers.Now, Day = Server.Today };
        player.Travel(Server.Maps.EntranceOf(Lounge)!);
        if (!ticks) Server.Timers.Every(1, Tick);
        ticks = true;
    }

    /// <summary>Lets a player go on in the tournament if he is back in time after a lost connection. False if he takes no part in it.</summary>
    public bool Readmit(Player player)
    {
        if (EntrantOf(player) is not { } entrant) return false;
        if (entrant.LeftBout) player.Send(ScriptMessages.Notice("您中途离开了比赛，该场按落败计"));
        (entrant.Player, entrant.DueAt, entrant.LeftBout) = (player, null, false);
        return true;
    }

    public void Record(Player player, bool won)
    {
        if (EntrantOf(player) is not { } entrant) return;
        entrant.Record(won, PointsOf(won ? TournamentRules.WinRow : TournamentRules.LossRow));
        (entrant.IsCalled, entrant.DueAt, entrant.LeftBout) = (false, null, !player.IsOnline);
        player.Finish(Deed.Match, (int)Bout.MapId);
        if (entrant.IsDone) TournamentRanks.Settle(player, mode, entrant);
    }

    /// <summary>A player never meets the same resident in two bouts in a row.</summary>
    protected override bool Suits(Role resident, IReadOnlyList<Player> players) =>
        !players.Any(player => EntrantOf(player)?.LastOpponents.Contains(resident) == true);

    protected override void Start(IReadOnlyList<IReadOnlyList<Player>> sides)
    {
        foreach (var side in sides)
            foreach (var entrant in side.Select(EntrantOf).OfType<Entrant>())
            {
                entrant.LastOpponents = [.. sides.Where(other => other != side).SelectMany(other => other).Select(one => one.Role)];
                UseUpEntry(entrant);
            }
        new Bout(Server, this, mode, sides).Begin();
    }

    int PointsOf(int row) => Server.Row<TournamentSetting>(row)?.Value ?? 0;

    /// <summary>Called when another player has gone in the moment in which the players were called to a bout. The lounge calls this player
    /// anew.</summary>
    protected override void OnDropped(Player player, Player by)
    {
        if (EntrantOf(player) is { } entrant) (entrant.IsCalled, entrant.DueAt) = (false, null);
    }

    bool Tick()
    {
        double now = Server.Timers.Now;
        foreach (var entrant in entrants.Values.ToList())
        {
            var player = entrant.Player;
            if (player.IsOnline) (entrant.SeenAt, entrant.HasSeenStronger) = (now, entrant.HasSeenStronger || SeesStronger(entrant));
            if (player.Instance is Bout || !player.IsOnline && now <= entrant.SeenAt + PrivateInstance.AbsenceSeconds) continue;
            if (player.Instance?.Map.Id != Lounge) Dismiss(player, entrant);
            else if (entrant.DueAt is null) Greet(player, entrant);
        }
        foreach (var entrant in entrants.Values.Where(one => one.IsDue(now) && !one.HasWaited && HasMateOnTheWay(one, now)).ToList())
        {
            (entrant.HasWaited, entrant.DueAt) = (true, entrant.DueAt + Beat);
            TellCountDown(entrant);
        }
        var due = entrants.Values.Where(one => one.IsDue(now)).ToList();
        foreach (var entrant in due)
            if (entrant.Stage != Bye) entrant.IsCalled = true;
            else
            {
                entrant.EndBye(PointsOf(TournamentRules.WinRow));
                entrant.DueAt = null;
            }
        var mates = due.Where(one => one.IsCalled).Select(one => one.Player).GroupBy(one => (object?)one.Team ?? one);
        foreach (var party in mates.SelectMany(team => team.Chunk(SideSize(mode)))) Join(party);
        return ticks = entrants.Count > 0;
    }

    /// <summary>Whether a team mate will soon be ready too. The entrant waits for him once, so that they fight side by side although one of them
    /// comes back to the lounge a little later.</summary>
    bool HasMateOnTheWay(Entrant entrant, double now) => SideSize(mode) > 1 && entrants.Values.Any(one =>
        one != entrant && one is { IsDone: false, IsCalled: false, Player.IsOnline: true } && !one.IsDue(now) && one.Player.IsMateOf(entrant.Player));

    /// <summary>Whether a stronger player whom the entrant may have to fight waits in the lounge with him.</summary>
    bool SeesStronger(Entrant entrant) => entrants.Values.Any(other => !other.IsDone && other.Player.Instance == entrant.Player.Instance
        && other.Player.Role.Power > entrant.Player.Role.Power && !other.Player.IsMateOf(entrant.Player));

    /// <summary>Counts the tournament as today's, once for each entrant. This is done at his first bout and not when he signs up, so that a player who
    /// loses his connection before it can sign up again.</summary>
    void UseUpEntry(Entrant entrant)
    {
        if (entrant.HasUsedEntry) return;
        entrant.HasUsedEntry = true;
        var player = Server.Roles.PlayerOf(entrant.Player.Role.Id) ?? entrant.Player;
        player.Finish(Deed.Activity, Tournaments.ActivityOf(mode));
        // An entrant who signed up before midnight uses up none of the new day's entries.
        if (entrant.Day != Server.Today) Activities.TakeBack(player, Tournaments.ActivityOf(mode));
    }

    /// <summary>Removes an entrant who has left. The points of the bouts that he has fought still count. Before his first bout he loses the day's entry
    /// if he has left the lounge by himself, or if he may have logged out to escape a stronger player.</summary>
    void Dismiss(Player player, Entrant entrant)
    {
        entrants.Remove(player.Role);
        Leave(player);
        if (player.IsOnline || entrant.HasSeenStronger) UseUpEntry(entrant);
        if (entrant is { IsDone: false, Fights: > 0 }) TournamentRanks.Settle(player, mode, entrant);
    }

    void Greet(Player player, Entrant entrant)
    {
        const uint statusLine = 0, teamLounge = 1, raceLounge = 2, knockOutLounge = 6;
        (entrant.DueAt, entrant.HasWaited) = ((Math.Ceiling(Server.Timers.Now / Beat) + 1) * Beat, false);
        uint view = mode == TournamentMode.Race ? raceLounge : entrant.Place > 0 ? knockOutLounge : teamLounge;
        player.Send(ScriptMessages.Of(ScriptType.ShowTournament, statusLine, text: StatusOf(entrant)));
        player.Send(ScriptMessages.Of(ScriptType.ShowTournament, view, (uint)entrant.Wins, third: (uint)entrant.Fights,
            fourth: (uint)(entrant.Place > 0 ? entrant.Place : entrant.Points)));
        TellCountDown(entrant);
    }

    void TellCountDown(Entrant entrant)
    {
        byte status = entrant.Stage switch { Eliminated => 1, Bye => 2, Over => 3, _ => 0 };
        entrant.Player.Send(new FrameWriter(eG2CType.s2c_476_notifyWudaohuiMatch).U8(status).U8((byte)entrant.Player.MatesNearby.Count())
            .U32(status == 0 ? (uint)(entrant.DueAt! - Server.Timers.Now) : 0));
    }

    static string StatusOf(Entrant entrant) => entrant.Stage switch
    {
        Qualifying => $"积分赛第{entrant.Fights + 1}轮,#8CC8FF",
        Bye => "三战全胜，直接晋级决赛,#6EE06A",
        Semifinal => "半决赛,#FCB136",
        Final => "决赛,#FCB136",
        _ => "奖励已通过邮件发放,#6EE06A",
    };
}

[Table("TournamentConfig")]
sealed record TournamentSetting(int Value);

/// <summary>The ways into the tournaments and out of them.</summary>
sealed class Tournaments(Server server)
{
    public const Result IsUnderWay = (Result)(-99993229);
    public const int Herald = 10000041, TeamsActivity = 50, RaceActivity = 51;

    readonly Tournament[] byMode = [new(server, TournamentMode.Teams), new(server, TournamentMode.Race)];

    public Tournament this[TournamentMode mode] => byMode[(int)mode];

    public static int ActivityOf(TournamentMode mode) => mode == TournamentMode.Teams ? TeamsActivity : RaceActivity;

    /// <summary>Whether the player waits in the lounge for his next bout. A player who is out of the tournament may go wherever he likes.</summary>
    public bool Expects(Player player) => Array.Exists(byMode, one => one.EntrantOf(player) is { IsDone: false });

    [Performs(ContestActions.EnterTournament)]
    public static Result EnterAsTeam(Player player, uint first, uint second) => Enter(player, TournamentMode.Teams);

    [Performs(ContestActions.EnterRace)]
    public static Result EnterRace(Player player, uint first, uint second) => Enter(player, TournamentMode.Race);

    /// <summary>Brings the player from a bout that is over back to the lounge.</summary>
    [Performs(ContestActions.LeaveBout)]
    public static Result StepOn(Player player, uint first, uint second)
    {
        if (player.Instance is Bout { Ending: not null }) player.LeavePrivateInstance();
        return Result.Answered;
    }

    [Performs(ContestActions.LeaveLounge)]
    public static Result LeaveLounge(Player player, uint first, uint second)
    {
        if (player.Role.Place.Map is not (Tournament.Lounge or Bout.MapId) || player.Server.Row<NpcRow>(Herald) is not { } herald)
            return Result.Invalid;
        return player.Travel(new(herald.MapId, player.Server.Maps[herald.MapId]!.Client, herald.TalkCell.X, herald.TalkCell.Z));
    }

    /// <summary>Called after the login of a player who was in the lounge. If he was away for too long, he is no entrant any more and has to leave
    /// it.</summary>
    [OnEnter]
    public static void Return(Player player)
    {
        if (player.Role.Place.Map != Tournament.Lounge || player.Resident is not null) return;
        if (!Array.Exists(player.Server.Service<Tournaments>().byMode, one => one.Readmit(player))) LeaveLounge(player, 0, 0);
    }

    static Result Enter(Player player, TournamentMode mode)
    {
        if (!player.IsNearNpc(Herald)) return Result.TooFar;
        if (ContestHours.Refusal(player, ActivityOf(mode)) is { } refusal) return refusal;
        var tournament = player.Server.Service<Tournaments>()[mode];
        // A player who has just left the lounge is still an entrant for a moment. He has given up his entry.
        if (tournament.EntrantOf(player) is not null) return Result.LimitReached;
        tournament.Admit(player);
        return Result.Answered;
    }
}
