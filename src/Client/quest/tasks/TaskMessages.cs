namespace Qinglan;

/// <summary>What the server says of one task.</summary>
/// <param name="ScenarioOrDeadline">The deadline of a task with a time limit; else its scenario that has been played.</param>
/// <param name="LineCount">How many rounds of this task the server has paid; only set for a task with a time limit.</param>
sealed record TaskNews(uint Id, eTaskState State, uint ScenarioOrDeadline, int LineCount, List<IdStruct> Conditions)
{
    public static TaskNews Read(ref FrameReader r) => new(r.U32(), eTaskState.eInProgress + r.U16(), r.U32(), r.U16(),
        r.List(r.U16(), static (ref pair) => new IdStruct(pair.I32(), pair.U16())));
}

[ServerMessage(eG2CType.G2C_NotifyTaskInfo)]
sealed class GSNotifyTaskInfo : ServerMessage
{
    const uint Bonfire = 800000003;

    List<TaskNews> entries = [];

    protected override void Read(ref FrameReader r) => entries = r.List((int)Math.Min(r.U32(), ushort.MaxValue), TaskNews.Read);

    protected override void Apply()
    {
        if (entries.Exists(entry => entry is { Id: Bonfire, State: eTaskState.eAward }))
            UIManager.Instance.ShowDialog(eDialogSureType.eSelkaGouhuo, LanguageManager.GetText("beautiful_light_finish"));
        TaskManager.Instance.processTask(entries);
        if (entries.Count > 0) Gate.Send(MsgConstant.MSG_SHENGWANG_NOTIFY);
    }
}

[ServerMessage(eG2CType.G2C_AcceptDialyTaskRes)]
sealed class GSAcceptDialyTaskRes : ServerMessage
{
    TaskType line;
    int result;

    protected override void Read(ref FrameReader r) => (line, result) = ((TaskType)r.U16(), r.I32());

    protected override void Apply()
    {
        if (line <= TaskType.taskType_masterTask && result >= 0) UIManager.Instance.closeAllUI(false, false);
    }
}

[ServerMessage(eG2CType.G2C_NotifyGiveUpTask)]
sealed class GSNotifyGiveUpTask : ServerMessage
{
    uint task;

    protected override void Read(ref FrameReader r) => task = r.U32();
    protected override void Apply() => TaskManager.Instance.giveUpTask(task);
}

[ServerMessage(eG2CType.GS_UpdateTaskCount)]
sealed class UpdateTaskCount : ServerMessage
{
    TaskType line;
    int count, rerolls, boardTask;

    protected override void Read(ref FrameReader r)
    {
        line = (TaskType)r.U8();
        count = r.U16();
        rerolls = r.I32();
        boardTask = r.I32();
    }

    protected override void Apply()
    {
        var office = GuanZhiXiTongManager.Instance;
        if (line == TaskType.TaskType27_HuangBang) office.RefreshHuangBanTaskInfo(office.currentHuangBangRenWu = new(boardTask, rerolls));
        TaskManager.Instance.setTaskTimes(line, count, true);
    }
}

[ServerMessage(eG2CType.GS_GCNotifyTeamTask)]
sealed class NotifyTeamTask : ServerMessage
{
    byte count;

    protected override void Read(ref FrameReader r)
    {
        count = r.U8();
        r.Skip(sizeof(uint) /* the task */);
    }

    protected override void Apply() => TaskManager.Instance.setTaskTimes(TaskType.TaskType_QuMo, count, true);
}

[ServerMessage(eG2CType.GS_GCNotifyUpdateFengMoPoint)]
sealed class NotifyUpdateFengMoPoint : ServerMessage
{
    ushort points;

    protected override void Read(ref FrameReader r) => points = r.U16();
    protected override void Apply() => TaskManager.Instance.fengmo = points;
}

sealed class GCAcceptTask(uint taskID) : ClientRequest(eC2GType.C2G_AcceptTask)
{
    protected override void Write(FrameWriter w) => w.U32(taskID);
}

sealed class GCSubmitTask(uint taskID) : ClientRequest(eC2GType.C2G_SubmitTask)
{
    protected override void Write(FrameWriter w) => w.U32(taskID);
}

/// <summary>Hands items over by a button of the tracker.</summary>
sealed class GCAskSubmitItemTask(uint u32TaskID, ushort u16BagIndex) : ClientRequest(eC2GType.C2G_GCAskSubmitItemTask)
{
    protected override void Write(FrameWriter w) => w.U32(u32TaskID).U16(u16BagIndex);
}

/// <summary>Hands items over in a talk. This request has the same number as the one above, but a larger field for the place in the bag.</summary>
sealed class GCAskCommitTask(uint taskId, uint index) : ClientRequest(eC2GType.C2G_GCAskSubmitItemTask)
{
    protected override void Write(FrameWriter w) => w.U32(taskId).U32(index);
}

/// <summary>Takes a task of a line, or gives it up. Without an id the line alone decides.</summary>
sealed class GCAcceptDialyTaskReq(TaskType line, bool take, uint u32taskID) : ClientRequest(eC2GType.C2G_GCAcceptDialyTaskReq)
{
    protected override void Write(FrameWriter w) => w.U16((ushort)line).Bool(take).U32(u32taskID);
}
