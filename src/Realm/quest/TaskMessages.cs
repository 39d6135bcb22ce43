namespace Realm;

static class TaskMessages
{
    const ushort InProgress = 0, Finished = 1, Rewarded = 2;

    /// <summary>The states of these tasks. A message without any task means that the first task of the main line can be taken.</summary>
    public static FrameWriter States(TaskState state, IReadOnlyCollection<TaskRow> tasks)
    {
        var w = new FrameWriter(eG2CType.G2C_NotifyTaskInfo).U32((uint)tasks.Count);
        foreach (var task in tasks)
        {
            var held = state.Held.GetValueOrDefault(task.Id);
            var conditions = held is null ? [] : task.Conditions.ToArray();
            w.U32(task.Id).U16(held is null ? Rewarded : held.Finished ? Finished : InProgress)
                .U32(task.Goal == eTaskFinish.guaji ? held?.Deadline ?? 0 : 0).U16((ushort)(held?.Rounds ?? 0)).U16((ushort)conditions.Length);
            foreach (var (key, _) in conditions) w.U32(key).U16((ushort)held!.Counts.GetValueOrDefault(key));
        }
        return w;
    }

    public static FrameWriter Gone(uint task) => new FrameWriter(eG2CType.G2C_NotifyGiveUpTask).U32(task);

    /// <summary>Tells the client that a task of this line was taken, which makes it close its windows.</summary>
    public static FrameWriter Taken(TaskType line) => new FrameWriter(eG2CType.G2C_AcceptDialyTaskRes).U16((ushort)line).I32(0);

    /// <summary>How many tasks of a line count for today. The last two numbers are used by the office board only.</summary>
    public static FrameWriter Count(TaskType line, int count, int rerolls = 0, uint boardTask = 0) =>
        new FrameWriter(eG2CType.GS_UpdateTaskCount).U8((byte)line).U16((ushort)count).I32(rerolls).U32(boardTask);

    public static FrameWriter Scenario(TaskRow task) => new FrameWriter(eG2CType.G2C_NotifySendNPCDialogue).U8(task.Opening).U32(task.Id);
}
