using static Qinglan.ACTIVE_CHILD_TYPE;
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <param name="Time">Joins left today; for some kinds of activity, the times done.</param>
sealed record ActiveRemainTime(int Id, int Time);

/// <summary>The daily activities: their counts, and the window that lists them.</summary>
sealed partial class ActivitysManager
{
    public const string Window = "ui_active";

    /// <summary>The window that was last opened from the list.</summary>
    string _openUIName = "";

    public static ActivitysManager Instance => One<ActivitysManager>.Instance;
    public static DataReadActivitys Table => ConfigDataManager.GetInstance().GetActivitys();
    public static int Level => CharacterPlayer.character_property.getLevel();

    public Dictionary<int, ActiveRemainTime> ActiveRMTimes { get; set; } = [];
    /// <summary>The liveness that each activity has brought today.</summary>
    public Dictionary<int, int> Points { get; } = [];
    /// <summary>The group of activities that each tab shows, by the name of the tab.</summary>
    public Dictionary<string, string> tName2fName { get; } = [];
    public int SelectActiveID { get; set; }
    /// <summary>The row that the player wants to choose. It is chosen once he has agreed to give up the match he waits for.</summary>
    public ActiveItem? selectActiveItem { get; set; }

    public void AddActiveRemainTime(int id, int time) => ActiveRMTimes[id] = new(id, time);
    public int GetActiveRemainTimeByID(int id) => ActiveRMTimes.GetValueOrDefault(id)?.Time ?? 0;
    public void SendLuaAskActiveRMTimes() => LuaAction.sendAction(LuaAction.ACTION_GET_ACTIVE_REMAIN_TIMES, 0, 0);

    public bool CheckActiveRMTime() => FastOpenManager.Instance.CheckFunctionIsOpen(FunctionName.Event, false) && Waiting.Any();
    public bool CheckActiveNotify(int type) => Waiting.Any(activity => activity.type == type);

    /// <summary>The activities that the player can still join today, among those with a count in <see cref="ActiveRMTimes"/>. The guild's beast is
    /// left out, as it appears only when it is summoned.</summary>
    IEnumerable<ActivitysDataItem> Waiting =>
        from count in ActiveRMTimes.Values
        let activity = Table.getActivitysData(count.Id)
        where activity.level <= Level && activity.childType != Active_Type_Guild_Boss
            && (ActivityCounts.TellsDone(activity) ? ActivityCounts.LeftForRow(activity) : count.Time) > 0
        select activity;

    /// <summary>How often the player can still join the activity today; -1 if it has no daily limit or asks for a higher level. Activities with 0
    /// stand last in the list.</summary>
    public int HaveNum(ActivitysDataItem vo) => Level < vo.level || vo.MaxNum <= 0 ? -1 : ActivityCounts.LeftForRow(vo);

    /// <summary>True from one minute after the activity's end today. Only then does the activity move to the end of the list.</summary>
    public bool IsClose(ActivitysDataItem vo) =>
        HoursOf(vo) is var (_, end) && Global.getServetDatime().TimeOfDay >= end + TimeSpan.FromMinutes(1);

    /// <summary>The activities that suit the player's level, in the reverse order of the list.</summary>
    public List<ActivitysDataItem> SelectRenwu(List<ActivitysDataItem> list) =>
        [.. SelectTimeRenwu(list).Where(vo => Level >= vo.level && (vo.uplimitLevel == 0 || vo.uplimitLevel >= Level))];

    public List<ActivitysDataItem> SelectTimeRenwu(List<ActivitysDataItem> list) => [.. Enumerable.Reverse(list)];

    /// <summary>Whether the player's level is high enough for the activity. If it is not, he is told so.</summary>
    public bool IsEnterLvEnough(int id)
    {
        int needed = Table.getActivitysData(id).level;
        if (Level < needed) ViewHelper.DisplayMessageLanguage("eYour_Level_Must_Be_Enough", needed);
        return Level >= needed;
    }

    public void RequestEnterActive(int id)
    {
        if (!TeamManager.Instance.BFollowState(true) && IsEnterLvEnough(id)) LuaAction.sendAction(Table.getActivitysData(id).actionId, 0, 0);
    }

    public void OpenWindow()
    {
        if (!Open(closeOthers: false)) return;
        Gate.Send(MSG_ACTIVE_SWTICHING_TABLE, ActivitysView.DailyTab);
        Gate.Send(MSG_ACTIVE_SHOW_NOTIFY);
        if (ArenaManager.Instance.RequestArenaInfo()) ArenaManager.Instance.RequestRankList();
    }

    public void OpenWindow(ActivitysDataItem vo)
    {
        if (!Open(closeOthers: true)) return;
        Gate.Send(MSG_ACTIVE_SWTICHING_TABLE, ActivitysView.TabOf(vo.type));
        Gate.Send(NSG_ACTIVE_SELECT_ITEM_BY_ID, vo.id);
        Gate.Send(MSG_ACTIVE_SHOW_NOTIFY);
    }

    public void CloseWindow()
    {
        UIManager.Instance.closeWindow(Window);
        CloseOtherUI("");
        SelectActiveID = 0;
    }

    /// <summary>Closes the window that was last opened from the list, and remembers the next one.</summary>
    public void CloseOtherUI(string uiName)
    {
        const string details = DuorenActiveManager.Window;
        var windows = UIManager.Instance;
        if (_openUIName == details || uiName == details) windows.closeWindow(details);
        if (windows.isWindowOpen(_openUIName)) windows.closeWindow(_openUIName);
        _openUIName = uiName;
    }

    /// <summary>Opens the window that tells more about an activity, if it has one.</summary>
    public static void ShowDetails(ActivitysDataItem activity)
    {
        switch (activity.ui)
        {
            case GoblinManager.Window: GoblinManager.OpenWindow(); break;
            case DemonManager.Window: DemonManager.Instance.OpenWindow(); break;
            case EventManager.Window: EventManager.Instance.OpenWindow(); break;
            case CityWarView.Window:
                UIManager.Instance.closeWindow(ActiveWeekTimeView.Window);
                CityWarManager.OpenWindow(CityWarView.Window, null);
                break;
            case DuorenActiveManager.Window: DuorenActiveManager.Instance.OpenWindow(activity.id); break;
        }
    }

    /// <summary>The type of the tasks of which the activity consists: daily, guild, profession or star tasks. Null for all other activities, even if
    /// they hand out a task, as the treasure hunt does.</summary>
    public static TaskType? LineOf(ActivitysDataItem activity) => activity.childType switch
    {
        Active_Type_Daily_Task => TaskType.TaskType_Daily,
        Active_Type_Guild_Task => TaskType.TaskType_Guild,
        Active_Type22_ZhiYe => TaskType.TaskType25_ZhiYe,
        Active_Type27_XingYao => TaskType.TaskType26_XingYao,
        _ => null,
    };

    static bool Open(bool closeOthers)
    {
        if (!Global.InMapType(MapCate.Prison)) return FastOpenManager.Open(Window, closeOthers);
        ViewHelper.DisplayMessageLanguage("恶人岛里不允许参加活动");
        return false;
    }
}
