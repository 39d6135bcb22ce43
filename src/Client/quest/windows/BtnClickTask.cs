namespace Qinglan;

/// <summary>A button in a talk, or a row in the list of all tasks. The name of its node tells which one it is.</summary>
sealed class BtnClickTask : Component
{
    /// <summary>What a row in a talk stands for.</summary>
    public const int OfTask = 0, OfFunction = 1, OfScript = 2, Leaves = 3;

    public uint _actionID;
    public int _index;

    public int type { get; set; }
    public Task? RelateTask { get; set; }
    public npcFunction? RelateFunction { get; set; }
    public NPCAction? NpcAction { get; set; }
    public ShowTask? ShowTask { get; set; }

    static TaskManager Tasks => TaskManager.Instance;

    public override void OnClick()
    {
        if (Node.Name == "npcDialog") Continue();
        else if (Node.Name.Contains("npc_task")) Choose();
        else if (Node.Name == "task") OpenList();
        else if (uint.TryParse(Node.Name, out uint id) && Tasks.getTaskById(id) is { } task) ShowTask?.showDetail(task);
    }

    /// <summary>Opens the list of tasks. The talk closes first, as its figure would stand in front of the list.</summary>
    static void OpenList()
    {
        UIManager.Instance.closeWindow(TaskPage.Window);
        FastOpenManager.Open(TaskView.Window);
    }

    void Choose()
    {
        switch (type)
        {
            case OfTask when RelateTask is { finishType: eTaskFinish.getItem, taskState: not eTaskState.eCanAccept }:
                SubmitProps(RelateTask);
                break;
            case OfTask:
                NPCTaskDialogView.Instance?.showTask(RelateTask);
                break;
            case OfFunction when RelateFunction is not null:
                NPCFunctionManager.Instance.showFunction(RelateFunction);
                break;
            case OfScript:
                LuaAction.sendAction(_actionID, (uint)_index, NpcAction?.OwnerNPC?.InstanceId ?? 0);
                break;
            case Leaves:
                UIManager.Instance.closeWindow(TaskPage.Window);
                break;
        }
    }

    /// <summary>Hands the items over, or sets out to get them if the player lacks some.</summary>
    static void SubmitProps(Task task)
    {
        if (Tasks.TaskNeedItemIsEnough(task))
        {
            Tasks.followTask = task;
            NPCTaskDialogView.Instance?.showTask(task);
            return;
        }
        UIManager.Instance.closeAllUI(false, false);
        Tasks.DoTask(task.taskID);
    }

    void Continue()
    {
        var page = UIManager.Instance.ViewOf<TaskPage>(TaskPage.Window);
        page?.CancleInvokeTime();
        // A task that is done in a window: when the talk has ended, that window opens.
        var begun = Tasks.CurrentTask is { taskState: eTaskState.eInProgress, functionId: not 0 } task ? task : null;
        if (Tasks.isTaskDialogNotOver()) page?.ShowNextLine();
        else if (UIManager.Instance.isWindowOpen(TaskPage.Window))
        {
            UIManager.Instance.closeWindow(TaskPage.Window);
            if (begun is not null) Tasks.DoTask(begun.taskID);
        }
        if (Tasks.followTask is { } followed) Tasks.AutoTheTypeTask(followed, false);
    }
}

/// <summary>A row of the tracker. Its node is named by the id of the task.</summary>
sealed class BtnClickTaskFollow : Component
{
    public override void OnClick()
    {
        if (CharacterPlayer.sPlayerMe?.HasBuff(BUFF_TYPE.BT_FOLLOWER_TEAM) == true)
            ViewHelper.DisplayMessageLanguage("eTeam_FOLLOWER_TEAM_CanNotDoThis");
        else if (uint.TryParse(Node.Name, out uint id) && id != 0) TaskManager.Instance.DoTask(id);
    }
}
