namespace Qinglan;

/// <summary>
/// What the player sees around the world: himself and his target, the buttons of the features, the chat, his experience. It is
/// made once and then only moved aside. The corners are parts of their own; the other files of this class hold the rest.
/// </summary>
sealed partial class MainView : UIBase
{
    public static MainView? mainView;

    [Child("top_left")] Node _topLeft = null!;
    [Child("top_left/TimerTick")] public TimerTick? _timer;
    [Child("left")] Node _left = null!;
    [Child("top_right")] Node _topright = null!;
    [Child("top_right/BtnExit")] Node _btnExit = null!;
    [Child("top_right/showFunc")] Node _btnshowFunc = null!;
    [Child("left/taskAndTeam/showFunc")] Node _btnshowFuncs = null!;
    [Child("left/Skill_mounts")] public Node? m_Skill_mounts;
    [Child("bottom_right/package")] Node _btnBag = null!;
    [Child("center/waitPanel")] Node _waitTag = null!;

    TopLeftView topLeft = null!;
    TopRightView topRight = null!;
    LeftView left = null!;

    static CharacterProperty Me => CharacterPlayer.character_property;
    static MapDataItem? Map => SceneManager.Instance.GetCurMapData();

    public override void Wake()
    {
        One.AtEnd(static () => mainView = null);
        mainView = this;
        if (_timer is not null) TimerTick.SetTimer(_timer);
        LuaBonus.SetBonus(Node.GetOrNull<LuaBonus>("center/bonus"));
        topLeft = RegistUIBase<TopLeftView>(_topLeft)!;
        left = RegistUIBase<LeftView>(_left)!;
        topRight = RegistUIBase<TopRightView>(_topright)!;
        _btnExit.Active = _waitTag.Active = false;
        WakeLock();
        ShowOrHideTarget(false);
    }

    /// <summary>The player has come to a map.</summary>
    public void Init()
    {
        RefrashMount();
        UpdatePetInfo();
        _bottomRightFuncNotify.Active = false;
        _btnBottomRightFunc.Active = true;
        _btnBottomRightFunc.LocalAngles = default;
        if (!Global.InCurrencyMap()) Gate.instance.sendNotification(MsgConstant.MSG_CHANGE_FUNCTION_PANEL);
        bool arena = !Global.InCurrencyMap() && Global.InMapType(MapCate.Arena);
        _btnBag.Active = _chatObj.Active = !arena;
        if (arena) _btnBottomRightFunc.Active = false;
        FastOpenManager.Instance.GetFunction();
        UpdateFuction();
        ShowPlayer();
        var gate = Gate.instance;
        gate.sendNotification(MsgConstant.MSG_MAIN_SHOW_RIGHT_TOP_FUNC);
        gate.sendNotification(MsgConstant.MSG_MAIN_BIANSHEN_START);
        gate.sendNotification(MsgConstant.MSG_HIDE_POS_ICON);
    }

    void ShowPlayer()
    {
        topLeft.SetPlayerInfo();
        topLeft.UpdatePlayerIcon();
        topLeft.UpdatePlayerLevel();
        UpdatePlayerEXP();
        topLeft.UpdatePlayerHP();
        topLeft.UpdatePlayerMP();
        UpdateTalkMsg();
        UpdataBagFullNotify();
        OnEquipNotify();
        topLeft.changeStateName();
        updatePkValue();
    }

    /// <summary>The buttons that open the panels at the sides.</summary>
    public void ShowBtn(bool show)
    {
        if (Global.bInGloryField) return;
        _btnshowFunc.Active = _btnshowFuncs.Active = show;
        BtnExitShow(Map?.worldTransLimit == 1);
    }

    /// <summary>The way out of a map that is left only so.</summary>
    public void BtnExitShow(bool show)
    {
        if (!Global.InMapType(MapCate.GuildWar)) _btnExit.Active = show;
        if (!Global.bInArena && !Global.bInGloryField) _btnshowFuncs.Active = true;
    }

    public void RefrashMount()
    {
        if (m_Skill_mounts is not null) m_Skill_mounts.Active = !Global.InMapType(MapCate.Glory_Field);
    }

    public void ShowWaitTag(bool show) => _waitTag.Active = show;
    public void ShowHomeXianTongBtn(bool show) { }

    /// <summary>Hides the side panel, and shows it again as it was.</summary>
    public void taskandteam(bool show)
    {
        var state = MainManager.Instance;
        var (table, team, task) = (_left.Find("taskAndTeam/table"), _left.Find("taskAndTeam/team"), _left.Find("taskAndTeam/task"));
        if (!show)
        {
            state._firststate = true;
            (state._tablestate, state._teamstate, state._taskstate) = (table.ActiveInTree, team.ActiveInTree, task.ActiveInTree);
            table.Active = team.Active = task.Active = false;
        }
        else if (state._firststate)
        {
            state._firststate = false;
            (table.Active, team.Active, task.Active) = (state._tablestate, state._teamstate, state._taskstate);
        }
    }
}
