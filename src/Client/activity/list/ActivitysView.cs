using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The window of activities, with a tab for each group. A tab shows either a list, or opens a window of its own.</summary>
sealed class ActivitysView : UIBase
{
    public const string DailyTab = "Table1", TimedTab = "Table2";
    const int RowHeight = 130;

    [Child("list")] ScrollView list = null!;
    [Child("list/Grid")] Node grid = null!;
    [Child("list/item")] Node item = null!;
    [Child("bg")] Node background = null!;
    [Child("bg/nothing")] Label nothing = null!;
    [Child("Tables/Grid")] Node tabGrid = null!;
    [Child("Tables/item")] Node tab = null!;
    [Child("liveness/bar")] Slider livenessBar = null!;
    [Child("liveness/value")] Label liveness = null!;
    [Child("awards/notify")] Node awardDot = null!;
    [Child("honourShop")] Node honourShop = null!;

    readonly Dictionary<string, Toggle> _cbks = [];
    string _curtable = "";

    /// <summary>The activities of the current tab, in the order in which they are shown.</summary>
    public List<ActivitysDataItem> acGoingList { get; private set; } = [];

    static ActivitysManager Activities => ActivitysManager.Instance;
    IEnumerable<ActiveItem> Rows => acGoingList.Select((_, index) => grid.Get<ActiveItem>($"{index}"));

    public static string TabOf(int group) => $"Table{group + 1}";

    public override ViewMediator Register() => new ActivitysMediator(this);

    public override void Wake()
    {
        // A change of map may have closed the list while one of its pages was open. That page is closed and forgotten here.
        Activities.CloseOtherUI("");
        Activities.tName2fName.Clear();
        foreach (var (index, group) in ActivitysManager.Table.GetFatherList().Index())
        {
            var made = ViewHelper.AddItemTemplateObject(tab, tabGrid, index);
            (made.Name, made.Get<Label>("Label").Text) = (TabOf(index), group);
            (_cbks[made.Name], Activities.tName2fName[made.Name]) = (made.Get<Toggle>(), group);
            RegistUIButton(made, clicked => Switch(clicked.Name));
        }
        tabGrid.Get<Grid>().Arrange();
    }

    public override void OnEnable()
    {
        base.OnEnable();
        WhileShown(() => Dispatcher.ActiveNotiveChange += Refresh, () => Dispatcher.ActiveNotiveChange -= Refresh);
        Activities.SelectActiveID = 0;
        FollowLevel(ListAnew);
        FollowDay(ListAnew);
        // The rows are drawn each second, as activities begin and end, and some counts change without a notification.
        Every(1, 1, Refresh);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        Cancel(Refresh);
    }

    public void ActiveFunctionTable(string tabName, int activity)
    {
        Global.richangId = activity;
        Switch(tabName);
    }

    /// <summary>Shows the first tab if the window was opened without naming one.</summary>
    public void ShowTableNotify()
    {
        if (_curtable.Length == 0) ActiveFunctionTable(DailyTab, 0);
        Refresh();
    }

    public void ShowActiveValueNotify()
    {
        var points = ActiveValueManager.Instance;
        (livenessBar.Value, liveness.Text) = (points.Progress, $"{points.ActiveValue}");
        awardDot.Active = points.CheckActiveAward();
    }

    public void ResertSelectNotify()
    {
        foreach (var row in Rows) row.ShowSelected(false);
    }

    public void UpdateActiveItemRmTime(int activity) => RowOf(activity)?.Redraw();
    public void SelectItemById(int activity) => RowOf(activity)?.OnClick();

    public void DragPos(int activity)
    {
        int index = acGoingList.FindIndex(vo => vo.id == activity);
        if (index >= 0) list.ScrollTo(new(0, index / 2 * RowHeight));
    }

    public void DisplayActiveList(List<ActivitysDataItem> activities, int selected)
    {
        FillList(activities, selected);
        // This selects a row without asking a player who waits for a match to give it up, as he has not chosen the row himself.
        (RowOf(selected) ?? Rows.FirstOrDefault())?.Select();
        RowOf(selected)?.ShowSelected(true);
        list.Reset();
        DragPos(selected);
    }

    /// <summary>Lists the activities again, as the player's new level or a new day has changed which of them he can join.</summary>
    void ListAnew()
    {
        if (list.Active && Activities.tName2fName.TryGetValue(_curtable, out string? group)
            && ActivitysManager.Table.GetChildByFatherName(group) is { } activities)
            FillList(Listed(_curtable, activities), Rows.FirstOrDefault(row => row.IsMarked)?._data?.id ?? 0);
    }

    void FillList(List<ActivitysDataItem> activities, int selected)
    {
        nothing.Active = activities.Count == 0;
        acGoingList = [.. activities.OrderByDescending(IsAvailable)];
        ViewHelper.FormatTemplate(item, grid, acGoingList, (ActivitysDataItem vo, Node row) =>
        {
            row.Get<TipBind>("BtnSprite").Id = vo.guideID;
            row.Get<ActiveItem>().DisplayItem(vo, selected);
        });
    }

    ActiveItem? RowOf(int activity) => Rows.FirstOrDefault(row => row._data?.id == activity);

    public void Refresh()
    {
        foreach (var row in Rows) row.Redraw();
        ShowActiveValueNotify();
    }

    void Switch(string tabName)
    {
        if (tabName != _curtable && Activities.tName2fName.TryGetValue(tabName, out string? group) && Show(tabName, group)) _curtable = tabName;
        foreach (var (name, toggle) in _cbks) toggle.On = name == _curtable;
    }

    bool Show(string tabName, string group)
    {
        if (ActivitysManager.Table.GetChildByFatherName(group) is not [var first, ..] activities) return Refuse("wait_open");
        string window = first.uiNameOpen;
        bool isList = window == DuorenActiveManager.Window;
        if (!isList && (window == UiNameConst.ui_arena && !IsArenaOpen() || !FastOpenManager.Open(window))) return false;
        Activities.CloseOtherUI(window);
        list.Active = background.Active = isList;
        // The page of the arena has its own button for the honour shop, so this one is hidden there.
        honourShop.Active = window != UiNameConst.ui_arena;
        if (isList)
        {
            var listed = Listed(tabName, activities);
            nothing.Text = $"{activities.Min(vo => vo.level)}级起，这里会有活动";
            DisplayActiveList(listed, Global.richangId);
            return true;
        }
        if (tabName == "Table4" && window == "ui_worldboss") WorldBossManager.Instance.isWorBosTr = true;
        if (window == "ui_king_sign" && !Global.InMapType(MapCate.City)) CityWarManager.Instance.SendReqQueryCityInfo();
        Activities.SelectActiveID = first.id;
        GuildManager.Instance.SendAskMyGuildInfo();
        return true;
    }

    static List<ActivitysDataItem> Listed(string tabName, List<ActivitysDataItem> activities)
    {
        var today = activities.FindAll(vo => vo.openWeeks?.Contains(Global.getServetDatime().DayOfWeek) != false);
        return tabName switch
        {
            DailyTab => [.. Activities.SelectRenwu(today).OrderBy(vo => vo.level).ThenBy(vo => vo.sort)],
            TimedTab => [.. Activities.SelectRenwu(today).OrderBy(vo => vo.showActiTime)],
            _ => today,
        };
    }

    static bool IsAvailable(ActivitysDataItem vo) => Activities.HaveNum(vo) != 0 && !(vo.isTimeActive && Activities.IsClose(vo));

    static bool IsArenaOpen()
    {
        if (Global.openServerDays < ArenaRules.FirstDay) return Refuse("还有{0}天开放", ArenaRules.FirstDay - Global.openServerDays);
        if (FastOpenManager.Instance.FastOpenHash.TryGetValue(FunctionName.Arena, out var function))
            return FastOpenManager.IsReached(function) || Refuse("eArea_OpenAreaTips", function.Param);
        Log.Error($"竞技场限制等级ActivityView,ActiveFunctionTable:{FunctionName.Arena}");
        return Refuse("无法进入竞技场");
    }

    static bool Refuse(string key, params object[] values)
    {
        ViewHelper.DisplayMessageLanguage(key, values);
        return false;
    }
}

sealed class ActivitysMediator(ActivitysView view) : ViewMediator<ActivitysView>(view, MediatorName.ACTIVITYS_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_CLOSE_ACTIVITYS] = _ => ActivitysManager.Instance.CloseWindow(),
        [MSG_ACTIVE_SWTICHING_TABLE] = tab => View.ActiveFunctionTable($"{tab}", 0),
        [MSG_RESERT_SELECT_NOTIFY] = _ => View.ResertSelectNotify(),
        [MSG_ACTIVE_SHOW_NOTIFY] = _ => View.ShowTableNotify(),
        [MSG_ACTIVE_SHOW_NOTIFY1] = _ => View.ShowTableNotify(),
        [MSG_ACTIVE_SHOW_ACTIVE_VALUE_NOTIFY] = _ => View.ShowActiveValueNotify(),
        [MSG_ACTIVE_UPDATE_REMAIN_TIMES] = With<int>(View.UpdateActiveItemRmTime),
        [MSG_SET_MATCH_BTN_STATE] = _ => View.Refresh(),
        [NSG_ACTIVE_SELECT_ITEM_BY_ID] = With<int>(View.SelectItemById),
    };

    public override List<int> listReferNotification() => [.. base.listReferNotification(), NSG_ACTIVE_SELECT_ID];

    /// <summary>The notification that chooses a tab and an activity carries the tab in its body and the activity in its type.</summary>
    public override void handleNotification(INotification notification)
    {
        if (notification.notifyId == NSG_ACTIVE_SELECT_ID) View.ActiveFunctionTable($"{notification.body}", Cells.Int($"{notification.type}"));
        else base.handleNotification(notification);
    }
}
