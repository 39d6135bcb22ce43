namespace Realm;

/// <summary>The map from which a task's haunted place is entered.</summary>
[Table("Task")]
sealed record HauntRow([Column("relatemap")] uint MapId = 0);

/// <summary>A team's round of ten hauntings. Each haunting is one fight against monsters of the leader's level, and is followed by the
/// next.</summary>
static class Exorcism
{
    const TaskType Line = TaskType.TaskType_QuMo;
    const int Pack = 6, Waves = 3;
    const double Seconds = 300, SecondsAfterVictory = 4;
    const Result TooFew = (Result)(-99990183), NoneLeft = (Result)(-99990184);

    static readonly Counter inRound = Counter.Lifetime("exorcism.round"), points = Counter.Daily("exorcism.points");

    [OnEnter(Order = 1), OnNewDay]
    public static void Tell(Player player)
    {
        player.Send(new FrameWriter(eG2CType.GS_GCNotifyTeamTask).U8((byte)player.Counters[inRound]).U32(player.Tasks.OfLine(Line)?.Id ?? 0));
        player.Send(new FrameWriter(eG2CType.GS_GCNotifyUpdateFengMoPoint).U16((ushort)player.Counters[points]));
    }

    [ReportsDay]
    public static void Report(Player player, DayReport report) => report.Sealings = (ushort)player.Counters[points];

    [HandsOut(Line)]
    public static Result Take(Player player, uint id)
    {
        if (TeamRefusal(player) is { } refusal) return refusal;
        if (player.Tasks.OfLine(Line) is not null) return TaskRequests.AlreadyHeld;
        if (!player.IsNearNpc(TaskRules.Exorcist)) return Result.TooFar;
        if (player.Counters[points] >= ExorcismRules.MostPoints) return NoneLeft;
        foreach (var member in TeamLedBy(player))
        {
            BeginRound(member);
            TellIfUnpaid(member);
        }
        return Result.Done;
    }

    static void BeginRound(Player player)
    {
        if (player.Tasks.OfLine(Line) is { } old) player.Tasks.Drop(old);
        player.Counters.Add(inRound, -ExorcismRules.Round);
        StartNext(player);
    }

    [Enters]
    public static Result? Enter(Player player, uint map)
    {
        if (!Story.Line(player, Line).Any(task => task.MapId == map)) return null;
        if (player.Tasks.OfLine(Line) is not { } task || task.MapId != map
            || player.Server.Maps[map] is not { } ground || Story.Hardest(player, TaskType.TaskType_Kill) is not { Targets: [var kind, ..] })
            return Result.NotAllowed;
        if (player.Hindrance is { } hindrance) return hindrance;
        if (TeamRefusal(player) is { } refusal) return refusal;
        if (player.Role.Place.Map != player.Server.Row<HauntRow>(task.Id)!.MapId) return Result.TooFar;
        var room = player.Server.Rows<RoomRow>().First(row => row.MapId == map) with { Waves = [.. Enumerable.Repeat<int[]>([(int)kind, Pack], Waves)] };
        // The fight keeps no place for a player who logs out, as a player who leaves his team has no part in its round any more.
        var haunt = new SingleRoom(player.Server, ground, room, Pay)
        { TimeLimit = Seconds, SecondsAfterResult = SecondsAfterVictory, EndsWithLink = true };
        foreach (var member in TeamLedBy(player).Where(member => member.Hindrance is null).ToArray())
        {
            // A player who has joined the team since the round began holds no task yet. He begins a round of his own here, so that he is paid too.
            bool joins = member.Tasks.OfLine(Line) is null;
            if (joins) BeginRound(member);
            haunt.Enter(member);
            if (joins) TellIfUnpaid(member);
        }
        return Result.Answered;
    }

    /// <summary>Returns the members of the team that the player leads, or only himself.</summary>
    public static IReadOnlyList<Player> TeamLedBy(Player player) => player.LeadsTeam ? player.Team!.Members : [player];

    static Result? TeamRefusal(Player leader) =>
        TeamLedBy(leader) is not { Count: >= ExorcismRules.FewestPlayers } team ? TooFew
        : team.Any(member => Story.Hardest(member, Line) is null) ? Result.LevelTooLow
        : null;

    static void Pay(Player player)
    {
        if (player.Tasks.OfLine(Line) is not { } task) return;
        bool paid = player.Counters[points] < ExorcismRules.MostPoints;
        if (paid) player.Counters.Add(points, ExorcismRules.PointsEach);
        player.Finish(Deed.Activity, ExorcismRules.Activity);
        // The count is sent before the task ends, as the client notices the end of a round only while it still holds the last task.
        int count = player.Counters.Add(inRound);
        Tell(player);
        if (paid) player.Tasks.Reward(task);
        else player.Tasks.Drop(task);
        if (count >= ExorcismRules.Round) return;
        StartNext(player);
        if (paid) TellIfUnpaid(player);
    }

    static void TellIfUnpaid(Player player)
    {
        if (player.Counters[points] >= ExorcismRules.MostPoints) player.Send(ScriptMessages.Notice("今日的驱魔奖励已领满，接下来不再有赏"));
    }

    static void StartNext(Player player)
    {
        TaskRow[] haunts = [.. Story.Line(player, Line)];
        player.Tasks.Start(haunts[player.Counters[inRound] % haunts.Length]);
        Tell(player);
    }
}
