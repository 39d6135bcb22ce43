namespace Realm;

/// <summary>Lets members of a team follow their leader. While a follower's client sees the leader, it walks behind him by itself. Otherwise the realm
/// puts the follower beside him.</summary>
static class Following
{
    const byte Refuses = 1, TooFarAway = 2;
    const int ForbidsFollowing = 1;

    [Answers(eC2GType.C2G_GCTeamFollowInviteReq)]
    public static Result Call(Player player, ref FrameReader r)
    {
        if (!player.LeadsTeam) return TeamRequests.NotLeader;
        Player[] waiting = [.. player.Team!.Seats.Skip(1).Where(seat => !seat.Follows).Select(seat => seat.Player).OfType<Player>()];
        Player[] able = [.. waiting.Where(mate => CanReach(mate, player))];
        if (waiting.Length > 0 && able.Length == 0) return TeamRequests.MatesCannotCome;
        var asks = player.Server.Asks;
        Player[] asked = [.. able.Where(mate => asks.MayAsk(player.Role, mate.Role))];
        if (able.Length > 0 && asked.Length == 0) return Result.AskedJustNow;
        foreach (var mate in asked)
        {
            asks.BeginPause(player.Role, mate.Role);
            mate.Send(new FrameWriter(eG2CType.GS_GCNotifyTeamFollowInviteRes).U32(player.Role.Id));
            Offer(mate);
        }
        player.Send(ScriptMessages.Notice(asked.Length == able.Length ? "已召集队员跟随" : "已召集队员跟随，刚刚问过的请稍候再问"));
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCTeamFollowAgreeReq)]
    public static Result AnswerCall(Player player, ref FrameReader r)
    {
        var (yes, caller) = (r.Bool(), r.U32());
        if (player.Team is not { } team || team.Leader.Role.Id != caller || team.Leader == player) return Result.Answered;
        player.Server.Asks.NoteAnswer(team.Leader.Role, player.Role, yes);
        if (yes && CanReach(player, team.Leader)) return Begin(player);
        team.Leader.Send(new FrameWriter(eG2CType.GS_GCNotifyTeamFollowChoiceeRes).U8(yes ? TooFarAway : Refuses).U32(player.Role.Id));
        return yes ? TeamRequests.InInstance : Result.Answered;
    }

    [Answers(eC2GType.C2G_GCTeamFollowApplyReq)]
    public static Result AskToFollow(Player player, ref FrameReader r) => Begin(player);

    [Answers(eC2GType.C2G_GCTeamFollowCancelReq)]
    public static Result Stop(Player player, ref FrameReader r)
    {
        if (player.Team is not { } team) return TeamRequests.NoTeam;
        Set(team, team.SeatOf(player.Role.Id)!, false);
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCTeamFollowFlyMapToLearder)]
    public static Result Fly(Player player, ref FrameReader r)
    {
        if (player.Team is { } team && team.SeatOf(player.Role.Id)!.Follows) Fetch(player, team.Leader);
        return Result.Answered;
    }

    /// <summary>Asks a resident to follow his leader, to which he agrees. A real player is asked by his own client.</summary>
    public static void Offer(Player mate) => mate.Resident?.AfterThinking(() =>
    {
        if (mate.Team is { HasRealPlayer: true }) Begin(mate);
    });

    public static void Set(Team team, Seat seat, bool follows)
    {
        seat.FollowsOutside = false;
        if (seat.Follows == follows) return;
        seat.Follows = follows;
        team.Tell(() => TeamMessages.FollowState(seat));
    }

    /// <summary>Puts the followers who have lost sight of their leader beside him.</summary>
    public static void Gather(Team team)
    {
        foreach (var seat in team.Seats.ToList())
        {
            if (seat.Player is not { Resident: null } follower) continue;
            if (seat.FollowsOutside && IsOpen(follower.Instance)) Set(team, seat, true);
            if (seat.Follows) Fetch(follower, team.Leader);
        }
    }

    static Result Begin(Player player)
    {
        if (player.Team is not { } team) return TeamRequests.NoTeam;
        if (team.Leader == player) return Result.Invalid;
        if (!CanReach(player, team.Leader)) return TeamRequests.InInstance;
        Set(team, team.SeatOf(player.Role.Id)!, true);
        player.Resident?.Follow(team.Leader);
        if (team.Leader.Fights) player.Send(RoleMessages.Fights(team.Leader));
        return Result.Answered;
    }

    static bool CanReach(Player follower, Player leader) => follower.Instance == leader.Instance
        || IsOpen(follower.Instance) && IsOpen(leader.Instance)
        && (follower.Resident is not null || follower.Level >= (leader.Instance?.Map.Level ?? 0));

    /// <summary>False for private instances, the prison and the lounge of the tournaments, into which and out of which nobody follows his
    /// leader.</summary>
    static bool IsOpen(MapInstance? there) => there is not PrivateInstance
        && (there is null || there.Server.Row<MapRow>(there.Map.Id) is not { } map || (map.TeamLimits & ForbidsFollowing) == 0);

    static void Fetch(Player follower, Player leader)
    {
        if (leader.Instance is not { } there || !follower.Alive) return;
        if (!CanReach(follower, leader))
        {
            var seat = follower.Team!.SeatOf(follower.Role.Id)!;
            Set(follower.Team, seat, false);
            // The follower has gone into an instance alone, where he walks by himself. He will follow again when he comes out.
            if (!IsOpen(follower.Instance)) seat.FollowsOutside = true;
            else follower.Send(ScriptMessages.Notice("队长去了您到不了的地方"));
            return;
        }
        // A follower who escorts a cart must go the whole way with it, unless the leader escorts one too.
        if (follower.IsEscorting && !leader.IsEscorting) return;
        if (follower.Instance == there && follower.Seen.Contains(leader)) return;
        follower.Join(there, leader);
    }
}
