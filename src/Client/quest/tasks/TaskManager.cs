using static Qinglan.eTaskState;
using static Rules.TaskType;

namespace Qinglan;

/// <summary>The task book: all tasks of the table, sorted by their states. The server tells which tasks the player holds or has done. Which ones he
/// can take next, the client works out itself.</summary>
sealed partial class TaskManager
{
    public const int MAIN_TASK_LINE = (int)TaskType_Main;
    const int LoggedAsProgress = 2;

    readonly OrderedDictionary<uint, Task> _acceptTasks = [], _progressingTasks = [], _completeTasks = [], _rewardTasks = [];
    /// <summary>The lines of which the server has reported a task below the player's level. Their tasks are not offered.</summary>
    readonly HashSet<TaskType> _rejectLaterals = [];
    bool _firstRecv = true;

    public static TaskManager Instance => One<TaskManager>.Instance;

    public Dictionary<uint, Task> TaskHash { get; } = [];
    /// <summary>The first task of the main line.</summary>
    public uint FirstID { get; set; }
    /// <summary>Whether the next report of tasks is the first one of this login, which replaces all that is known.</summary>
    public bool FirstRecv { get => _firstRecv; set => _firstRecv = value; }
    /// <summary>The task of the main line that the player does, can take next, or has done last; null before the server's first report of
    /// tasks.</summary>
    public Task? MainTask { get; set; }

    static int Level => CharacterPlayer.character_property.getLevel();
    static int CurrentMap => CharacterPlayer.character_property.getServerMapID();

    /// <summary>Applies the server's report of tasks. If it is empty, the player is new and is offered the first task of the main line.</summary>
    public void processTask(IReadOnlyList<TaskNews> entries)
    {
        if (_firstRecv) EmptyTables();
        foreach (var entry in entries)
            if (getTaskById(entry.Id) is { } task) Apply(task, entry);
        var last = getTaskById(entries.Count > 0 ? entries[^1].Id : FirstID);
        if (entries.Count == 0 && last is not null) changeTaskState(last, eCanAccept);
        _firstRecv = false;
        CollectionManager.Instance.RefreshTaskCollectionObject();
        setNPCInfo();
        RedrawWindows();
        if (last?.taskLine != TaskType27_HuangBang) return;
        GuanZhiXiTongManager.Instance.RefreshHuangBanTaskInfo(GuanZhiXiTongManager.Instance.currentHuangBangRenWu);
    }

    /// <summary>Updates all windows that show tasks. The tracker is updated even without any task, so that it does not go on showing the last
    /// one.</summary>
    static void RedrawWindows()
    {
        TaskFollowListView.Instance?.updateTask(true);
        UIManager.Instance.ViewOf<TaskView>(TaskView.Window)?.Redraw();
        UIManager.Instance.ViewOf<ShowTask>(ShowTask.Window)?.Redraw();
        Gate.Send(MsgConstant.MSG_KILLTASK);
    }

    public void changeTaskState(Task task, eTaskState state)
    {
        task.taskState = state;
        if (task.IsMain) MainTask = task;
        Move(task);
        MarkPeople(task);
        if (state is not (eCanAccept or eFinish)) return;
        var trigger = new Trigger(state == eCanAccept ? TriggerType.QuestionCanReceive : TriggerType.QuestionComplate, $"{task.taskID}");
        Gate.Send(MsgConstant.MSG_GUIDE_SEND_TRIGGER, trigger);
    }

    public static void MarkPeople(Task task)
    {
        var people = NPCManager.Instance;
        people.markNPCTag(people.getNPCByID(task.acceptNPCID));
        people.markNPCTag(people.getNPCByID(task.submitNPCID));
    }

    public void UpdateConditionData(Task task, IReadOnlyList<IdStruct> conditions)
    {
        bool keepsBest = (task.finishType, task.FirstOfParam(0)) is (eTaskFinish.equipPlus, 3)
            or (eTaskFinish.jiNengLevel or eTaskFinish.tianFuLevel, 1);
        if (keepsBest) ConditionAddDataIfBetterValue(task, conditions);
        else CurConditionAddData(conditions, task);
    }

    public void ConditionAddDataIfBetterValue(Task task, IReadOnlyList<IdStruct> conditions)
    {
        if (task.curCondition is not [var best, ..]) CurConditionAddData(conditions, task);
        else if (conditions.FirstOrDefault(told => told.Value > best.Value) is { } better) best.Value = better.Value;
    }

    public void CurConditionAddData(IReadOnlyList<IdStruct> conditions, Task task) => task.curCondition = [.. conditions];

    /// <summary>Sends the player back to hand in a task, once he has gathered enough items for it.</summary>
    public void OnTaskComplete(Task task)
    {
        if (Global.InMapType(MapCate.City, MapCate.Field) && followTask is { taskState: eFinish, finishType: eTaskFinish.getBindItem })
            TaskFollowListView.Instance?.OnSelectTaskClick(followTask.taskID);
    }

    /// <summary>Called when the player has passed a gate of a dungeon. The server decides whether that finishes a task.</summary>
    public void checkTaskComplete(eTaskFinish type, params object[] checkParams)
    {
        if (type != eTaskFinish.finishGate) return;
        foreach (var task in _progressingTasks.Values.Where(task => task.finishType != type)) task.finishGateNum++;
    }

    /// <summary>Called when the player leaves the world, and when his role enters it again after a lost connection: forgets the states and the
    /// progress of all tasks.</summary>
    public void Clear()
    {
        foreach (var task in TaskHash.Values) (task.curCondition, task.taskState, task.underlineTime) = ([], eInit, 0);
    }

    /// <summary>Called when the player leaves the world, and when his role enters it again after a lost connection: forgets all else about his
    /// tasks.</summary>
    public void clearTaskData()
    {
        _firstRecv = true;
        StopCurrentTask();
        ForgetWalk();
        curTargetPos = default;
        isQuMoFightAuto = isFinishQuMo = isTaskHelp = isGiveUpTask = m_LastTaskIsFinished = false;
        _acceptEffect = _finishEffect = null;
        MainTask = CurrentTask = _currentDesTask = null;
        fengmo = 0;
        TaskTimes.Clear();
        EmptyTables();
    }

    void EmptyTables()
    {
        foreach (var table in new[] { _acceptTasks, _progressingTasks, _completeTasks, _rewardTasks }) table.Clear();
        _rejectLaterals.Clear();
    }

    void Apply(Task task, TaskNews entry)
    {
        if (task.IsTimeLimitTask)
        {
            task.underlineTime = entry.ScenarioOrDeadline;
            setTaskTimes(task.taskLine, entry.LineCount, true);
        }
        else ScenarioManager.Instance.setHadPlaying(task.taskID, entry.ScenarioOrDeadline);
        if (!task.IsMain && task.finishLevel < Level)
        {
            _rejectLaterals.Add(task.taskLine);
            return;
        }
        if (task.IsMain && _firstRecv) LoadAllPrevTasksBranchTask(task);
        else if (task.IsMain) EnterCutScene(task);
        task.finishGateNum = entry.State == eInProgress ? 0 : 1;
        changeTaskState(task, entry.State);
        UpdateConditionData(task, entry.Conditions);
    }

    void EnterCutScene(Task task)
    {
        if (MainTask is null || task.cutSceneId == 0 || task.taskState == eInProgress || CurrentMap != task.mapId) return;
        if (ConfigDataManager.GetInstance().getCutScene().getCutSceneVoByID(MainTask.cutSceneId) is { triggleType: eCutSceneTriggerType.task } scene)
            MessageManager.Instance.sendMessageChangeScene(scene.mapid, false, false);
    }

    /// <summary>Puts a task into the table of its state.</summary>
    void Move(Task task)
    {
        uint id = task.taskID;
        task.notEnoughLevel = task.taskState == eCanAccept && Level < task.startLevel;
        switch (task.taskState)
        {
            case eCanAccept when !_rejectLaterals.Contains(task.taskLine):
                _acceptTasks.TryAdd(id, task);
                _rewardTasks.Remove(task.prevTask);
                break;
            case eInProgress:
                _acceptTasks.Remove(id);
                _completeTasks.Remove(id);
                _progressingTasks.TryAdd(id, task);
                break;
            case eFinish:
                _acceptTasks.Remove(id);
                _progressingTasks.Remove(id);
                _completeTasks.TryAdd(id, task);
                if (!_firstRecv) OnTaskComplete(task);
                break;
            case eAward:
                _completeTasks.Remove(id);
                _progressingTasks.Remove(id);
                _rewardTasks.TryAdd(id, task);
                getNextTask(task);
                if (LoggedAs(task.taskLine) is { } action) SDKManager.Instance.SendPlayerAction(LoggedAsProgress, action, (int)id, 1);
                break;
        }
    }

    static USER_LOG_ACTION? LoggedAs(TaskType line) => line switch
    {
        TaskType_Main => USER_LOG_ACTION.USER_LOG_ACTION_MAIN_TASK,
        TaskType_Other => USER_LOG_ACTION.USER_LOG_ACTION_Other_TASK,
        TaskType_Daily => USER_LOG_ACTION.USER_LOG_ACTION_DAILY_TASK,
        TaskType_Guild => USER_LOG_ACTION.USER_LOG_ACTION_GUILD_TASK,
        _ => null,
    };
}
