using static Rules.TaskType;

namespace Qinglan;

// The server's count for each line, and the requests to take a task of a line or give it up.
partial class TaskManager
{
    public const int EachDay = TaskRules.DailyTasks;
    const int GuildActivity = 31, StarActivity = 58;

    /// <summary>The id of the last task in each line.</summary>
    readonly Dictionary<TaskType, int> _taskId = [];
    bool m_LastTaskIsFinished;

    /// <summary>Whether the last request gave a task up, as the message for the server's answer depends on that.</summary>
    public bool isGiveUpTask;
    /// <summary>Whether a round of exorcisms is complete, and another one has not been offered yet.</summary>
    public bool isFinishQuMo;
    /// <summary>The points that the player has got today for sealing demons.</summary>
    public int fengmo;
    public int _dailyTaskTime;

    /// <summary>The server's latest count for each line: the tasks that the player has taken today, the exorcisms of the present round, or the paid
    /// rounds of a task with a time limit.</summary>
    public Dictionary<TaskType, int> TaskTimes { get; } = [];

    public int getTaskTimes(TaskType type) => TaskTimes.GetValueOrDefault(type);

    public void setTaskTimes(TaskType type, int times, bool notify)
    {
        TaskTimes[type] = times;
        if (type is TaskType_Daily or TaskType_Guild) EDispatcher.GetInstance().OnActiveNoticeChange();
        if (type == TaskType27_HuangBang) ActivitysManager.Instance.AddActiveRemainTime(BoardPrices.Activity, times);
        if (type == TaskType26_XingYao) ActivitysManager.Instance.AddActiveRemainTime(StarActivity, times);
        if (notify) EDispatcher.GetInstance().OnTaskTimeUpdate(type);
        TaskFollowListView.Instance?.updateTask(false);
    }

    public int GetDailyTaskRMTime(TaskType type) => _dailyTaskTime = EachDay - getTaskTimes(type);
    public bool CheckDailyTaskRMTime() => GetDailyTaskRMTime(TaskType_Daily) > 0 && Level >= Activity(TaskRules.DailyActivity).level;
    public bool CheckGuildTaskRMTime() => GetDailyTaskRMTime(TaskType_Guild) > 0 && Level >= Activity(GuildActivity).level;

    public void setId(TaskType ttyp, int id) => _taskId[ttyp] = id;
    public int getTaskId(TaskType type) => _taskId.GetValueOrDefault(type);

    /// <summary>Asks the server for a task of this line. The server chooses the task.</summary>
    public void getTaskByType(TaskType _type) => new GCAcceptDialyTaskReq(_type, take: true, 0).Send();

    /// <summary>Asks the server to give up a task. The task book changes only with the answer.</summary>
    public void giveUpTask(TaskType _type, uint TaskId) => new GCAcceptDialyTaskReq(_type, take: false, TaskId).Send();

    /// <summary>Removes a task from the task book. The NPC who gives it offers it again.</summary>
    public void giveUpTask(uint _taskId)
    {
        if (MainTask?.taskID == _taskId) MainTask = null;
        if (!_acceptTasks.Remove(_taskId) && !_progressingTasks.Remove(_taskId) && !_completeTasks.Remove(_taskId)) return;
        if (followTask?.taskID == _taskId) StopCurrentTask();
        if (TaskHash[_taskId] is { acceptNPCID: not 0 } offered) changeTaskState(offered, eTaskState.eCanAccept);
        else MarkPeople(TaskHash[_taskId]);
        CollectionManager.Instance.RemoveThingsOf(_taskId);
        RedrawWindows();
    }

    /// <returns>Whether there was any task of this type.</returns>
    public bool clearAllTaskByType(TaskType _type)
    {
        var tasks = GetTaskItemByType(_type);
        foreach (var task in tasks)
        {
            _completeTasks.Remove(task.taskID);
            _progressingTasks.Remove(task.taskID);
        }
        return tasks.Count > 0;
    }

    /// <param name="bol">True if the last task is finished. The next call with false then sends the player to its task.</param>
    public void NextDayTask(bool bol, uint taskID)
    {
        if (!bol && m_LastTaskIsFinished) DoTask(taskID);
        m_LastTaskIsFinished = bol;
    }

    static ActivitysDataItem Activity(int id) => ConfigDataManager.GetInstance().GetActivitys().getActivitysData(id);
}
