/*
 * Draws one activity as a row of the list and handles its selection and its join button.
 * DisplayItem stores the activity, and Redraw derives the captions, stamps and the dot from level,
 * hours, counts and held tasks, so it can be called again alone when one of these changes. The
 * selection lives in ActivitysManager: SelectBtn changes it through Select, or asks first while a
 * match is running. Joining goes through DuorenActiveManager, which does the checking.
 */
using static Qinglan.ACTIVE_CHILD_TYPE;

namespace Qinglan;

/// <summary>A row of the list of activities.</summary>
sealed class ActiveItem : Component
{
    public const string IconFolder = "UI/Texture/active/";
    const string Usual = "BTN_zuoqihuanhuaxuanzeyeqian_ZC", Over = "BTN_zuoqihuanhuaxuanzeyeqian_wancheng";

    [Child("icon")] Image icon = null!;
    [Child("name")] Label title = null!;
    [Child("hint")] Label hint = null!;
    [Child("time/lbNum")] Label count = null!;
    [Child("huyuedu/lbValue")] Label liveness = null!;
    [Child("openTime")] Label openTime = null!;
    [Child("BtnSprite")] Node join = null!;
    [Child("BtnSprite/Label")] Label joinText = null!;
    [Child("select")] Node mark = null!;
    [Child("notify")] Node dot = null!;
    [Child("FinisedSprite")] Node doneStamp = null!;
    [Child("ActivitysGuoShi")] Node passedStamp = null!;

    public ActivitysDataItem? _data { get; private set; }

    public bool IsMarked => mark.Active;

    static ActivitysManager Activities => ActivitysManager.Instance;

    public override void Wake() => join.Events.Click += _ => BtnJoin();

    public void DisplayItem(ActivitysDataItem activity, int selected)
    {
        _data = activity;
        icon.Texture = SourceManager.Instance.getTextByIconName(activity.activeIcon, IconFolder);
        (title.Text, hint.Text) = (activity.name, activity.desctwo);
        Redraw();
        mark.Active = activity.id == selected;
    }

    public void Redraw()
    {
        if (_data is not { } vo) return;
        bool tooEarly = ActivitysManager.Level < vo.level;
        bool passed = vo.isTimeActive && ActivitysManager.HasEndedToday(vo);
        // An activity without fixed hours is open at any time; one whose hours have ended today is
        // closed without asking the manager.
        bool open = !vo.isTimeActive || !passed && Activities.IsActivityOpen(vo.id);
        int left = ActivityCounts.LeftForRow(vo);
        // The joins may be used up while the player still has the last task to do. Then the activity is not done yet.
        bool isUnderWay = ActivitysManager.LineOf(vo) is { } line && TaskManager.Instance.IsHaveTaskByType(line);
        // A MaxNum of 0 means no limit, and such an activity never counts as done.
        bool limited = vo.MaxNum != 0, done = limited && left == 0 && !isUnderWay;
        int points = Activities.Points.GetValueOrDefault(vo.id);
        // Joins that the player has bought can raise the number left above the daily limit, so the number used never goes below 0.
        int most = ActivityCounts.Most(vo);
        // With most at 5, 2 left gives "3/5", and 7 left gives "0/5" instead of "-2/5".
        count.Text = limited ? $"{Math.Max(most - left, 0)}/{most}" : ActivityCounts.Limit(vo).TrimEnd('次');
        liveness.Text = vo.activeValue == 0 ? "无" : $"{points}/{vo.activeValue}";
        (join.Active, joinText.Text) = (open && !done && !tooEarly, GetBtnName(vo));
        // A level that is too low shows this text in any case. Otherwise it needs an activity that
        // is closed, not done and due later today.
        openTime.Active = tooEarly || !open && !done && ActivitysManager.BeginsLaterToday(vo);
        // A time of "19:00-20:00" yields "19:00开启".
        openTime.Text = tooEarly ? $"{vo.level}级开启" : vo.time is "" or "0" ? "" : $"{vo.time.Split('-')[0]}开启";
        (doneStamp.Active, passedStamp.Active) = (done, passed && !done && !tooEarly);
        Node.Get<Image>().Sprite = done || passed ? Over : Usual;
        // A low level rules the dot out. Without a limit InvitesWithoutLimit decides; with one the
        // activity must not be done and must be open, or, for guild tasks, the player must be in a
        // guild.
        dot.Active = !tooEarly && (!limited ? InvitesWithoutLimit(vo, points)
            : !done && (vo.childType == Active_Type_Guild_Task ? DuorenActiveManager.IsInGuild : open));
    }

    public void ShowSelected(bool selected) => mark.Active = selected;

    public override void OnPress(bool down)
    {
        SelectBtn();
        mark.Active = down;
    }

    public override void OnClick()
    {
        if (_data is not null && Activities.selectActiveItem != this) ActivitysManager.ShowDetails(_data);
    }

    public void SelectBtn()
    {
        // Leaving early for the selected row spares the player the question about his match when
        // he presses it again.
        if (_data is null || _data.id == Activities.SelectActiveID) return;
        if (DuorenActiveManager.Instance.IsMatching) QuitMatchQuestion.Ask(this);
        else Select();
    }

    /// <summary>
    /// Needs _data, which SelectBtn has checked before it calls this or hands the row to the
    /// question.
    /// </summary>
    public void Select()
    {
        Gate.Send(MsgConstant.MSG_RESERT_SELECT_NOTIFY);
        Activities.CloseOtherUI(_data!.uiNameOpen);
        Activities.SelectActiveID = _data.id;
    }

    void BtnJoin()
    {
        if (_data is null)
        {
            Log.Error("活动数据为空!");
            return;
        }
        // Must precede the call below, which without an argument joins the activity of
        // SelectActiveID.
        DuorenActiveManager.Instance.SelectActiveID = _data.id;
        DuorenActiveManager.Instance.matchDuorenActive();
    }

    /// <summary>
    /// The task line is tested first, so a kind that has one is captioned by whether its task is
    /// held, before its childType is looked at.
    /// </summary>
    static string GetBtnName(ActivitysDataItem vo) =>
        ActivitysManager.LineOf(vo) is { } line ? TaskManager.Instance.IsHaveTaskByType(line) ? "追踪" : "接取"
        : vo.childType is Active_Type_Duoren_match or Active_Type_Danren_match ? DuorenActiveManager.Instance.IsMatching ? "取消" : "匹配"
        : vo.childType == Active_Type_None ? "" : "参与";

    /// <summary>
    /// The first arm that fits decides, so the narrow ones must stay on top: a timed
    /// Active_Type_Guild_Active with ID 15 invites only while open, the others of its kind at any
    /// time. Kinds without an arm invite until their points are full: 30 of 50 does, 50 of 50 does
    /// not, and a value of 0 does at any time.
    /// </summary>
    static bool InvitesWithoutLimit(ActivitysDataItem vo, int points) => vo switch
    {
        { childType: Active_Type_Find_NPC, id: 14 or 36 or 37 } or { childType: Active_Type_Action_Alone or Active_Type_Rongyao_ZhanChang }
            or { childType: Active_Type_Guild_Active, id: 15, isTimeActive: true } or { childType: Active_Type_Guild_Boss, id: 16, isTimeActive: true }
            => Activities.IsActivityOpen(vo.id),
        { childType: Active_Type_Find_NPC, id: 4 or 21 } or { childType: Active_Type_Guild_Active or Active_Type_HookTask }
            or { childType: Active_Type_GuildTask, id: 12 } => true,
        { childType: Active_Type_KillTask } => KillTaskManager.Instance.KillTaskList.Exists(task =>
            task.State == eKillTaskState.eGuildTask_HaveReceived
            || task.State == eKillTaskState.eGuildTask_CanReceive && task.Level <= ActivitysManager.Level),
        _ => vo.activeValue == 0 || points < vo.activeValue,
    };
}
