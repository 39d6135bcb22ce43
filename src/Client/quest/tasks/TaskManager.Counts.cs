using static Rules.TaskType;

namespace Qinglan;

// How often the lines were done today, and the requests to take or give up one of their tasks.
partial class TaskManager
{
    public const int EachDay = TaskRules.DailyTasks;
    const int GuildActivity = 31, StarActivity = 58;

    /// <summary>The last row of each line.</summary>
    readonly Dictionary<TaskType, int> _taskId = [];
    bool m_LastTaskIsFinished;

    /// <summary>The last request gave a task up, which decides what its answer says.</summary>
    public bool isGiveUpTask;
    /// <summary>The last exorcism of a round has just been counted.</summary>
    public bool isFinishQuMo;
    /// <summary>Points for sealing demons.</summary>
    public int fengmo;
    public int _dailyTaskTime;

    /// <summary>As the server last told them.</summary>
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

    /// <summary>The server chooses the task.</summary>
    public void getTaskByType(TaskType _type) => new GCAcceptDialyTaskReq(_type, take: true, 0).Send();

    /// <summary>Only asks: the book changes with the answer.</summary>
    public void giveUpTask(TaskType _type, uint TaskId) => new GCAcceptDialyTaskReq(_type, take: false, TaskId).Send();

    /// <summary>Takes a task out of the book. Whoever has given it offers it again.</summary>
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

    /// <returns>Whether there was one.</returns>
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

    /// <param name="bol">The last task is finished; the next call without it sets out for its task.</param>
    public void NextDayTask(bool bol, uint taskID)
    {
        if (!bol && m_LastTaskIsFinished) DoTask(taskID);
        m_LastTaskIsFinished = bol;
    }

    static ActivitysDataItem Activity(int id) => ConfigDataManager.GetInstance().GetActivitys().getActivitysData(id);
}
