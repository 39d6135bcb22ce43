/*
 * Draws the kill tasks of KillTaskManager as rows, with the details of the selected one beside
 * them, and handles their buttons. The selection is a position in KillTaskList, and both a click
 * and MSG_KILLTASK redraw the rows and details from that list. BtnKillTaskMsg finds its task by
 * the same position, read from the name of the row's node. Handing in goes through Finish, which
 * either calls KillTaskAnswers.HandIn at once or leaves that to the answer of a dialog.
 */
using static Qinglan.eKillTaskState;

namespace Qinglan;

/// <summary>The kill tasks in a list, and the chosen one in detail.</summary>
sealed class KillTaskView : UIBase
{
    const int RowHeight = 82;

    [Child("taskList/list")] ScrollView list = null!;
    [Child("taskList/list/Grid")] Node grid = null!;
    [Child("taskList/list/temp")] Node row = null!;
    [Child("taskList/detailed")] Node details = null!;
    int selected;

    static List<KillTaskVo> Tasks => KillTaskManager.Instance.KillTaskList;

    public override ViewMediator Register() => new KillTaskMediator(this);

    public override void OnOpneUI(object? args)
    {
        // GetDefaultTask gives -1 for an empty list or when all levels are above the player's; the
        // first row is taken then. For levels 10, 20, 20, 30 and a player of level 25 it gives 1,
        // the first row of level 20.
        selected = Math.Max(KillTaskManager.Instance.GetDefaultTask(), 0);
        FollowLevel(ShowTaskList);
        // Scrolls by whole rows: a selection of 3 means 3 × 82 = 246.
        list.ScrollTo(new(0, RowHeight * selected), strength: 60);
    }

    public void ShowTaskList()
    {
        ViewHelper.FormatTemplate(row, grid, Tasks, (KillTaskVo task, int index, Node made) =>
        {
            made.Get<KillTaskItemView>().Init(task, index == selected);
            made.Events.Click = _ => OnClickGuildTask(index);
        });
        // With an empty list, or a selection past its end, the details are left as they are.
        if (Tasks.ElementAtOrDefault(selected) is { } chosen) ShowGuildTaskMsg(chosen);
    }

    void OnClickGuildTask(int index)
    {
        selected = index;
        ShowTaskList();
    }

    void ShowGuildTaskMsg(KillTaskVo entry)
    {
        F<Label>("titleTask", details).Text = entry.TaskName;
        F<Label>("taskExplain/taskExplain", details).Text = entry.FinishExlpain;
        // ProgressOf ends each of its own lines with a line break, so the last one is trimmed
        // here.
        F<Label>("tasRate/taskExplain", details).Text = ProgressOf(entry).TrimEnd();
        F<Image>("figure", details).Texture = entry.Monster is { } monster ? Portraits.Card(monster.name) : null;
        ViewHelper.FormatTemplate(details.Find("taskAward/temp"), details.Find("taskAward/awardGrid"), entry.RewardRes,
            (IdStruct award, Node line) => line.Get<Label>().Text = $"{ItemTemplate.Of(CurrencyItems.First + award.Id).name}：{award.Value}");
        F<AwardRow>("taskAward/items", details).Show(entry.Task.rewardItems.Select(item => (item.Id, item.Value)));
    }

    /// <summary>
    /// Only a taken task has progress to ask TaskManager for. For the others each description is
    /// paired with its condition and the count is filled in: a need of 5 reads (5/5) when finished
    /// and (0/5) when not yet taken. Zip stops at the shorter of the two lists.
    /// </summary>
    static string ProgressOf(KillTaskVo entry) => entry.State == eGuildTask_HaveReceived ? TaskManager.Instance.getTastState(entry.Task)
        : string.Concat(entry.Task.finish_Des.Zip(entry.Task.GetTaskCondition(),
            (words, need) => $"{words}  ({(entry.State == eGuildTask_Finish ? need.Value : 0)}/{need.Value})\n"));
}

sealed class KillTaskItemView : HelperView
{
    public void Init(KillTaskVo vo, bool selected)
    {
        (F<Label>("nameTask").Text, F<Label>("mapName").Text, F<Label>("level").Text) = (vo.TaskName, vo.MapName, $"{vo.Level}");
        F<Image>("head").Texture = vo.Monster is { } monster ? Portraits.Head(monster.name) : null;
        F("select").Active = selected;
        // A task whose monster is not in the table has level 0 and so is not too hard for anyone.
        // A task that is too hard keeps its button, but greyed and without clicks.
        bool tooHard = CharacterPlayer.character_property.getLevel() < vo.Level;
        F<HitBox>("taskGet").Enabled = !tooHard;
        F<Image>("taskGet").Sprite = SourceManager.GetCommonButton1SpriteNameByStatus(!tooHard);
        F("taskGet").Active = vo.State == eGuildTask_CanReceive;
        F("taskGet_have").Active = vo.State == eGuildTask_HaveReceived;
        F("taskGet_finish").Active = vo.State == eGuildTask_Finish;
    }
}

sealed class KillTaskMediator(KillTaskView view) : ViewMediator<KillTaskView>(view, MediatorName.KILLTASK_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new() { [MsgConstant.MSG_KILLTASK] = _ => View.ShowTaskList() };
}

sealed class BtnKillTaskMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["btn_close"] = CloseWindow,
        ["taskGet"] = () => KillTaskManager.Instance.AskAcceptedTask(Row),
        ["taskGet_have"] = FinishOne,
        ["btnGo"] = FinishAll,
    };

    /// <summary>
    /// The parent's name must be the row's index in KillTaskList. Only taskGet and taskGet_have
    /// read it, as the other two buttons belong to no row.
    /// </summary>
    int Row => Cells.Int(Node.Parent!.Name);

    void FinishOne()
    {
        var entry = KillTaskManager.Instance.KillTaskList[Row];
        // Must be set before Finish, since HandIn reads it, either at once or later when the
        // dialog is answered.
        KillTaskManager.Instance.miaoShaId = entry.TaskId;
        Finish(eDialogSureType.eMiaoSha, "yijianmiaosha", [entry.Task]);
    }

    static void FinishAll()
    {
        // This asks TaskManager for the player's tasks; the method of the same name in
        // KillTaskManager would give the whole table.
        var taken = TaskManager.Instance.GetTaskItemByType(TaskType.TaskType_Kill);
        if (taken.Count == 0) ViewHelper.DisplayMessageLanguage("NoGetZhuYaoShiLian");
        else Finish(eDialogSureType.eAllMiaoSha, "Allyijianmiaosha", taken);
    }

    /// <summary>Hands in the tasks. If some are not finished yet, the player is first asked to pay for these. If he declines, none is handed
    /// in.</summary>
    static void Finish(eDialogSureType purpose, string question, List<Task> tasks)
    {
        // Only unfinished tasks cost anything: of three tasks with one finished, the player is
        // asked for 2 × InstantPrice. With none unfinished they are handed in without a question.
        int unfinished = tasks.Count(task => task.taskState != eTaskState.eFinish);
        if (unfinished > 0) UIManager.Instance.ShowDialog(purpose, ViewHelper.FormatLanguage(question, TaskRules.InstantPrice * unfinished));
        else KillTaskAnswers.HandIn(purpose);
    }
}
