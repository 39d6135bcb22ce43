namespace Qinglan;

// Tasks with others: the call for help, and activities that bring a task along.
partial class TaskManager
{
    const int TaskLink = 2, JoinLink = 1;

    /// <summary>Whether a call for help waits until the player has a team.</summary>
    public bool isTaskHelp;
    /// <summary>The task that the task window shows, or has shown last.</summary>
    public Task? _currentDesTask;

    public void TaskHelp()
    {
        var me = CharacterPlayer.character_property;
        if (me.teamID == 0)
        {
            isTaskHelp = true;
            return;
        }
        if (isTaskHelp && _currentDesTask is { } task)
        {
            TalkManager.Instance.CallOut(EChatChanel.eChatChannel_Group,
                $"<{TaskLink}_{task.taskID}_{task.taskName}>  {task.recommendLevel}级以上 <{JoinLink}_{me.getRoleID()}_申请入队>");
        }
        isTaskHelp = false;
    }

    public void OnActiveOpenOrClose(object? sender, ActiveEvent change)
    {
        if (sender is not ActivitysDataItem activity || getTaskById(activity.relatedTaskId) is not { } task) return;
        if (change.operatorType == "open" && Level >= activity.level && !_completeTasks.ContainsKey(task.taskID)
            && !ActivityCounts.IsUsedUp(activity)) getTaskByType(task.taskLine);
        if (change.operatorType != "close" || getTask(task.taskID) is null) return;
        isGiveUpTask = true;
        giveUpTask(task.taskLine, 0);
        giveUpTask(task.taskID);
    }

    /// <summary>Called when the player has stayed long enough in the zone of a timed task. Hands the task in.</summary>
    public void OnTimerTaskComplete(object? sender, NPCTimerEvent timer)
    {
        if (sender is not NPCColliderDetect zone || zone.OwnerNPC?.mapID != CurrentMap || !_completeTasks.TryGetValue(timer.id, out var task)) return;
        if (task.finish_value1 > 0 && getTaskTimes(task.taskLine) >= task.finish_value1) return;
        zone.TickRestart(timer.id);
        new GCSubmitTask(timer.id).Send();
    }
}
