/*
 * Shows the task window, in which a heading unfolds to the rows of its tasks and a page describes
 * the chosen one. Clicks arrive through BtnTaskMsg, which passes them to TaskView.Instance as a
 * tab number or a row. ShowTabs fills _taskList for the unfolded tab, and Select then turns an
 * index of that list into the shown task and the marked row. The choice itself is kept in
 * TaskManager._currentDesTask, from which Redraw takes it after a change.
 */
namespace Qinglan;

/// <summary>The player's tasks below five headings that unfold one at a time, and all about the chosen one.</summary>
sealed class TaskView : UIBase
{
    public const string Window = "ui_task";
    const string arrowDown = "IMG_renwuyijieyeqian_dianjizhankai", arrowUp = "IMG_renwuyijieyeqian_dianjishouqi";
    const int Tabs = 5;
    const float RowHeight = 95, SlideSeconds = 0.15f;

    [Child("tabs")] ScrollView tabs = null!;
    [Child("Table1")] Node page = null!;
    [Child("Table1/Panel/Item")] Node _taskRowTemplate = null!;
    [Child("Table1/Detail")] Node detail = null!;
    [Child("Table1/followBtn")] TaskFollow _follow = null!;
    [Child("Table1/giveUp")] TaskFollow _giveupTask = null!;

    /// <summary>Where the headings stand while all are folded.</summary>
    Vector3[] homes = [];
    /// <summary>
    /// The tasks of the unfolded tab. A row's number is its index here, so the list and the rows
    /// have to be renewed together, as ShowTabs does.
    /// </summary>
    List<Task> _taskList = [];
    /// <summary>The tab that is unfolded, from 1; 0 for none.</summary>
    int _curTabl;

    /// <summary>
    /// Null until the window is first opened, which is why the buttons reach it with "?.".
    /// </summary>
    public static TaskView? Instance;

    static TaskManager Tasks => TaskManager.Instance;

    public override void OnOpneUI(object? args)
    {
        base.OnOpneUI(args);
        Instance = this;
        // Has to be read before ActiveFunctionTable, as ShowTabs measures each heading's target
        // from these positions.
        homes = [.. Enumerable.Range(1, Tabs).Select(tab => Heading(tab).LocalPosition)];
        ActiveFunctionTable(1);
    }

    /// <summary>Unfolds a tab, or folds it if it is the open one.</summary>
    public void ActiveFunctionTable(int table)
    {
        if (table is < 1 or > Tabs) return;
        Input.MeantOnce();
        // A tap on the open tab 2 gives 0. No heading has that number, so each gets the folded
        // arrow and an empty grid.
        _curTabl = table == _curTabl ? 0 : table;
        ShowTabs();
        tabs.ScrollTo(default);
        Select(0);
    }

    /// <summary>Called when a task has been added, removed or advanced. The chosen task stays chosen.</summary>
    public void Redraw()
    {
        var chosen = Tasks._currentDesTask;
        ShowTabs();
        // A chosen task that is not in the unfolded list gives way to the first row.
        if (chosen is null || !_taskList.Contains(chosen)) Select(0);
        else
        {
            // ShowTabs has filled the rows anew and the task may have moved, so its mark is set
            // again by its present index. The name, rewards and figure on the page stay as they
            // are; the progress text alone is renewed.
            MarkRow(_taskList.IndexOf(chosen));
            ShowProgress(chosen);
        }
    }

    void ShowTabs()
    {
        _taskList = Tasks.GetTaskListByType((eTaskType)_curTabl);
        for (int tab = 1; tab <= Tabs; tab++)
        {
            var heading = Heading(tab);
            heading.Get<Image>("Toggle").Sprite = tab == _curTabl ? arrowUp : arrowDown;
            heading.Get<Label>("count").Text = Tasks.GetTaskListByType((eTaskType)tab).Count is > 0 and var count ? $"{count}" : "";
            ViewHelper.FormatTemplate(_taskRowTemplate, heading.Find("Grid"), tab == _curTabl ? _taskList : [], (Task task, int index, Node row) =>
            {
                row.LocalPosition = new(0, -RowHeight * index, 0);
                DisPlayTaskItem(task, row);
            });
            // Headings below the unfolded one make room for its rows. With tab 2 open and 3 tasks,
            // tabs 3 to 5 go 3 * 95 = 285 below their homes, while tabs 1 and 2 go home. Each
            // slide starts from the present position, so one that is interrupted continues without
            // a jump.
            var place = homes[tab - 1] - new Vector3(0, tab > _curTabl ? RowHeight * _taskList.Count : 0, 0);
            Tween.Move(heading, SlideSeconds, heading.LocalPosition, place);
        }
    }

    public void OnTaskItemClick(Node row) => Select(row.Number());

    public void OnCloseTaskUI() => UIManager.Instance.closeWindow(Window);

    /// <param name="task">The task to show; null clears the page.</param>
    public void DisplayTaskInfo(Task? task)
    {
        Tasks._currentDesTask = task;
        DisplayTaskAccaptInfo(task);
    }

    /// <summary>Shows a task without making it the chosen one. Null clears the page.</summary>
    public void DisplayTaskAccaptInfo(Task? task)
    {
        detail.Active = _follow.Active = page.Find("help").Active = task is not null;
        page.Find("nothing").Active = task is null;
        _giveupTask.Active = task is { isShowGiveUpBtn: true };
        // Without a task, the parts that would show old texts are hidden by now, so they need no
        // clearing.
        if (task is null) return;
        _follow.RelateTask = _giveupTask.RelateTask = task;
        detail.Get<Label>("name").Text = task.taskName;
        detail.Get<Label>("lbl_Description1").Text = $"[bd9868]{task.description}[-]";
        ShowProgress(task);
        detail.Get<Label>("lbl_Description3").Text = "";
        TaskRewards.Show(task, detail);
        var stand = detail.Get<FigureStand>("stand");
        // A task without a related NPC shows the player's own figure instead.
        if (task.getRelateNPC() is { } npc) stand.ShowModel(npc.npcModel, npc.ClipFolder);
        else stand.ShowPlayer();
    }

    /// <summary>
    /// The end is trimmed so that no blank or line break stands before the closing colour tag.
    /// </summary>
    void ShowProgress(Task task) => detail.Get<Label>("lbl_Description2").Text = $"[bd9868]{Tasks.getTastState(task).TrimEnd()}[-]";

    static void DisPlayTaskItem(Task task, Node row)
    {
        row.Get<Label>("Label").Text = $"[F6F4A9FF]{task.taskName}[-]";
        row.Get<Label>("state").Text = ShowTask.getTastState(task);
        TaskCaptions.ShowPortrait(row.Get<Image>("head"), task);
    }

    Node Heading(int tab) => tabs.Node.Find($"tab{tab}");

    void Select(int index)
    {
        // An index outside the list gives null and so clears the page. This is how Select(0) deals
        // with an empty tab.
        DisplayTaskInfo(_taskList.ElementAtOrDefault(index));
        MarkRow(index);
    }

    void MarkRow(int index)
    {
        // Headings count from 1, so with all tabs folded there is no grid to look in.
        if (_curTabl == 0) return;
        foreach (var row in Heading(_curTabl).Find("Grid").Children) row.Find("select").Active = row.Number() == index;
    }
}

/// <summary>The buttons of the task window, and the button of the tracker that hands items over.</summary>
sealed class BtnTaskMsg : Buttons
{
    const int HelpSeconds = 10, Matching = 1;

    static TaskManager Tasks => TaskManager.Instance;

    protected override Dictionary<string, Action> Clicks => new()
    {
        ["Btn_Close"] = () => TaskView.Instance?.OnCloseTaskUI(),
        ["btnReportSubmit"] = HandOver,
        ["help"] = AskForHelp,
        ["tab1"] = Unfold, ["tab2"] = Unfold, ["tab3"] = Unfold, ["tab4"] = Unfold, ["tab5"] = Unfold,
    };

    /// <summary>The rows of the list are named by their position, so their clicks are handled here.</summary>
    protected override Action? NodeClick => int.TryParse(Node.Name, out _) ? () => TaskView.Instance?.OnTaskItemClick(Node) : base.NodeClick;

    /// <summary>
    /// Takes the tab from the last character of the button's name: "tab3" gives '3' - '0' = 3. This
    /// works for numbers of one digit.
    /// </summary>
    void Unfold() => TaskView.Instance?.ActiveFunctionTable(Node.Name[^1] - '0');

    void HandOver()
    {
        // The first child beside the button has the task ID as its name, as
        // TaskFollowListView.Fill sets it. Nothing is sent if the player no longer has the task or
        // it has no condition; of several conditions, the first counts.
        if (Tasks.getTask((uint)Node.Parent!.Children[0].Number()) is not { } task || task.GetTaskCondition() is not [var wanted, ..]) return;
        Tasks.SendAskSubmitItemTask(task.taskID, ItemManager.GetInstance().GetBagIndexByIdAndCount(wanted.Id, wanted.Value));
    }

    static void AskForHelp()
    {
        // If CheckTime refuses, the whole request is dropped, including the change to the team.
        if (!TalkManager.Instance.CheckTime(HelpSeconds)) return;
        if (CharacterPlayer.character_property.teamID == 0) DungeonManager.Instance.AskCreateTeam();
        else if (TeamPlatformManager.Instance.GetMatchStatue() == Matching) TeamPlatformManager.Instance.autoSearchGo(false);
        // Set before TaskHelp is called, and for players with and without a team alike.
        Tasks.isTaskHelp = true;
        Tasks.TaskHelp();
    }
}
