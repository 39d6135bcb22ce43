namespace Realm;

/// <summary>A player who stays at the city's bonfire may take a little experience every few seconds; his client counts them. In the evening all
/// players are invited, and a task pays them for sitting there.</summary>
static class Bonfire
{
    const int Seconds = 10, AwardsADay = 10, Evening = 47;
    const TaskType Line = TaskType.TaskType_SelkaBonfire;
    /// <summary>The share that each award has of the experience that the player needs for his next level.</summary>
    const double Share = 0.005;
    static readonly Counter awards = Counter.Daily("bonfire.awards"), evenings = Counter.Daily("bonfire.evening");

    [Performs(ActivityActions.WarmAtBonfire)]
    public static Result Warm(Player player, uint first, uint second)
    {
        if (!player.IsNearNpc(BonfireRules.Npc)) return Result.TooFar;
        ulong needed = player.Role.ExpOfLevel(player.Server.Tables);
        if (needed == 0) return Result.AtMaximum;
        if (player.Counters[awards] >= AwardsADay) return Result.LimitReached;
        if (!player.Transient<Stay>().Awards.TryTake(player.Server.Timers.Now)) return Result.NotAllowed;
        if (player.Counters.Add(awards) == AwardsADay) player.Counters.Add(DayFlag.WarmedEnough);
        player.GainExperience((int)Math.Ceiling(needed * Share));
        return Result.Answered;
    }

    [Performs(ActivityActions.ComeToBonfire)]
    public static Result Come(Player player, uint first, uint second)
    {
        if (Activities.Refusal(player, Evening) is { } refusal) return refusal;
        if (player.Duty is { } duty) return duty;
        if (player.Tasks.OfLine(Line) is null && TaskRequests.Take(player, Line) != Result.Done) return Result.LimitReached;
        return player.IsNearNpc(BonfireRules.Npc) ? Result.Answered : player.Travel(Npcs.PlaceBefore(player.Server, BonfireRules.Npc)!);
    }

    /// <summary>Clients ask for this task by themselves when the evening begins, wherever the player is and whether or not he has had it
    /// today.</summary>
    [HandsOut(Line)]
    public static Result Invite(Player player, uint id)
    {
        if (player.Tasks.OfLine(Line) is not null) return TaskRequests.AlreadyHeld;
        var refusal = Activities.Refusal(player, Evening);
        // The task counts as today's when the player takes it: if he gives it up, he has been paid for some rounds already.
        if (refusal is null or Result.NotAllowed or Result.LeaveFirst) refusal = player.Counters.Has(evenings) ? Result.LimitReached : null;
        if (refusal is { } reason) return reason == Result.LimitReached && !player.IsNearNpc(BonfireRules.Npc) ? Result.Answered : reason;
        player.Counters.Add(evenings);
        var server = player.Server;
        player.Tasks.Start(Story.Line(player, Line).First(), Schedule.SecondsLeft(server.Row<ActivityRow>(Evening)!.Hours, server.Clock));
        return Result.Done;
    }

    [OnTaskEnd]
    public static void Count(Player player, TaskRow task, TaskEnd how)
    {
        if (task.Line == Line && how == TaskEnd.Rewarded) player.Finish(Deed.Activity, Evening);
    }

    sealed class Stay
    {
        public Allowance Awards { get; } = new(1, Seconds);
    }
}
