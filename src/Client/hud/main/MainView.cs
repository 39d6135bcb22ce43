namespace Qinglan;

/// <summary>The HUD: the player and his target, the buttons of the features, the chat, the player's experience. It is created when the player enters
/// the world, and until he leaves it only moved off the screen and back. The corners are views of their own; the other files of this class hold the
/// rest.</summary>
sealed partial class MainView : UIBase
{
    public static MainView? mainView;

    [Child("top_left")] Node _topLeft = null!;
    [Child("top_left/TimerTick")] public TimerTick? _timer;
    [Child("left")] Node _left = null!;
    [Child("left/taskAndTeam/showFunc")] Node _btnshowFuncs = null!;
    [Child("left/Skill_mounts")] Node m_Skill_mounts = null!;
    [Child("top_right")] Node _topright = null!;
    [Child("top_right/showFunc")] Node _btnshowFunc = null!;
    [Child("top_right/Table3")] Node _table3 = null!;
    [Child("bottom_right/package")] Node _btnBag = null!;
    [Child("center/waitPanel")] Node _waitTag = null!;
    [Child("bottom/supplies/raised/refill/drug_stretch")] UIhpmp _supplies = null!;

    public TopLeftView topLeft = null!;
    public TopRightView topRight = null!;
    public LeftView left = null!;

    static CharacterProperty Me => CharacterPlayer.character_property;
    static MapDataItem? Map => SceneManager.Instance.GetCurMapData();

    public override void Wake()
    {
        One.AtEnd(static () => mainView = null);
        mainView = this;
        ShowTempPackage();
        _ruleClose.Events.Click = CloseRuleContent;
        topLeft = RegistUIBase<TopLeftView>(_topLeft)!;
        left = RegistUIBase<LeftView>(_left)!;
        topRight = RegistUIBase<TopRightView>(_topright)!;
        _Button_Deblocking.Events.Click = HideLockingScreen;
        ShowOrHideTarget(false);
        if (_timer is not null) TimerTick.SetTimer(_timer);
        LuaBonus.SetBonus(Node.GetOrNull<LuaBonus>("center/bonus"));
        InitSceneCount();
        AddClick();
    }

    public override void Start()
    {
        Global.MoveOutView(_table3, true);
        Notice_Update();
        Every(1, 1, EventNoticeManager.Instance.ShowHeld);
    }

    /// <summary>Called when the player has entered a map by a loading screen, except in the arena, which has a display of its own.</summary>
    public void Init()
    {
        RefrashMount();
        UpdatePetInfo();
        GuideInfoManager.Instance.IsFristLogin = false;
        LoadMMOObjects.Instance.Init();
        _bottomRightFuncNotify.Active = false;
        if (!visb) _btnBottomRightFunc.LocalAngles = _upright.LocalAngles = default;
        if (!Global.InCurrencyMap()) Send(MsgConstant.MSG_CHANGE_FUNCTION_PANEL);
        bool inArena = Global.InMapType(MapCate.Arena);
        _btnBottomRightFunc.Active = _btnBag.Active = !inArena;
        // While the chat window is open, the strip stays hidden. It appears again when the player closes the window.
        _chatObj.Active = !inArena && !TalkManager.Instance.m_bOpen;
        FastOpenManager.Instance.GetFunction();
        UpdateFuction();
        ShowPlayer();
        ShowNotifies();
        FriendManager.Instance._beOpenFirend = false;
        FriendManager.Instance.OpenWindow();
        OpenBtn();
        // After a lost connection the HUD is created anew, so a lock that the player has set must be set again.
        if (MainManager.Instance.IsScreenLocked && !IsLocked) ShowLockingScreen();
        RefreshDragonStoneEffect();
        Send(MsgConstant.MSG_MAIN_SHOW_RIGHT_TOP_FUNC);
        Send(MsgConstant.MSG_MAIN_BIANSHEN_START);
        Send(MsgConstant.MSG_HIDE_POS_ICON);
    }

    void ShowPlayer()
    {
        topLeft.SetPlayerInfo();
        UpdatePlayerIcon();
        UpdatePlayerLevel();
        UpdatePlayerEXP();
        UpdatePlayerHP();
        UpdatePlayerMP();
        UpdatePlayerPower();
        DisPlayBuffIconList();
        ListenToChatStrip();
        UpdateTalkMsg();
        changeStateName();
        updatePkValue();
    }

    /// <summary>Shows or hides the buttons that open the panels at the sides.</summary>
    public void ShowBtn(bool show)
    {
        if (Global.bInGloryField) return;
        _btnshowFunc.Active = _btnshowFuncs.Active = show;
        BtnExitShow(Map?.worldTransLimit == 1);
    }

    /// <summary>Closes one open panel or menu of the HUD. False if there is none, or if the HUD is out of sight, as on the title screen and in a
    /// duel.</summary>
    public bool CloseMenus()
    {
        if (!Node.ActiveInTree || Global.IsMovedOut(Node)) return false;
        // If the screen is locked, the key does no more than unlock it. The bonus cards stay open too, as the player has to pick one of them.
        if (IsLocked || LuaBonus.IsShown || _supplies.Close() || ButtonKeys.CloseSmallPanel(UIManager.Instance.Camera2D!)) return true;
        if (!visb) return false;
        ChangeFunSkill();
        return true;
    }

    public void RefrashMount() => m_Skill_mounts.Active = !Global.InMapType(MapCate.Glory_Field);
    public void ShowWaitTag(bool show) => _waitTag.Active = show;

    /// <summary>Hides the side panel, and shows it again as it was.</summary>
    public void taskandteam(bool show)
    {
        var state = MainManager.Instance;
        var (table, team, task) = (_left.Find("taskAndTeam/table"), _left.Find("taskAndTeam/team"), _left.Find("taskAndTeam/task"));
        if (!show)
        {
            // If the panel is hidden already, its remembered state must not be overwritten.
            if (state._firststate) return;
            state._firststate = true;
            state._tablestate = table.ActiveInTree;
            state._teamstate = team.ActiveInTree;
            state._taskstate = task.ActiveInTree;
            table.Active = team.Active = task.Active = false;
        }
        else if (state._firststate)
        {
            state._firststate = false;
            (table.Active, team.Active, task.Active) = (state._tablestate, state._teamstate, state._taskstate);
        }
    }

    static void Send(int notification, object? body = null) => Gate.instance.sendNotification(notification, body);
}
