using static Rules.TaskType;

namespace Qinglan;

/// <summary>The tracker at the left of the screen: a row for each task that the player holds.</summary>
sealed class TaskFollowListView : HelperView
{
    const int StarTasks = 200, PromptDelay = 3, PromptSeconds = 10;
    const uint GuidedTask = 701010101;
    const int TreasureBind = 46, GuidedBind = 1, NoBind = 0;

    [Child("list")] ScrollView list = null!;
    [Child("list/item")] Node _taskFollowTemplate = null!;
    [Child("list/grid")] Node _taskFollowGridTemplate = null!;
    [Child("empty")] Node empty = null!;

    /// <summary>The labels with a countdown behind the name of their task.</summary>
    readonly Dictionary<Label, Task> eventTasks = [];
    List<Task> shown = [];

    public static TaskFollowListView? Instance { get => field.Exists ? field : null; private set; }

    static TaskManager Tasks => TaskManager.Instance;

    public override void Wake()
    {
        Instance = this;
        // The list itself takes no taps, so that a tap below the last row reaches the ground.
        list.Node.Get<HitBox>().Enabled = false;
        empty.Events.Click = static _ => FollowOffer();
    }

    public override void Start() => updateTask(true);

    public override void OnEnable()
    {
        WhileShown(() => Dispatcher.PlayerLevel += updateTaskByLvUp, () => Dispatcher.PlayerLevel -= updateTaskByLvUp);
        WhileShown(() => Dispatcher.ttu += OnTaskTimeUpdate, () => Dispatcher.ttu -= OnTaskTimeUpdate);
        Every(0, 1, TickTime);
        OfferNextRound();
    }

    /// <summary>Offers another round of exorcisms. Called when the tracker opens, and after a change of map during which it has stayed
    /// open.</summary>
    public void OfferNextRound()
    {
        Cancel(IsGetQuMoTask);
        if (Tasks.isFinishQuMo) After(PromptDelay, IsGetQuMoTask);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        Cancel(TickTime);
        Cancel(IsGetQuMoTask);
    }

    /// <param name="forceUpdateShowList">Whether the list is also redrawn if there is no task.</param>
    public void updateTask(bool forceUpdateShowList)
    {
        var tasks = Tasks.getTaskCompleteAndPro();
        if (tasks.Count > 0 || forceUpdateShowList) showList(tasks);
    }

    public void showList(List<Task> tasks)
    {
        eventTasks.Clear();
        ViewHelper.FormatTemplate(_taskFollowTemplate, _taskFollowGridTemplate, tasks, (Task task, int index, Node row) => Fill(task, index, row));
        ShowOffer(tasks.Count == 0);
        // After a new task the list scrolls to its top, so that the player sees the task.
        if (tasks.Except(shown).Any()) SetSpringPos();
        shown = tasks;
        foreach (var task in tasks)
        {
            if (task.taskState == eTaskState.eFinish && task == Tasks.followTask && Tasks.isCollectionTask) Tasks.TaskFollowPathFinding(task);
            Tasks.AutoTheTypeTask(task, true);
        }
    }

    public void updateGetItemTask()
    {
        if (Tasks.CheckHaveProgressingTaskByFinishType(eTaskFinish.getItem) || Tasks.CheckHaveProgressingTaskByFinishType(eTaskFinish.xingyao))
            updateTask(false);
    }

    /// <summary>Updates the marks above the NPCs, as some offer a task only from a certain level on.</summary>
    public void updateTaskByLvUp()
    {
        foreach (var task in Tasks.getTaskCompleteAndPro().Concat(Tasks.getTaslAcceptList())) TaskManager.MarkPeople(task);
    }

    /// <summary>Notes when a round of exorcisms is complete. The rows need no update, as they are redrawn after every new count anyway.</summary>
    public void OnTaskTimeUpdate(TaskType tt)
    {
        if (tt is TaskType_QuMo or TaskType_Daily && Tasks.IsHaveTaskByType(TaskType_QuMo) && Tasks.getTaskTimes(TaskType_QuMo) == ExorcismRules.Round)
            Tasks.isFinishQuMo = true;
    }

    /// <summary>Acts as if the player had tapped the row of this task.</summary>
    public void OnSelectTaskClick(uint taskId) => _taskFollowGridTemplate.Children.Select(row => row.Children[0])
        .FirstOrDefault(target => target.Name == $"{taskId}")?.Get<BtnClickTaskFollow>().OnClick();

    public void SetSpringPos() => list.ScrollTo(default);

    public void TickTime()
    {
        uint now = Global.getServetTime();
        foreach (var (name, task) in eventTasks.ToArray())
            if (task.underlineTime <= now) Tasks.giveUpTask(task.taskID);
            else name.Text = WithCountdown(task);
    }

    /// <summary>Asks whether the player wants another round of exorcisms, if he can take one.</summary>
    public void IsGetQuMoTask()
    {
        Tasks.isFinishQuMo = false;
        if (Tasks.fengmo >= ExorcismRules.MostPoints || !TeamManager.Instance.BSelfLeader()) return;
        UIManager.Instance.ShowMessageBox(LanguageManager.GetText("exorcism_tips"), GoToExorcist, null, PromptSeconds, "", "确定", "取消");
    }

    static void GoToExorcist()
    {
        if (NPCManager.Instance.getNPCByID(TaskRules.Exorcist) is not { } npc || !TaskManager.MaySetOutTo(npc)) return;
        UIManager.Instance.closeAllUI(false, false);
        Tasks.FindPathByNPC(npc);
    }

    static string WithCountdown(Task task)
    {
        long left = Math.Max((long)task.underlineTime - Global.getServetTime(), 0);
        return $"{task.taskName}  [DD3939FF]{left / 60:D2}:{left % 60:D2}[-]";
    }

    /// <summary>The name of a task, with its number within the day or the round if its line has such numbers. Null for lines whose tasks may show a
    /// countdown instead.</summary>
    static string? WithCount(Task task)
    {
        int times = Tasks.getTaskTimes(task.taskLine);
        return task.taskLine switch
        {
            TaskType_Daily or TaskType25_ZhiYe => $"{task.taskName} ({times}/{TaskManager.EachDay})",
            TaskType_QuMo => $"{task.taskName} ({times + 1}/{ExorcismRules.Round})",
            TaskType26_XingYao => $"{task.taskName} ({times}/{StarTasks})",
            TaskType_Guild or TaskType_Epic => task.taskName,
            _ => null,
        };
    }

    void Fill(Task task, int index, Node row)
    {
        var name = row.Get<Label>("taskName");
        string? counted = WithCount(task);
        bool countsDown = counted is null && task is { IsTimeLimitTask: true, underlineTime: not 0 };
        if (countsDown) eventTasks[name] = task;
        name.Text = countsDown ? WithCountdown(task) : counted ?? task.taskName;
        row.Get<Label>("line").Text = TaskCaptions.LineOf(task);
        row.Get<Label>("taskDesc").Text = TaskCaptions.Progress(task);
        row.Find("btnReportSubmit").Active = task is { taskState: eTaskState.eInProgress, finishType: eTaskFinish.getItem };
        var target = row.Children[0];
        target.Name = $"{task.taskID}";
        target.Get<TipBind>().Id = task switch
        {
            { taskLine: TaskType_Epic } => NoBind,
            { taskID: GuidedTask } => GuidedBind,
            { taskLine: TaskType_TaoBao } => TreasureBind,
            // The guide points at the first row only.
            _ => index == 0 ? _taskFollowTemplate.Children[0].Get<TipBind>().Id : NoBind,
        };
    }

    /// <summary>Tells a player without any task which NPC has one for him. Nothing is shown while the next task is about to begin by itself, or
    /// before the server has sent any task.</summary>
    void ShowOffer(bool shown)
    {
        bool isComing = Tasks.MainTask is null or { taskState: eTaskState.eCanAccept, acceptNPCID: 0 };
        (empty.Active, list.Active) = (shown && !isComing, !shown);
        empty.Get<Label>("Label").Text = Tasks.MainTask is { taskState: eTaskState.eCanAccept } task && task.getRelateNPC() is { } npc
            ? ViewHelper.FormatLanguage("task_offer", ViewHelper.NameInSentence(npc.npcName))
            : LanguageManager.GetText("task_none");
    }

    static void FollowOffer()
    {
        if (Tasks.MainTask is { taskState: eTaskState.eCanAccept } task) Tasks.TaskFollowPathFinding(task);
    }
}
