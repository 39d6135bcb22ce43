namespace Qinglan;

/// <summary>The panel at the left: tasks and team. A tap on the chosen tab opens its window; the panel can be folded away.</summary>
sealed class LeftView : UIBase
{
    const float SlideSeconds = 0.2f;
    const string Fold = "BTN_renwuzudui_dianjiguanbi", Unfold = "BTN_renwuzudui_dianjidakai";

    /// <summary>The positions of the panel when it is unfolded and when it is folded.</summary>
    public Vector3 _hiddenPos = new(-94, 56, 0), _showPos = new(-345, 56, 0);

    [Child("taskAndTeam")] Node block = null!;
    [Child("taskAndTeam/task")] Node _TaskPanel = null!;
    [Child("taskAndTeam/team")] Node _TeamPanel = null!;
    [Child("taskAndTeam/table/Table2")] Toggle _taskBtnSpr = null!;
    [Child("taskAndTeam/table/Table1")] Toggle _teamBtnSpr = null!;
    [Child("taskAndTeam/table/Table1/notify")] Node _teamNotify = null!;
    [Child("taskAndTeam/showFunc")] Image _btnForCloseOrOpen = null!;
    [Child("panel_guildwar")] Node guildWar = null!;

    Toggle _scenenCountBtnSpr = null!;
    /// <summary>How often each tab has been tapped since it was chosen. The tab of tasks is chosen from the start, so the first tap on it opens its
    /// window.</summary>
    int _teamClickTimes, _taskClickTimes = 1, _sceneCountClickTimes;
    bool _allowOpenTeam, _allowOpenTask;

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        _scenenCountBtnSpr = Node.Parent!.Get<Toggle>("top_right/Table3");
        _scenenCountBtnSpr.Node.Events.Click = _ => RecordClickTimes();
        _TaskPanel.Active = !Global.bInGloryField;
        _TeamPanel.Active = false;
        _taskBtnSpr.Changed += on => _TaskPanel.Active = on;
        _teamBtnSpr.Changed += on => _TeamPanel.Active = on;
        _taskBtnSpr.Node.Events.Click += OpenTaskWindows;
        _teamBtnSpr.Node.Events.Click += OpenTeamWindows;
        RegistUIButton(_btnForCloseOrOpen.Node, CloseOrOpenPanel);
    }

    /// <summary>Whether this tap opens the tab's window. The first tap only chooses the tab, and each further one opens its window.</summary>
    public static bool CalculateClickTimesFunction(bool toggleValue, ref int clickTimes)
    {
        clickTimes = toggleValue ? clickTimes + 1 : 0;
        return clickTimes > 1;
    }

    public void RecordClickTimes()
    {
        _allowOpenTeam = CalculateClickTimesFunction(_teamBtnSpr.On, ref _teamClickTimes);
        _allowOpenTask = CalculateClickTimesFunction(_taskBtnSpr.On, ref _taskClickTimes);
        if (MainManager.Instance.isShowSceneCount) CalculateClickTimesFunction(_scenenCountBtnSpr.On, ref _sceneCountClickTimes);
    }

    public void OpenTaskWindows(Node clicked)
    {
        RecordClickTimes();
        if (_allowOpenTask) FastOpenManager.Open("ui_task");
    }

    public void OpenTeamWindows(Node clicked)
    {
        RecordClickTimes();
        if (!_allowOpenTeam) return;
        if (Global.InMapType(MapCate.Glory_Field)) ViewHelper.DisplayMessageLanguage("_MapCanNotOpenTeam");
        else FastOpenManager.Open(TeamManager.InTeam ? TeamPlatformView.Window : RapidTeamView.Window);
    }

    public void CloseOrOpenPanel(Node clicked)
    {
        ButtonSuofang(clicked, true);
        Input.MeantOnce();
        bool fold = _btnForCloseOrOpen.Sprite == Fold;
        if (Global.InMapType(MapCate.GuildWar)) guildWar.Active = !fold;
        MovePanel(!fold);
        if (fold) Gate.instance.sendNotification(MsgConstant.MSG_TEAMMEN_SHOW_CHECK_PLAYER, downList.downList_close);
    }

    /// <summary>Unfolds the panel if the player has folded it.</summary>
    public void ShowPanel()
    {
        if (_btnForCloseOrOpen.Sprite == Unfold) MovePanel(true);
    }

    public void MovePanel(bool openOrClose)
    {
        _btnForCloseOrOpen.Sprite = openOrClose ? Fold : Unfold;
        Tween.Move(block, SlideSeconds, openOrClose ? _showPos : _hiddenPos, openOrClose ? _hiddenPos : _showPos);
    }

    public void showTeamNoitfy() => _teamNotify.Active = TeamManager.Instance.teamApplyFlag;

    public void HideTeamCheck()
    {
        foreach (var row in _TeamPanel.FindOrNull("list/grid")?.Children ?? []) Global.SetActiveSafe(row.FindOrNull("playerCheck"), false);
    }
}
