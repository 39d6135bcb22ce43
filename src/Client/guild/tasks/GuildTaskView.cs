/*
 * Draws the window of guild tasks from what GuildTaskManager keeps: the offered tasks, the details
 * of the selected one, and the tickets that new tasks cost. Button clicks go through
 * BtnGuildTaskMsg to the manager, which checks them and sends the requests. When the server's list
 * arrives, it replaces the manager's data, and MSG_INIT_REFRESH makes GuildTaskMediator run Init
 * again. The view itself keeps only the selected position.
 */
namespace Qinglan;

sealed class GuildTaskView : UIBase
{
    [Child("taskList/list/Grid")] Node grid = null!;
    [Child("taskList/detailed")] Node details = null!;
    int selected;

    static GuildTaskManager Tasks => GuildTaskManager.Instance;

    public override ViewMediator Register() => new GuildTaskMediator(this);

    public override void Wake() =>
        RegistUIButton("costItem/sycee", () => F("costItem/sycee/tag").Active = Tasks.isConsumeSycee = Input.Switched(Tasks.isConsumeSycee));

    public override void OnOpneUI(object? args)
    {
        Init();
        FollowWealth(ConsumeItemMsg);
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.DisplayGetPath;
    }

    public void Init()
    {
        ShowTaskList();
        ConsumeItemMsg();
        // The rows must exist before one can be marked, so this comes last. While IsRefresh is
        // set, the old position says nothing about the new tasks and row 0 is taken; otherwise the
        // selection survives the redraw.
        OnClickGuildTask(Tasks.IsRefresh ? 0 : selected);
    }

    void ShowTaskList() => ViewHelper.FormatTemplate(F("taskList/list/temp"), grid, Tasks.GuildTaskList, (task, position, row) =>
    {
        row.Get<TaskListItemView>().Init(task);
        row.Events.Click = _ => OnClickGuildTask(position);
    });

    void OnClickGuildTask(int position)
    {
        selected = position;
        foreach (var (index, row) in grid.Children.Index()) row.Find("select").Active = index == position;
        details.SetLabel("taskNum/num", Tasks.RemainNum);
        // A position beyond the end of a shorter or empty list yields null, and the details stay
        // as they are.
        if (Tasks.GuildTaskList.ElementAtOrDefault(position) is { } task) ShowGuildTaskMsg(task);
    }

    void ShowGuildTaskMsg(GuildTaskVo task)
    {
        details.SetLabel("titleTask", task.TaskName);
        details.SetLabel("taskExplain/taskExplain", task.FinishExlpain);
        List<string> awards =
        [
            .. task.RewardRes.Select(award => $"{ItemTemplate.Of(CurrencyItems.First + award.Id).name}：{award.Value}"),
            ViewHelper.FormatLanguage("[FF8A01]帮派贡献[-]：{0}", task.Reward_banggong),
            ViewHelper.FormatLanguage("[FF8A01]帮派财富[-]：{0}", task.Reward_caifu),
        ];
        ViewHelper.FormatTemplate(details.Find("taskAward/temp"), details.Find("taskAward/awardGrid"), awards,
            (award, line) => line.SetLabel("", award));
    }

    void ConsumeItemMsg()
    {
        // With four open tasks the need is 4 - 1 = 3, so two tickets show as a red 2/3 and three
        // as a green 3/3.
        int owned = GuildTaskManager.Tickets, need = Tasks.ConsumeNum();
        F<ItemCell>("costItem/icon/cell").Show(GuildTaskManager.COST_ITEM_ID);
        Node.SetLabel("costItem/icon/num", ColorConst.Format(owned < need ? ColorConst.Color_Red : ColorConst.Color_Green, $"{owned}/{need}"));
    }
}

sealed class TaskListItemView : Component
{
    const int STAR_COUNT = 5;

    /// <summary>The names of the marks for a task's state, in the order of <see cref="eGuildTaskState"/>.</summary>
    static readonly string[] markers = ["taskGet", "taskGet_have", "taskGet_finish", "taskGet_giveUp"];

    public void Init(GuildTaskVo task)
    {
        Node.SetLabel("nameTask", task.TaskName);
        for (int i = 0; i < STAR_COUNT; i++)
            Node.Get<Image>($"starGrid/{i}").Sprite = i < task.DifficultyLevel ? "IMG_shengxing_xing" : "IMG_shengxing_xingdikuang";
        // State 1 shows taskGet_have and hides the rest; a number outside 0 to 3 hides them all.
        foreach (var (state, marker) in markers.Index()) Node.Find(marker).Active = state == (int)task.State;
    }
}

sealed class GuildTaskMediator(GuildTaskView view) : ViewMediator<GuildTaskView>(view, MediatorName.GUILD_TASK_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new() { [MsgConstant.MSG_INIT_REFRESH] = _ => View.Init() };
}

sealed class BtnGuildTaskMsg : Buttons
{
    /// <summary>
    /// The name of the taskGet button's parent is parsed as the index into GuildTaskList, so rows
    /// must be named by position.
    /// </summary>
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["close"] = CloseWindow,
        ["refreshBtn"] = GuildTaskManager.Instance.AskRefresh,
        ["taskGet"] = () => GuildTaskManager.Instance.AskAcceptedTask(Cells.Int(Node.Parent!.Name)),
    };
}
