using static Qinglan.eTaskState;

namespace Qinglan;

// The talk by which a task is taken or handed in.
partial class TaskManager
{
    /// <summary>The task about which the player talks, or has talked last.</summary>
    public Task? CurrentTask { get; private set; }

    /// <summary>Whether there is a line to show. After the last one the scenario plays, and then the task is taken or handed in.</summary>
    /// <param name="task">The task whose talk begins; null to go on with the current talk.</param>
    public bool isTaskDialogNotOver(Task? task = null)
    {
        if (task is not null)
        {
            CurrentTask = task;
            task.currentStep = 0;
            if (task.notEnoughLevel) return false;
        }
        else if (CurrentTask is { taskLine: TaskType.TaskType_Merry, taskState: eFinish } && !JiaoMarrryTask()) return false;
        if (CurrentTask is not { } current) return false;
        if (current.currentStep < Pages(current).Lines.Count) return true;
        ScenarioManager.Instance.showScenario(current, submitTask, eTriggerType.notTrigger);
        return false;
    }

    /// <summary>The next line and the words of its button.</summary>
    public string[] getTaskDialog()
    {
        if (CurrentTask is not { } task) return ["", ""];
        var (lines, buttons) = Pages(task);
        int step = task.currentStep++;
        return [lines.ElementAtOrDefault(step) ?? "", buttons.ElementAtOrDefault(step) ?? ""];
    }

    /// <summary>Closes all windows for a scenario, even the talk with its figure.</summary>
    public void NeedShowJuQing() => UIManager.Instance.closeAllUI(false, false, endsLine: true);

    public void submitTask()
    {
        if (CurrentTask is { taskState: eFinish } finished) HandIn(finished);
        else if (CurrentTask is { taskState: eCanAccept } offered) Accept(offered);
    }

    public void SendAskSubmitItemTask(uint taskId, int bagIndex) => new GCAskSubmitItemTask(taskId, (ushort)bagIndex).Send();

    static (List<string> Lines, List<string> Buttons) Pages(Task task) => task.taskState switch
    {
        eCanAccept => (task.startNPCDialog, task.startBtn),
        eInProgress => (task.progressDialog, task.progressBtn),
        eFinish => (task.finishNPCDialog, task.finishBtn),
        _ => ([], []),
    };

    void HandIn(Task task)
    {
        new GCSubmitTask(task.taskID).Send();
        playEffect(true);
        if (task.taskLine != TaskType.TaskType_Guild) return;
        var guild = GuildTaskManager.Instance;
        if (guild.RemainNum == 1) ViewHelper.DisplayMessageLanguage("本周的帮派任务已全部完成");
        else
        {
            guild.OpenWindows();
            guild.IsRefresh = true;
        }
    }

    /// <summary>Takes a task. The state that is set here lasts until the server's answer.</summary>
    void Accept(Task task)
    {
        bool onlyTalk = task.finishType == eTaskFinish.npcDialog;
        if (!onlyTalk && Level < task.startLevel)
        {
            Refuse("no_enough_level");
            return;
        }
        changeTaskState(task, onlyTalk ? eFinish : eInProgress);
        playEffect(false);
        new GCAcceptTask(task.taskID).Send();
    }
}
