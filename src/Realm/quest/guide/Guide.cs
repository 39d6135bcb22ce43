namespace Realm;

[Saved("guide")]
sealed class GuideState
{
    public HashSet<int> DoneGroups { get; } = [];
}

/// <param name="Param">The task that starts this step, if a task starts it.</param>
[Table("Guide")]
sealed record GuideRow(int Group, int Trigger, [Column("Params")] uint Param = 0)
{
    const int ByTask = 9;

    public bool IsStartedByTask => Trigger == ByTask;
}

/// <summary>Remembers which groups of steps in the client's guide a role has done. A task that only exists to start such a group is rewarded together
/// with it.</summary>
static class Guide
{
    /// <summary>Sends the groups that are done. At the log-in this comes before the tasks, as their states start steps of the guide.</summary>
    [OnEnter(Order = -1)]
    public static void Tell(Player player)
    {
        var done = player.Role.State<GuideState>().DoneGroups;
        int count = done.DefaultIfEmpty(-1).Max() + 1;
        var w = new FrameWriter(eG2CType.GSNotifyGuideList).U16((ushort)count);
        for (int group = 0; group < count; group++) w.Bool(done.Contains(group));
        player.Send(w);
    }

    [Answers(eC2GType.C2G_AskGuideComplate, Skips = 1)]
    public static Result Complete(Player player, ref FrameReader r)
    {
        int group = r.U16();
        GuideRow[] steps = [.. player.Server.Rows<GuideRow>().Where(step => step.Group == group)];
        if (r.Short || steps.Length == 0) return Result.Invalid;
        var task = steps.Where(step => step.IsStartedByTask).Select(step => player.Server.Row<TaskRow>(step.Param)).FirstOrDefault();
        if (task is not null && !player.Tasks.Holds(task.Id)) return Result.Answered;
        player.Role.State<GuideState>().DoneGroups.Add(group);
        if (task is not null) player.Tasks.Reward(task);
        return Result.Answered;
    }
}
