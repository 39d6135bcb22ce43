namespace Qinglan;

/// <summary>The buttons that follow a task or give it up and, under any other name, the main task's row beside the small map.</summary>
sealed class TaskFollow : Component
{
    public const string FOLLOW_BTN = "followBtn", GIVE_UP = "giveUp";

    Task? _relateTask;

    public static TaskFollow? Instance;

    /// <summary>The task of this button. The player does not follow it until he presses the button, as a talk with an NPC begins with the task that
    /// he follows.</summary>
    public Task? RelateTask { set => _relateTask = value; }

    /// <summary>Whether there is room for this row. On some maps the goals of the map take its place.</summary>
    public bool HasRoom
    {
        private get;
        set
        {
            field = value;
            ShowRow();
        }
    } = true;

    static TaskManager Tasks => TaskManager.Instance;
    bool IsRow => Node.Name is not (FOLLOW_BTN or GIVE_UP);

    public override void Wake() => Instance = this;

    public override void Start() => setNPCIcon(Tasks.getTagMark(Tasks.MainTask));

    public void setNPCIcon(string? tag)
    {
        if (!IsRow || Tasks.MainTask is not { } task) return;
        ShowRow();
        TaskCaptions.ShowPortrait(Node.Get<Image>("Background"), task);
        SetTaskName(task.taskName);
        var mark = Node.Get<Image>("npcTag");
        mark.Sprite = TaskCaptions.SpriteOf(tag) ?? mark.Sprite;
    }

    public void SetTaskName(string text) => Node.GetOrNull<Label>("npcName")?.Text = text;

    public override void OnClick()
    {
        Tasks.IsTaskFollow = true;
        if (IsRow) FollowMainTask();
        if (_relateTask is not { } task) return;
        if (IsRow) ViewHelper.DisplayMessageLanguage("task_following", task.taskName);
        else if (Node.Name == GIVE_UP)
        {
            UIManager.canOpenWindow = true;
            string question = LanguageManager.GetText("eGuild_TaskGiveUpCommit");
            if (TaskRules.CountsWhenTaken(task.taskLine)) question += "\n放弃后，这次机会不再退还。";
            UIManager.Instance.ShowMessageBox(question, () => GiveUp(task), null, 0, "", "确定", "取消");
        }
        else
        {
            UIManager.Instance.closeAllUI(false, false);
            // A task that only starts a guide has no place to which the player could be led.
            if (task.taskLine == TaskType.taskType_beeline_3) Tasks.DoTask(task.taskID);
            else Tasks.TaskFollowPathFinding(task);
        }
    }

    /// <summary>Follows the main task. If it is finished, a message only names it: a player who hunts would otherwise leave at once to hand it
    /// in.</summary>
    void FollowMainTask()
    {
        _relateTask = Tasks.MainTask;
        if (_relateTask is not { taskState: eTaskState.eFinish }) Tasks.followTask = _relateTask;
    }

    /// <summary>Finds the way to an NPC through the doors of the maps. Meant for Lua scripts.</summary>
    public void findNPCPos(NPC npc) => Tasks.findNPCPos(npc, false);

    /// <summary>Shows the row, unless there is no room or the last main task has been rewarded.</summary>
    void ShowRow() => Node.Active = HasRoom && Tasks.MainTask is not { taskState: eTaskState.eAward };

    static void GiveUp(Task task)
    {
        Tasks.isGiveUpTask = true;
        Tasks.giveUpTask(task.taskLine, task.taskID);
        UIManager.Instance.closeWindow(TaskView.Window);
    }
}
