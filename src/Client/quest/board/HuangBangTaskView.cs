/*
 * Shows one board task with its stars, awards and the price of exchanging it, and sends the
 * player's choices on to GuanZhiXiTongManager. RefreshHuangBangTask draws everything that changes;
 * it runs on opening and again on each MSG_REFRESH_HUANGBANG_TASK. An exchange either goes
 * straight to OnClickRequestRefreshHuangBangTask or first through a dialog. Agreeing there makes
 * HuangBangAnswers send a notice, which the mediator turns into the same call. The view keeps no
 * task of its own: task, count and price are read afresh each time.
 */
using static Qinglan.eTaskState;

namespace Qinglan;

/// <summary>The task that hangs on the office board: the player takes it, claims its reward, or pays for another one.</summary>
sealed class HuangBangTaskView : UIBase
{
    const string Texts = "guanzhi_huangbang_";
    const int Experience = 5, Gold = 1, Prestige = 21;

    static readonly string[] slots = ["one", "two", "three", "four", "five"];
    /// <summary>
    /// Paths and text keys of the captions that Wake sets once. The spread at the end adds one
    /// entry for each slot: "two" gives the path center/two/title/name and the key two_star, which
    /// Text completes to guanzhi_huangbang_two_star.
    /// </summary>
    static readonly (string Path, string Key)[] captions =
    [
        ("Background/label_title", "name"), ("center/left/taskInfo", "task_info"), ("center/left/taskStar", "task_star"),
        ("center/left/taskAward", "task_award"), ("center/right/otherAward", "task_other_award"),
        ("center/right/otherAwardDesc", "task_other_award_desc"), ("center/right/refreshCost", "task_refresh_cost"),
        ("center/right/refreshInfo", "task_refresh_num"), .. slots.Select(slot => ($"center/{slot}/title/name", $"{slot}_star")),
    ];

    [Child("center/left")] Node left = null!;
    [Child("center/right")] Node right = null!;
    [Child("center/bigEffect")] Node bigEffect = null!;
    [Child("center/selectEffect")] Node selectEffect = null!;

    static GuanZhiXiTongManager Office => GuanZhiXiTongManager.Instance;
    /// <summary>
    /// The Id of currentHuangBangRenWu names the offered task, while its Value is the count of
    /// exchanges from which the price follows.
    /// </summary>
    static int Rerolls => Office.currentHuangBangRenWu.Value;
    static BoardPrices Prices => new(ViewHelper.FindPublicById(BoardPrices.Setting)!.type1List);

    public override ViewMediator Register() => new HuangBangTaskMediator(this);

    public override void Wake()
    {
        foreach (var (path, key) in captions) F<Label>(path).Text = Text(key);
        F<Label>("btnGet/HadReceiveTask/Label", left).Text = LanguageManager.GetText("guanzhi_guanzhi_had_receive_guanzhi");
        RegistUIButton("center/left/btnGet/CanReceiveTask", OnClickReceiveTask);
        RegistUIButton("center/left/btnGet/CanGetAward", Office.RequestReceiveAward);
        RegistUIButton("center/right/btnRefresh/canRefresh", OnClickRequestRefreshTask);
    }

    public override void OnOpneUI(object? args)
    {
        F<AwardRow>("awards", right).ShowLoot(BoardPrices.BonusLoot);
        RefreshHuangBangTask();
    }

    public void RefreshHuangBangTask()
    {
        // The count and price are written before the task is looked up, so they are up to date
        // even when there is no task to draw.
        var price = Prices.Of(Rerolls);
        F<Label>("refreshNum", right).Text = Rerolls + Text("task_refresh_nun_desc");
        F<Label>("refreshCostNum", right).Text = price.Amount + Text(price.Currency == eGoldType.gold ? "task_award_gold" : "task_refresh_cost_yuanbao");
        // A board task found in TaskManager goes before the one on offer, because Offered resets
        // the state of the task it returns. With neither, the rest of the window stays as it was.
        if ((TaskManager.Instance.GetTaskItemByType(TaskType.TaskType27_HuangBang).FirstOrDefault() ?? Offered()) is not { } task) return;
        // The state decides which buttons show: taking and exchanging go together and only before
        // the task is taken, eInProgress shows the mark of a taken task, and eFinish shows the
        // claim button.
        bool offered = task.taskState is eInit or eCanAccept;
        left.Find("btnGet/CanReceiveTask").Active = right.Find("btnRefresh/canRefresh").Active = offered;
        left.Find("btnGet/HadReceiveTask").Active = task.taskState == eInProgress;
        left.Find("btnGet/CanGetAward").Active = task.taskState == eFinish;
        right.Find("btnRefresh/notRefresh").Active = !offered;
        SetSelectEffectPos(task.task_type_value1);
        F<Label>("taskInfoDesc", left).Text = TaskManager.Instance.getHuangBangTastState(task).TrimEnd();
        // Only the length of the array matters: a task_type_value1 of 3 makes three copies of the
        // star, with nothing to fill in.
        ViewHelper.FormatTemplate(left.Find("starPre"), left.Find("taskStarDesc"), new int[task.task_type_value1], (int _, Node _) => { });
        foreach (var award in task.rewardRes) ShowAward(award);
    }

    public void OnClickRequestRefreshHuangBangTask()
    {
        // bigEffect goes off and on again, so that it is activated anew even if it is still on
        // from the last exchange. selectEffect stays hidden until the next refresh places it at
        // the new task's slot.
        selectEffect.Active = bigEffect.Active = false;
        bigEffect.Active = true;
        Office.RequestRefreshTask();
    }

    static string Text(string key) => LanguageManager.GetText(Texts + key);

    static Task? Offered()
    {
        // An id without a task gives null. Otherwise the task is put back to eInit with no
        // progress, so the refresh treats it as not yet taken and offers both buttons.
        if (TaskManager.Instance.getTaskById((uint)Office.currentHuangBangRenWu.Id) is not { } task) return null;
        task.taskState = eInit;
        task.curCondition.Clear();
        return task;
    }

    /// <summary>Whether the player may do another task of the board today. If not, he gets a message.</summary>
    static bool HasTasksLeft()
    {
        var activity = ConfigDataManager.GetInstance().GetActivitys().getActivitysData(BoardPrices.Activity);
        // The day's tasks are used up exactly when this number equals MaxNum: with a MaxNum of 10,
        // a 9 lets the player go on and a 10 stops him with a message.
        if (ActivitysManager.Instance.GetActiveRemainTimeByID(activity.id) != activity.MaxNum) return true;
        ViewHelper.DisplayMessageLanguage(Texts + "task_num_is_enough");
        return false;
    }

    static void OnClickReceiveTask()
    {
        if (HasTasksLeft()) Office.RequestReceiveTask();
    }

    /// <summary>Exchanges the task for another one. The player is asked first only if the price in crystals rises with this exchange.</summary>
    void OnClickRequestRefreshTask()
    {
        // The limit is checked before the price, so a player who can do no more tasks today is not
        // asked to pay.
        if (!HasTasksLeft()) return;
        if (!Prices.RisesAt(Rerolls)) OnClickRequestRefreshHuangBangTask();
        else UIManager.Instance.ShowDialog(eDialogSureType.eRequestRefreshHuangBangTask,
            ViewHelper.FormatLanguage("guanzhi_baiguan_cost_yuanbao", Prices.Of(Rerolls).Amount),
            about: new(static () => Rerolls, OnClickRequestRefreshTask));
    }

    void SetSelectEffectPos(int starNum)
    {
        // Stars count from 1 and slots from 0, so 3 stars lead to "three". A number outside 1 to 5
        // finds no slot and leaves the effect where it was, though still shown.
        if (slots.ElementAtOrDefault(starNum - 1) is { } slot) selectEffect.LocalPosition = F($"center/{slot}").LocalPosition;
        selectEffect.Active = true;
    }

    void ShowAward(IdStruct award)
    {
        // Experience grows with the level, and the sum is made before the text is joined on: a
        // Value of 100 and a Value2 of 10 give 400 at level 30. Awards with other ids are passed
        // over.
        if (award.Id == Experience)
            F<Label>("taskAwardExp", left).Text = award.Value + CharacterPlayer.character_property.getLevel() * award.Value2 + Text("task_award_exp");
        else if (award.Id == Gold) F<Label>("taskAwardGold", left).Text = award.Value + Text("task_award_gold");
        else if (award.Id == Prestige) F<Label>("taskAwardWeiWangNum", left).Text = award.Value + Text("task_award_weiwang");
    }
}

sealed class HuangBangTaskMediator(HuangBangTaskView view) : ViewMediator<HuangBangTaskView>(view, MediatorName.HUANGBANGTASK)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MsgConstant.MSG_REFRESH_HUANGBANG_TASK] = _ => View.RefreshHuangBangTask(),
        [MsgConstant.MSG_REQUEST_REFRESH_HUANGBANG_TASK] = _ => View.OnClickRequestRefreshHuangBangTask(),
    };
}

/// <summary>
/// The answer goes out as a notice because nothing here holds the view; HuangBangTaskMediator
/// passes it on.
/// </summary>
sealed class HuangBangAnswers : Entries<DialogAnswer>
{
    public override IEnumerable<DialogAnswer> All =>
        [new(eDialogSureType.eRequestRefreshHuangBangTask, () => Gate.Send(MsgConstant.MSG_REQUEST_REFRESH_HUANGBANG_TASK))];
}
