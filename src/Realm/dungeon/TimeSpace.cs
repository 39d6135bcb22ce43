namespace Realm;

/// <summary>The rift in time, a dungeon for a whole team. The abbot opens it once every member has agreed.</summary>
static class TimeSpace
{
    public const uint MapId = 200500090;
    const int Abbot = 10000013, PassesPerDay = 2;
    /// <summary>How many levels the members may be below the dungeon's, except for the leader: many of the companions that he finds at his level are
    /// a little below it.</summary>
    const int CompanionsMayLack = 5;
    const string Topic = "time-space";
    /// <summary>The two types of the message about the team's check, and the result with which it reports that the check has ended.</summary>
    const byte Opens = 0, Answers = 1, Ends = 2;
    /// <summary>The states of a member in the message. The first two belong to the type that opens the check, the last two to the type with the
    /// answers.</summary>
    const byte LevelTooLow = 1, NoPassesLeft = 2, Refused = 2, Elsewhere = 3;
    static readonly Counter passes = Counter.Daily("timespace.passes");

    [Answers(eC2GType.GC_GCReqEnterTimeSpace)]
    public static Result Ask(Player player, ref FrameReader r)
    {
        if (r.U32() != MapId || GradedRun.Playable(player.Server, MapId) is not { } map) return Result.Invalid;
        if (!player.LeadsTeam) return TeamRequests.NotLeader;
        if (!player.IsNearNpc(Abbot)) return Result.TooFar;
        var team = player.Team!;
        // If a member still has an earlier question of this kind to answer, that check continues and no new one begins.
        if (team.Members.Any(member => player.Server.Asks.To(member, Topic).Any())) return Result.Answered;
        var unfit = team.Members.Select(member => (member, State: Obstacle(member, map))).Where(entry => entry.State != 0).ToList();
        var away = team.Members.Where(member => !GradedRun.IsFree(member)).Select(member => (member, Elsewhere)).ToList();
        if (unfit.Count > 0) Tell(team, Opens, Ends, unfit);
        else if (away.Count > 0) Tell(team, Answers, Ends, away);
        else if (team.Members.Any(member => !player.Server.Asks.MayAsk(player.Role, member.Role))) return Result.AskedJustNow;
        else Check(team, map);
        return Result.Answered;
    }

    [Answers(eC2GType.GC_GCReqMatchTimeSpace, Skips = 4)]
    public static Result Answer(Player player, ref FrameReader r)
    {
        var (yes, asks) = (r.U8() == 1, player.Server.Asks);
        if (!asks.Answer(player, Topic, yes)) return Result.Invalid;
        if (player.Team is { } team) asks.NoteAnswer(team.Leader.Role, player.Role, yes);
        return Result.Answered;
    }

    static byte Obstacle(Player member, Map map) =>
        member.Level < map.Level - (member.LeadsTeam ? 0 : CompanionsMayLack) ? LevelTooLow
        : member.Counters[passes] >= PassesPerDay ? NoPassesLeft : (byte)0;

    static void Check(Team team, Map map)
    {
        var members = team.Members;
        List<Player> agreed = [team.Leader];
        void TellAnswers() => Tell(team, Answers, 0, [.. members.Select(member => (member, agreed.Contains(member) ? (byte)1 : (byte)0))]);

        foreach (var member in members) team.Server.Asks.BeginPause(team.Leader.Role, member.Role);
        // This message only opens the client's window. The members' answers follow in messages of the other type.
        Tell(team, Opens, 0, []);
        TellAnswers();
        new ReadyCheck(team.Server, Topic, [.. members.Skip(1)])
        {
            Seconds = TeamDungeonRules.SecondsToAgree,
            Confirmed = member =>
            {
                agreed.Add(member);
                TellAnswers();
            },
            Ended = unready =>
            {
                Tell(team, Answers, Ends, [.. unready.Select(member => (member, Refused))]);
                if (unready.Count == 0)
                    TeamRun.Begin(team, map, passes, member => agreed.Contains(member) && GradedRun.IsFree(member) && Obstacle(member, map) == 0);
            },
        }.Start();
    }

    static void Tell(Team team, byte type, byte result, List<(Player Member, byte State)> entries) => team.Tell(() =>
    {
        var message = new FrameWriter(eG2CType.GS_GSNotifyTimeSpaceInfo).U8(type).U8((byte)entries.Count).U8(result);
        foreach (var (member, state) in entries) message.U32(member.Role.Id).U8(state);
        return message;
    });
}
