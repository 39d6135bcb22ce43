namespace Qinglan;

/// <summary>The talk with an NPC: what he says, his tasks, and what else he offers.</summary>
sealed class NPCTaskDialogView : TaskPage
{
    const string CoupleInstance = "夫妻副本";
    /// <summary>The talk ends when the player has moved this many cells away.</summary>
    const int LeavesAfter = 4;

    Vector3 beganAt;

    public static NPCTaskDialogView? Instance;
    public NPC? owner { get; set; }

    public static NPCTaskDialogView? Open(NPC npc)
    {
        var view = OpenWith<NPCTaskDialogView>();
        view?.owner = npc;
        view?.setTasks();
        return view;
    }

    public override void Update()
    {
        if (CharacterPlayer.sPlayerMe is { Exists: true } me && AStarAlgorithm.GetInstance().vecDisGrid(me.mirroPos, beganAt) >= LeavesAfter)
            UIManager.Instance.closeWindow(Window);
    }

    public override void OnEnable()
    {
        Instance = this;
        App.Resized += PlaceFigure;
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.DisplayInfo;
    }

    public override void OnDisable()
    {
        if (Instance == this) Instance = null;
        App.Resized -= PlaceFigure;
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.None;
        owner?.changeNPCLayer(false);
        NPCFunctionManager.Instance.CancelEvent();
    }

    /// <summary>The menu: tasks first, then functions, as far as there are rows.</summary>
    public void setTasks()
    {
        beganAt = CharacterPlayer.sPlayerMe?.mirroPos ?? default;
        var (tasks, npc, row) = (TaskManager.Instance, owner?.npcID ?? 0, 0);
        foreach (var task in tasks.getTaskList(npc).Where(IsOffered).Take(TASK_LEN))
            Fill(row++, tasks.setTaskTitle(task, false), BtnClickTask.OfTask).RelateTask = task;
        foreach (var function in NPCFunctionManager.Instance.getFunction((int)npc).Where(IsOffered).Take(TASK_LEN - row))
            Fill(row++, TitleOf(function), BtnClickTask.OfFunction).RelateFunction = function;
        if (row < TASK_LEN) Fill(row++, "告辞", BtnClickTask.Leaves);
        HideRowsFrom(row);
        if (owner is not null) (_npcName.Text, _descriptionLbl.Text) = (owner.npcName.Replace('\n', '·'), owner.defaultWord);
        _dialogBtn.Active = false;
        ShowRewards(null, "");
        owner?.changeNPCLayer(true);
    }

    public void showTask(Task? task)
    {
        if (task is null) return;
        if (task is { WantsItems: true, taskState: eTaskState.eInProgress })
        {
            TaskManager.Instance.CommitTaskUI(task);
            return;
        }
        ShowPage(task, "");
        ShowDialogBtnTime(task);
    }

    /// <summary>Tells where the items for a task can be found, as the player does not have them yet.</summary>
    public void TellWhereToFind(Task task) => _descriptionLbl.Text = task.description;

    /// <summary>The menu that the server offers in place of the NPC's own.</summary>
    public void showLuaEvent(List<LuaNpcData> entries)
    {
        if (entries.Count > TASK_LEN) Log.Error($"LuaAction:{entries[TASK_LEN].str}  {entries[TASK_LEN].actionId}");
        foreach (var (row, entry) in entries.Take(TASK_LEN).Index())
        {
            var button = Fill(row, entry.str, BtnClickTask.OfScript);
            (button._actionID, button._index) = (entry.actionId, row);
        }
        HideRowsFrom(entries.Count);
    }

    void PlaceFigure() => owner?.PlaceInWindow();

    /// <summary>Whether the NPC lists a task. A kill task that he has given is left out while it runs, as one of his functions leads to its
    /// monsters.</summary>
    static bool IsOffered(Task task) => task is not { finishType: eTaskFinish.killEnemy, acceptNPCID: not 0, taskState: eTaskState.eInProgress };

    static bool IsOffered(npcFunction function) => function.level <= CharacterPlayer.character_property.getLevel()
        && (function.taskId == 0 || TaskManager.Instance.CheckHaveProgressingTaskByTaskId(function.taskId));

    static string TitleOf(npcFunction function) =>
        function.talkTitle != CoupleInstance ? function.talkTitle : $"{CoupleInstance}（{(MarryManager.Instance.fuben ? 0 : 1)}/1）";

    BtnClickTask Fill(int index, string text, int type)
    {
        var row = Row(index);
        row.Active = true;
        row.Get<Label>("Label").Text = text;
        var button = row.Get<BtnClickTask>();
        (button.type, button.NpcAction) = (type, owner?.Action);
        return button;
    }
}
