namespace Realm;

/// <summary>The dungeons for teams, and the teams that wait for one. Residents keep a few teams of their own waiting.</summary>
sealed class TeamDungeons
{
    public const int MapKind = 4;
    public const Result NoPassesLeft = (Result)(-99993102), MemberNotReady = (Result)(-99993103), NobodyFree = (Result)(-99993104);
    /// <summary>The result that makes the client ask for the list of teams again.</summary>
    const Result ListChanged = (Result)ResultCodes.TeamListChanged;
    const int ListedTeams = 3, MostListed = 20, NameLength = 20;
    const double ResidentsStartAfter = 3, ResidentsPatience = 240;
    static readonly Counter passes = Counter.Daily("dungeon.passes");

    readonly Dictionary<Team, Map> waiting = [];
    readonly HashSet<Team> countingDown = [];

    /// <summary>Answers with the teams that wait for a dungeon. If a leader asks, his own team joins the list.</summary>
    [Answers(eC2GType.C2G_PreviewMulti)]
    public static Result Preview(Player player, ref FrameReader r)
    {
        if (Find(player.Server, r.U32()) is not { } map) return Result.Invalid;
        var lobby = player.Server.Service<TeamDungeons>();
        if (player.LeadsTeam) lobby.waiting[player.Team!] = map;
        else if (player.Team is null && player.Level >= map.Level) lobby.FormResidentTeams(player, map);
        var teams = lobby.OpenTeams(map);
        var message = new FrameWriter(eG2CType.GSNotifyMultiInfo).U16((ushort)player.Counters[passes.For(map.Id)]).U16((ushort)teams.Count);
        foreach (var team in teams) message.Text(team.Leader.Role.Name, NameLength).U16((ushort)team.Seats.Count).U32(team.Id);
        player.Send(message);
        return Result.Answered;
    }

    [Performs(DungeonActions.JoinTeam)]
    public static Result Join(Player player, uint id, uint second)
    {
        var lobby = player.Server.Service<TeamDungeons>();
        var (team, map) = lobby.waiting.FirstOrDefault(entry => entry.Key.Id == id);
        if (player.Team is not null) return TeamRequests.AlreadyInTeam;
        if (team is null || !lobby.OpenTeams(map).Contains(team))
        {
            player.Send(ScriptMessages.Notice("dungeon_team_gone"));
            return ListChanged;
        }
        if (team.Leader.Role.Ignores(player.Role)) return Friendships.IsIgnored;
        if (RefusalOf(player, map) is { } refusal) return refusal;
        if (!team.Admit(player)) return Result.NotAllowed;
        if (team.Leader.Resident is null) return Result.Answered;
        Fill(team, map);
        player.Server.Timers.After(ResidentsStartAfter, () =>
        {
            if (team.HasRealPlayer) lobby.SetOut(team, map);
        });
        return Result.Answered;
    }

    [Performs(DungeonActions.Recruit)]
    public static Result Recruit(Player player, uint id, uint second) =>
        Find(player.Server, id) is not { } map ? Result.Invalid
        : !player.LeadsTeam ? TeamRequests.NotLeader
        : player.Team!.Seats.Count >= TeamDungeonRules.TeamSize ? TeamRequests.Full
        : Fill(player.Team, map) ? Result.Answered : NobodyFree;

    [Performs(DungeonActions.StartTeam)]
    public static Result Start(Player player, uint id, uint second) =>
        Find(player.Server, id) is not { } map ? Result.Invalid
        : !player.LeadsTeam ? TeamRequests.NotLeader
        : player.Server.Service<TeamDungeons>().SetOut(player.Team!, map);

    static Map? Find(Server server, uint id) =>
        server.Row<DungeonRow>(id) is { Kind: MapKind } ? GradedRun.Playable(server, id) : null;

    static Result? RefusalOf(Player player, Map map) =>
        player.Level < map.Level ? Result.LevelTooLow
        : player.Counters[passes.For(map.Id)] >= TeamDungeonRules.PassesPerDay ? NoPassesLeft
        : player.Hindrance;

    static Result? RefusalOf(Team team, Map map) =>
        RefusalOf(team.Leader, map) ?? (team.Members.Any(member => RefusalOf(member, map) is not null) ? MemberNotReady : null);

    static List<Player> Residents(Server server, int count, int level, Map map) => server.Residents.Pick(count, level, role => role.Level >= map.Level);

    /// <summary>Fills the team up with residents. Returns false if none was found.</summary>
    static bool Fill(Team team, Map map) =>
        Residents(team.Server, Math.Max(TeamDungeonRules.TeamSize - team.Seats.Count, 0), team.Leader.Level, map).Count(team.Admit) > 0;

    List<Team> OpenTeams(Map map)
    {
        foreach (var team in waiting.Keys.Where(team => team.HasEnded).ToList()) waiting.Remove(team);
        return [.. waiting.Where(entry => entry.Value == map && entry.Key.Seats.Count < TeamDungeonRules.TeamSize)
            .Select(entry => entry.Key).Take(MostListed)];
    }

    void FormResidentTeams(Player player, Map map)
    {
        for (int listed = OpenTeams(map).Count; listed < ListedTeams; listed++)
        {
            if (Residents(player.Server, 1 + listed % 2, player.Level, map) is not [var leader, .. var others]) return;
            var team = new Team(leader);
            others.ForEach(other => team.Admit(other));
            waiting[team] = map;
            player.Server.Timers.After(ResidentsPatience, () =>
            {
                if (!team.HasRealPlayer) team.Disband();
            });
        }
    }

    Result SetOut(Team team, Map map)
    {
        if (RefusalOf(team, map) is { } refusal) return refusal;
        if (!countingDown.Add(team)) return Result.Answered;
        waiting.Remove(team);
        team.Tell(() => ScriptMessages.Of(ScriptType.CountDownTeam, map.Id));
        team.Server.Timers.After(TeamDungeonRules.SecondsToStart, () =>
        {
            countingDown.Remove(team);
            if (team.HasRealPlayer) TeamRun.Begin(team, map, passes.For(map.Id), member => RefusalOf(member, map) is null);
        });
        return Result.Answered;
    }
}

/// <summary>A team's run through a dungeon, against the clock. The monsters are tougher than in dungeons for a single player.</summary>
/// <param name="passes">Counts each player's victories.</param>
sealed class TeamRun(Server server, Map map, Counter passes) : GradedRun(server, map)
{
    const int Limit = 600, Lingering = 45, Toughness = 2;
    /// <summary>The client's clock ends this many seconds later than the realm's. When it ends, the client asks to return to the city, and the result
    /// must arrive before that.</summary>
    const uint ClockEndsLater = 2;
    const byte Cleared = 0, Failed = 1;

    public static void Begin(Team team, Map map, Counter passes, Func<Player, bool> mayEnter)
    {
        var run = new TeamRun(team.Server, map, passes) { Owner = team.Id, TimeLimit = Limit, SecondsAfterResult = Lingering };
        var members = team.Members.Where(mayEnter).OrderBy(member => member.Resident is not null).ToList();
        // An instance needs a real player to start, so nothing happens if only residents may enter. Real players are sorted first.
        if (members is not [{ Resident: null }, ..]) return;
        members.ForEach(member => run.Enter(member));
        team.GiveUpLeftRuns();
    }

    /// <summary>This run needs no clock on the main window, as a message of its own shows the remaining time over the scene.</summary>
    protected override bool ShowsClock => false;
    protected override bool ReunitesTeam => true;

    protected override Spot Adjust(Spot spot) => spot with { Hp = spot.Hp * Toughness };
    protected override void NoteVictory(Player player) => player.CountVictory(passes);

    protected override void OnEntered(Player player)
    {
        base.OnEntered(player);
        player.Send(ScriptMessages.Of(ScriptType.LimitDungeon, Map.Id, third: Server.UnixTime + (uint)SecondsLeft + ClockEndsLater));
    }

    protected override void OnFinished(Ending ending)
    {
        base.OnFinished(ending);
        Server.Service<Teams>().All.FirstOrDefault(team => team.Id == Owner)?.LetPlayerLead();
        TellAll(() => new FrameWriter(eG2CType.GSNotifyMultiResult).U8(ending == Realm.Ending.Won ? Cleared : Failed));
    }
}
