/*
 * Handles the requests by which players form, join, manage and leave teams, and returns for each a
 * result code. An invitation is put as a question to the server's asks, and the guest's reply
 * comes back through a callback that admits him. An application instead waits in the team's own
 * list until the leader, or a resident who leads, decides on it. Time passes between question and
 * answer in both ways, so the conditions are checked again before anybody is admitted. The list of
 * applicants is cleaned of outdated entries whenever it is used, not when a player logs out.
 */
namespace Realm;

/// <summary>The requests about forming, joining and leaving a team.</summary>
static class TeamRequests
{
    public const Result NoTeam = (Result)(-99992600), NotLeader = (Result)(-99992601), AlreadyInTeam = (Result)(-99992602),
        OtherHasTeam = (Result)(-99992603), Full = (Result)(-99992604), Offline = (Result)(-99992605), AlreadyAsked = (Result)(-99992606),
        Lapsed = (Result)(-99992607), InInstance = (Result)(-99992608), MemberTooLow = (Result)(-99992609),
        MatesCannotCome = (Result)(-99992610);

    /// <summary>
    /// Ties the question put in Invite to the reply looked up in AnswerInvitation, so both must use
    /// the same text.
    /// </summary>
    const string Invitation = "team invitation";
    const int MostApplicants = 20;

    [Answers(eC2GType.C2G_AskCreateTeam)]
    public static Result Create(Player player, ref FrameReader r)
    {
        if (player.Team is not null) return AlreadyInTeam;
        if (!Team.IsAllowedFor(player)) return Result.NotAllowed;
        var team = new Team(player);
        player.Send(TeamMessages.Created(team));
        Formations.Arrange(team);
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCTeamInviteReq)]
    public static Result AskToInvite(Player player, ref FrameReader r)
    {
        // The values of the tuple are read from left to right, so the ID must stay before the
        // name.
        var (id, name, roles) = (r.U32(), r.Text(Role.NameLength), player.Server.Roles);
        // An ID other than 0 decides alone; the name is looked up only when the ID is 0.
        return roles.PlayerOf(id != 0 ? id : roles.Find(name)?.Id ?? 0) is { } other ? Invite(player, other) : Offline;
    }

    /// <summary>Invites a player into the host's team. If the host has none, it is formed when the guest agrees.</summary>
    public static Result Invite(Player host, Player guest)
    {
        if (guest == host) return Result.Invalid;
        if (host.Team is not null && !host.LeadsTeam) return NotLeader;
        if (host.Team is { IsFull: true }) return Full;
        if (guest.Team is not null) return OtherHasTeam;
        if (guest.Role.Ignores(host.Role)) return Friendships.IsIgnored;
        if (Match.AreOpponents(host, guest)) return Result.NotAllowed;
        // The callback runs when the reply comes, so it cannot rely on the checks above. The
        // condition for residents is likewise evaluated only when it is called, and is false for a
        // guest without a resident.
        var ask = new Ask(Invitation, host, guest, reply => HearGuest(host, guest, reply))
        {
            ResidentAgrees = () => guest.Resident is { IsFree: true, IsSociable: true },
        };
        // The question is registered before the guest hears of it, so a refused one shows him no
        // invitation.
        if (!host.Server.Asks.Put(ask)) return Result.AskedJustNow;
        guest.Send(TeamMessages.Invitation(host, guest));
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCTeamInviteAgree)]
    public static Result AnswerInvitation(Player player, ref FrameReader r)
    {
        var (host, yes) = (r.U32(), r.Bool());
        // A "yes" to an invitation that is no longer open returns Lapsed, while a "no" to it is
        // accepted silently, since nothing is left to refuse.
        return player.Server.Asks.Answer(player, Invitation, yes, host) || !yes ? Result.Answered : Lapsed;
    }

    /// <summary>Applies to another player's team. If he has no team, he is invited to form one instead.</summary>
    [Answers(eC2GType.C2G_GCTeamApplyReq, Skips = 2)]
    public static Result AskToApply(Player player, ref FrameReader r)
    {
        r.Skip(1);
        if (player.Server.Roles.PlayerOf(r.U32()) is not { } other) return Offline;
        if (other.Team is { } team) return Apply(player, team);
        // The client recognises a successful application only by this result, while it needs none for an invitation.
        return Invite(player, other) is var result && result == Result.Answered ? Result.Done : result;
    }

    public static Result Apply(Player player, Team team)
    {
        if (player.Team is not null) return AlreadyInTeam;
        if (team.Leader.Role.Ignores(player.Role)) return Friendships.IsIgnored;
        if (team.IsFull) return Full;
        if (team.HasOpponentOf(player)) return Result.NotAllowed;
        if (player.Level < Matching.LevelFor(team.Server, team.Target)) return Result.LevelTooLow;
        // Waiting also removes outdated entries, so the count below covers only applicants who can
        // still join.
        if (Waiting(team).Contains(player)) return AlreadyAsked;
        // With 20 waiting, the 21st applicant pushes out the one who has waited longest.
        if (team.Applicants.Count >= MostApplicants) team.Applicants.RemoveAt(0);
        team.Applicants.Add(player);
        team.Leader.Send(TeamMessages.Applicants(team));
        team.Leader.Send(TeamMessages.Application(player));
        // A resident who leads answers by himself after a delay. The role's ID is passed on, so
        // that Decide looks the applicant up afresh.
        team.Leader.Resident?.AfterThinking(() => Decide(team, player.Role.Id, yes: true));
        return Result.Done;
    }

    /// <summary>Returns the applicants, without those who have logged out or found a team meanwhile.</summary>
    public static List<Player> Waiting(Team team)
    {
        // Changes and returns the team's own list, not a copy. Callers must not add or remove
        // applicants while they loop over it.
        team.Applicants.RemoveAll(one => !one.IsOnline || one.Team is not null || one.Resident is { IsFree: false });
        return team.Applicants;
    }

    /// <summary>Tells the applicants that their applications are void, and removes them. Called when nobody will answer them any more.</summary>
    public static void DropApplicants(Team team)
    {
        foreach (var applicant in Waiting(team)) applicant.Send(ScriptMessages.Notice("队伍有变动，您的入队申请已失效"));
        team.Applicants.Clear();
    }

    [Answers(eC2GType.C2G_GCTeamApplyListReq)]
    public static Result ListApplicants(Player player, ref FrameReader r)
    {
        if (!player.LeadsTeam) return NotLeader;
        // Called only to clean the list before it is sent.
        Waiting(player.Team!);
        player.Send(TeamMessages.Applicants(player.Team!));
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCTeamApplyClrReq)]
    public static Result ClearApplicants(Player player, ref FrameReader r)
    {
        if (!player.LeadsTeam) return NotLeader;
        foreach (var applicant in Waiting(player.Team!)) TellRefusal(player, applicant);
        player.Team!.Applicants.Clear();
        player.Send(new FrameWriter(eG2CType.G2C_TeamAppleClrRes).I32(0));
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCTeamAgreeApplyReq)]
    public static Result AnswerApplication(Player player, ref FrameReader r) =>
        player.LeadsTeam ? Decide(player.Team!, r.U32(), r.Bool()) : NotLeader;

    [Answers(eC2GType.C2G_GCTeamKickOutReq)]
    public static Result Expel(Player player, ref FrameReader r)
    {
        if (!player.LeadsTeam) return NotLeader;
        if (player.Team!.SeatOf(r.U32()) is not { } seat || seat.Player == player) return Result.Invalid;
        player.Team.Remove(seat, expelled: true);
        // The seat is still at hand after its removal and names the role even if the member is
        // offline. If he kept his place in the dungeon, Teams.Return could bring him back into the
        // team at his next login.
        Teams.DungeonOf(player.Server, seat.Role)?.GiveUpPlace(seat.Role);
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCTeamQuitTeamReq)]
    public static Result Quit(Player player, ref FrameReader r)
    {
        if (player.Team is not { } team) return NoTeam;
        team.Remove(team.SeatOf(player.Role.Id)!);
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCTeamSetLeaderReq)]
    public static Result HandOver(Player player, ref FrameReader r)
    {
        if (!player.LeadsTeam) return NotLeader;
        if (player.Team!.SeatOf(r.U32()) is not { } seat || seat.Player == player) return Result.Invalid;
        // A member who is offline keeps his seat without a player, and such a seat cannot lead.
        if (seat.Player is null) return Offline;
        player.Team.HandOver(seat);
        return Result.Answered;
    }

    static void HearGuest(Player host, Player guest, Reply reply)
    {
        if (reply == Reply.No) host.Send(ScriptMessages.Notice($"{guest.Role.Name}婉拒了组队邀请"));
        if (reply != Reply.Yes) return;
        // Since the invitation the guest may have joined another team, or the host may have joined
        // one that he does not lead.
        bool possible = guest.Team is null && (host.Team is null || host.LeadsTeam);
        // The new team is reached through host.Team below, so its constructor must have set that.
        if (possible && host.Team is null) new Team(host).SendWhole(host);
        // The guest learns of the failure by a separate message, as his own request does not
        // return the outcome of Admit.
        if (!possible || !host.Team!.Admit(guest)) guest.Send(ResultMessage.Of(eC2GType.C2G_GCTeamInviteAgree, Lapsed));
    }

    static Result Decide(Team team, uint role, bool yes)
    {
        if (team.HasEnded) return NoTeam;
        // Checked before the applicant is taken off the list, so he can still be accepted once a
        // seat is free.
        if (yes && team.IsFull) return Full;
        var applicant = Waiting(team).Find(one => one.Role.Id == role);
        if (applicant is not null) team.Applicants.Remove(applicant);
        // Sent even if the applicant was not found, so that the leader's list no longer shows him.
        team.Leader.Send(TeamMessages.Applicants(team));
        if (applicant is null) return Lapsed;
        if (yes) team.Admit(applicant);
        else TellRefusal(team.Leader, applicant);
        return Result.Answered;
    }

    static void TellRefusal(Player leader, Player applicant) => applicant.Send(ScriptMessages.Notice($"{leader.Role.Name}婉拒了入队申请"));
}
