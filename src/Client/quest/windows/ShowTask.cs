namespace Qinglan;

/// <summary>All tasks in one list, also those that wait to be taken.</summary>
sealed class ShowTask : HelperView
{
    public const string Window = "ui_task_all";

    [Child("Panel/task_list")] Node list = null!;
    [Child("Panel/task_list/list/template")] Node _taskTemplate = null!;
    [Child("Panel/task_list/list/grid")] Node grid = null!;
    [Child("Panel/task_detail")] Node detail = null!;
    [Child("Panel/task_detail/taskState/state")] Label _stateLbl = null!;
    [Child("Panel/task_detail/taskDescription/description")] Label _descriptionLbl = null!;
    [Child("Panel/task_detail/taskAward")] Node awards = null!;
    [Child("Panel/task_detail/followBtn")] TaskFollow _follow = null!;
    [Child("Panel/nothing")] Node nothing = null!;
    Task? chosen;

    public static string getTastState(Task task) => task.taskState switch
    {
        eTaskState.eCanAccept => Caption("0000ff", task.notEnoughLevel ? "task_state_cant_accept" : "task_state_accept"),
        eTaskState.eFinish when !task.IsTimeLimitTask => Caption("00ff00", "task_state_award"),
        eTaskState.eInProgress or eTaskState.eFinish => Caption("ffab40", "task_state_progressing"),
        _ => "",
    } + (task.finishType == eTaskFinish.finishGate ? $"  [ff0000]({task.finishGateNum}/{task.Param(1)})[ff0000]" : "");

    public override void OnEnable() => FollowLevel(Redraw);

    /// <summary>Called when a task has been added, removed or advanced, and at a new level, which can bring new offers. The chosen task stays
    /// chosen.</summary>
    public void Redraw()
    {
        // After each rewarded daily task, the task book also opens the next row of the table. No NPC offers that task, so it is left out. So is the
        // last task of the main line once it is rewarded, which the task book keeps as the main task.
        var tasks = TaskManager.Instance.getTaskList(0)
            .FindAll(task => task is not ({ taskState: eTaskState.eCanAccept, acceptNPCID: 0 } or { taskState: eTaskState.eAward }));
        // Rows are filled by their position, but then named by their task, which a click reads.
        foreach (var (position, row) in grid.Children.Index()) row.Name = $"{position}";
        ViewHelper.FormatTemplate(_taskTemplate, grid, tasks, (Task task, Node row) =>
        {
            row.Get<Label>("taskTitle").Text = $"{TaskCaptions.LineOf(task)} {task.taskName}";
            row.Get<Image>("mark").Sprite = TaskCaptions.SpriteOf(TaskManager.Instance.getTagMark(task)) ?? "";
            row.Get<BtnClickTask>().ShowTask = this;
        });
        foreach (var (row, task) in grid.Children.Zip(tasks)) row.Name = $"{task.taskID}";
        list.Active = detail.Active = tasks.Count > 0;
        nothing.Active = tasks.Count == 0;
        if (tasks.Count > 0) showDetail(chosen is not null && tasks.Contains(chosen) ? chosen : tasks[0]);
    }

    public void showDetail(Task task)
    {
        _follow.RelateTask = chosen = task;
        (_descriptionLbl.Text, _stateLbl.Text) = (task.description, getTastState(task));
        detail.Get<Label>("name").Text = task.taskName;
        TaskCaptions.ShowPortrait(detail.Get<Image>("head"), task);
        awards.Find("title").Active = TaskRewards.Show(task, awards);
        foreach (var row in grid.Children) row.Find("select").Active = row.Name == $"{task.taskID}";
    }

    static string Caption(string colour, string key) => $"[{colour}]{LanguageManager.GetText(key)}[-]";
}
