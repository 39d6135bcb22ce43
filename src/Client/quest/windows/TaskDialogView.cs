namespace Qinglan;

/// <summary>The page of a task in the window of talks: its rewards, a line, and the button that leads on.</summary>
abstract class TaskPage : Component
{
    public const string Window = "ui_task_dialog";
    /// <summary>The number of rows in the menu. Four can be seen at a time.</summary>
    public const int TASK_LEN = 8;
    const int CountdownSeconds = 3;

    [Child("Panel/title")] public Label _npcName = null!;
    [Child("Panel/dialog/content")] protected Node content = null!;
    [Child("Panel/dialog/content/description")] public Label _descriptionLbl = null!;
    [Child("Panel/dialog/taskList")] public Node _taskList = null!;
    [Child("Panel/dialog/taskList/npcDialog")] public Node _dialogBtn = null!;
    [Child("Panel/dialog/taskList/npcDialog/Label")] protected Label labdialogBtn = null!;

    string btnLabel = "";
    int DialogTime;

    /// <summary>Starts a countdown on the button if the task belongs to those that follow each other all day long. At its end the task is handed
    /// in.</summary>
    public void ShowDialogBtnTime(Task task)
    {
        CancleInvokeTime();
        if (task is not { taskState: eTaskState.eFinish, taskLine: TaskType.TaskType_Daily or TaskType.TaskType_TaoBao }) return;
        (btnLabel, DialogTime) = (labdialogBtn.Text, CountdownSeconds);
        Every(0, 1, InvokFuc_Time);
    }

    public void InvokFuc_Time()
    {
        labdialogBtn.Text = $"{btnLabel}({DialogTime})";
        if (--DialogTime < 0) _dialogBtn.Get<BtnClickTask>().OnClick();
    }

    public void CancleInvokeTime() => Cancel(InvokFuc_Time);

    public void ShowNextLine()
    {
        string[] page = TaskManager.Instance.getTaskDialog();
        (_descriptionLbl.Text, labdialogBtn.Text) = (page[0], page[1]);
        Input.ShowsNewPage();
    }

    protected static TView? OpenWith<TView>() where TView : TaskPage
    {
        UIManager.Instance.openWindow(Window, true);
        return UIManager.Instance.getUIFromMemory(Window)?.GetOrAdd<TView>();
    }

    protected void ShowPage(Task task, string currencyPrefix)
    {
        ShowRewards(task, currencyPrefix);
        _dialogBtn.Active = true;
        HideRowsFrom(0);
        if (TaskManager.Instance.isTaskDialogNotOver(task)) ShowNextLine();
    }

    protected void ShowRewards(Task? task, string currencyPrefix) => content.Find("Reward").Active = TaskRewards.Show(task, content, currencyPrefix);

    protected Node Row(int index) => _taskList.Find($"npc_task{index + 1}");

    protected void HideRowsFrom(int index)
    {
        for (; index < TASK_LEN; index++) Row(index).Active = false;
        _taskList.Get<ScrollView>().Reset();
    }
}

/// <summary>The page of a finished task that no NPC takes back. The player himself speaks its last lines.</summary>
sealed class TaskDialogView : TaskPage
{
    [Child("Background/player")] FigureStand stand = null!;

    public static TaskDialogView? Instance;

    public static void OpenTaskDialog(Task task) => OpenWith<TaskDialogView>()?.DisplayView(task);

    public override void OnEnable() => Instance = this;

    public void DisplayView(Task task)
    {
        _npcName.Text = CharacterPlayer.character_property.nick_name;
        changeLayer(true);
        ShowPage(task, "X");
        labdialogBtn.Text = "完成";
        ShowDialogBtnTime(task);
    }

    /// <summary>Shows the player's figure, or removes it.</summary>
    public void changeLayer(bool sceneToUI)
    {
        stand.Active = sceneToUI;
        if (sceneToUI) stand.ShowPlayer();
    }
}
