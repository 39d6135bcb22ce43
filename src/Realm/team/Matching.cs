namespace Realm;

/// <summary>An activity for which a team can be formed.</summary>
[Table("TeamPlatform")]
sealed record TeamTargetRow([Column("dailyID")] int Target, string Name, int MinLevel);

/// <summary>The players that a team looks for. Those who are already members need not fit.</summary>
/// <param name="Careers">For each of the three careers, whether it is wanted.</param>
sealed record TeamWish(byte LowestLevel, byte HighestLevel, bool[] Careers)
{
    public bool Fits(Role role) => role.Level >= LowestLevel && role.Level <= HighestLevel && Careers.ElementAtOrDefault(role.Career - 1);
}

/// <summary>The activity for which a player without a team looks for one; null if he is not looking.</summary>
sealed class TeamSearch
{
    public byte? Target { get; set; }
}

/// <summary>Brings together teams that look for members and players who look for a team.</summary>
static class Matching
{
    public const byte AnyTarget = 0;
    const int MostListed = 20, MostWaitingResidents = 3;
    /// <summary>Seconds between two searches, and seconds for which residents leave a free place to real players.</summary>
    const double Interval = 3, RealPlayersFirst = 60;

    public static TeamTargetRow? RowOf(Server server, byte target) => server.Rows<TeamTargetRow>().FirstOrDefault(row => row.Target == target);
    public static int LevelFor(Server server, byte target) => RowOf(server, target)?.MinLevel ?? 0;

    /// <summary>Returns the level that residents need to come along with a leader. They must be able to escort the best cart that he may take, so
    /// that he need not choose a lesser one.</summary>
    public static int LevelOfCompanions(Server server, byte target, int leader) =>
        Math.Max(LevelFor(server, target), target == Escorts.TeamActivity ? EscortRules.LevelOfBestCart(leader) : 0);

    /// <summary>Returns the teams that look for members.</summary>
    public static List<Team> Open(Server server, byte target) =>
        server.Service<Teams>().All.FindAll(team => team.Wish is not null && (target == AnyTarget || team.Target == target));

    [Answers(eC2GType.C2G_GCSetTeamTargetTypeReq)]
    public static Result SetTarget(Player player, ref FrameReader r)
    {
        byte target = r.U8();
        if (RefusalOf(player, target) is { } refusal) return refusal;
        if (player.Team!.Target != target) Stop(player.Team);
        player.Team.Target = target;
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCSearchTeamTargetTypeReq)]
    public static Result List(Player player, ref FrameReader r)
    {
        byte target = r.U8();
        if (RowOf(player.Server, target) is null) return Result.Invalid;
        if (player.Team is null) ResidentTeams.Offer(player, target);
        var nearest = Open(player.Server, target).OrderBy(team => Math.Abs(team.Leader.Level - player.Level));
        player.Send(TeamMessages.Listing(target, [.. nearest.Take(MostListed)]));
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCQueryAutoMatchBaseInfo)]
    public static Result CountWaiting(Player player, ref FrameReader r)
    {
        byte target = r.U8();
        player.Send(new FrameWriter(eG2CType.GS_GCNotifyAutoMatchBaseInfo).U8(target)
            .I32(player.Server.Players.Values.Count(one => one.Transient<TeamSearch>().Target == target)).I32(Open(player.Server, target).Count));
        return Result.Answered;
    }

    /// <summary>Starts or stops the search for a team or for members. A request to stop looks the same in both cases, so it depends on whether the
    /// player has a team.</summary>
    [Answers(eC2GType.C2G_GCSetTeamAtuoMatchReq)]
    public static Result Switch(Player player, ref FrameReader r)
    {
        byte target = r.U8();
        var wish = new TeamWish(r.U8(), r.U8(), [r.Bool(), r.Bool(), r.Bool()]);
        var (asTeam, alone) = (r.Bool(), r.Bool());
        if (player.Team is not { } team) return alone ? StartAlone(player, target) : StopAlone(player);
        if (asTeam) return Start(player, target, wish);
        if (!player.LeadsTeam) return TeamRequests.NotLeader;
        Stop(team);
        return Result.Answered;
    }

    public static void Stop(Team team)
    {
        if (team.Wish is not { } wish) return;
        team.Wish = null;
        team.Tell(() => TeamMessages.MatchState(team.Id, team.Target, wish, false));
    }

    public static Result StopAlone(Player player)
    {
        var search = player.Transient<TeamSearch>();
        if (search.Target is { } target) player.Send(TeamMessages.MatchState(0, target, null, false));
        search.Target = null;
        return Result.Answered;
    }

    /// <summary>A log-out ends the player's search for a team. He is told so if he is soon back, as his client has forgotten the search.</summary>
    [OnLeave]
    public static void EndSearch(Player player)
    {
        if (player.Transient<TeamSearch>().Target is not null) MatchQueue.NoteMissed(player);
    }

    [OnEnter]
    public static void StartClock(Player player)
    {
        if (player.Resident is null) player.Every(Interval, () => Match(player));
    }

    static Result? RefusalOf(Player player, byte target) =>
        !player.LeadsTeam ? TeamRequests.NotLeader
        : RowOf(player.Server, target) is not { } row ? Result.Invalid
        : player.Team!.Seats.Any(seat => seat.Role.Level < row.MinLevel) ? TeamRequests.MemberTooLow
        : null;

    static Result Start(Player leader, byte target, TeamWish wish)
    {
        if (RefusalOf(leader, target) is { } refusal) return refusal;
        var team = leader.Team!;
        if (team.IsFull) return TeamRequests.Full;
        // As soon as a client hears of its new team, it asks for the search by itself. This first request is ignored. If the player has founded the
        // team to find members, his own request follows.
        if (!team.WasStarted && team.Server.Timers.Now < team.FormedAt + 1)
        {
            team.WasStarted = true;
            return Result.Answered;
        }
        if (team.Target != target) Stop(team);
        if (team.Wish is null) team.SeeksSince = team.Server.Timers.Now;
        (team.Target, team.Wish) = (target, wish);
        team.Tell(() => TeamMessages.MatchState(team.Id, target, wish, true));
        return Result.Answered;
    }

    static Result StartAlone(Player player, byte target)
    {
        if (RowOf(player.Server, target) is not { } row) return Result.Invalid;
        if (player.Level < row.MinLevel) return Result.LevelTooLow;
        StopAlone(player);
        player.Transient<TeamSearch>().Target = target;
        player.Send(TeamMessages.MatchState(0, target, null, true));
        return Result.Answered;
    }

    static void Match(Player player)
    {
        if (player.Transient<TeamSearch>().Target is { } target) FindTeam(player, target);
        // A team does not look for members while its leader is in a private instance, where nobody could join him.
        else if (player.LeadsTeam && player.Instance is not PrivateInstance && player.Team is { Wish: { } wish } team) FindApplicant(team, wish);
    }

    /// <summary>Lets a player join a team that fits. Teams with real players come first.</summary>
    static void FindTeam(Player player, byte target)
    {
        ResidentTeams.Offer(player, target);
        Open(player.Server, target).Where(team => team.Target == target && team.Wish!.Fits(player.Role) && !team.Leader.Role.Ignores(player.Role))
            .MaxBy(team => team.HasRealPlayer)?.Admit(player);
    }

    static void FindApplicant(Team team, TeamWish wish)
    {
        var waiting = TeamRequests.Waiting(team);
        if (waiting.Count >= MostWaitingResidents) return;
        int lowest = LevelOfCompanions(team.Server, team.Target, team.Leader.Level);
        bool Fits(Role role) => wish.Fits(role) && role.Level >= lowest && !waiting.Exists(one => one.Role == role) && !team.Leader.Role.Ignores(role);
        bool comesEarly = team.Server.Timers.Now < team.SeeksSince + RealPlayersFirst;
        if (comesEarly && team.Server.Players.Values.Any(player => player.Team is null && Fits(player.Role))) return;
        foreach (var resident in team.Server.Residents.Pick(1, team.Leader.Level, Fits)) TeamRequests.Apply(resident, team);
    }
}
