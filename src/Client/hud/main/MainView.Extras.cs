namespace Qinglan;

// Buttons that serve one feature each, and are shown only while that feature needs them.
partial class MainView
{
    const uint MapAction = 10001410;
    const int EscortCallSeconds = 30, ChildLevel = 125;

    [Child("top_right/allFunPanel/allFunction/sevenAward")] Node _sevenAward = null!;
    [Child("bottom/yabiao")] Node _yabiao = null!;
    [Child("bottom/yabiao/Time_Function/Label")] Label _yabiaoTxt = null!;
    [Child("bottom/BangPai")] Node _BangPaiGroup = null!;
    [Child("bottom/TipFlollows/bg")] Node _tipFollows = null!;
    [Child("bottom/tip_fast")] HintCard _guideInfo = null!;
    [Child("bottom/activeIcon/task")] Node _taskIcon = null!;
    [Child("bottom/DragonStone")] DragonStoneButton _btnDragonStone = null!;
    [Child("bottom/bt_xiantongHome")] Node homeXianTongBtn = null!;
    [Child("bottom_right/tempPackage")] Node _tempPackage = null!;
    [Child("bottom_right/OpenBtn")] Node m_OpenBtn = null!;
    [Child("bottom_right/allFunction/shenbing")] Node _shenbing = null!;

    void AddClick()
    {
        Node.Find("bottom_right/allFunction/YingXiongPu").Events.Click = ClickBtnYXPu;
        Node.Find("bottom_right/allFunction/HomeBtn").Events.Click = ClickBtn_BackHomeBtn;
        Node.Find("bottom_right/allFunction/fiveCheng").Events.Click = ClickBtn_FiveCheng;
        m_OpenBtn.Events.Click = ClickOpenBtn;
    }

    static void ClickBtn_FiveCheng(Node clicked) => FastOpenManager.Open(WuChengView.Window, closeOthers: true);
    static void ClickOpenBtn(Node clicked) => LuaAction.sendAction(MapAction, 0, 0);

    /// <summary>Shows the extra button if the map's row asks for it, which no map of the game does.</summary>
    public void OpenBtn()
    {
        if (Map is { } map) m_OpenBtn.Active = map.OpenBtn != 0;
    }

    /// <summary>For scripts: the method itself does nothing, and the server never sends the message that calls it.</summary>
    public void guideLeaveFB() { }

    public void ShowTempPackage() => _tempPackage.Active = tempPackageManager.Instance.tempAwardNumber > 0;
    public void ShowOrCancelTips(bool show) => _tipFollows.Active = show;

    /// <summary>The light around the icon of gifts.</summary>
    public void ShowLDeffect(bool issef) => PetWidgets.Glow(_tipFollows, "Effect/Prefab/UI/effect_ui_lindang", issef);
    public void HidePosIcon() => _taskIcon.Active = false;
    public void RefreshDragonStoneEffect() => _btnDragonStone.RefreshDragonStoneEffect();
    public void ShowSevenAward(bool show) => ShowIfOpen(FunctionName.SevenAward, _sevenAward, show);
    public void ShowShenbing(bool show) => ShowIfOpen(FunctionName.Shenbing, _shenbing, show);

    public void ShowHomeXianTongBtn(bool show)
    {
        if (CharacterPlayer.sPlayerMe?.uHouseCfgID > 0 && Me.getLevel() >= ChildLevel) homeXianTongBtn.Active = show;
    }

    public void ShowMainXianTongBtn()
    {
        if (CharacterPlayer.sPlayerMe?.uHouseCfgID > 0 && Me.getLevel() >= ChildLevel) Node.Find("bottom/bt_xiantong").Active = true;
    }

    static void ShowIfOpen(int function, Node button, bool show)
    {
        if (FastOpenManager.Instance.CheckFunctionIsOpen(function, false)) button.Active = show;
    }

    static void Notice_Update()
    {
        if (!CacheManager.GetInstance().ShowNotice) return;
        UIManager.canOpenWindow = true;
        UIManager.Instance.openWindowAsy<NoticeView>(NoticeView.Window);
    }

    // ---- hints and offers

    /// <summary>Whether the player talks to an NPC or watches a scene of the story. The cards with hints and offers wait until this is over, as they
    /// would stand half covered behind the talk or in front of the scene.</summary>
    static bool IsTalking => UIManager.Instance.isWindowOpen(TaskPage.Window) || UIManager.Instance.isWindowOpen(ScenarioManager.Window);
    bool hidesCards;
    /// <summary>The id of the item that was offered last; 0 for none.</summary>
    uint offered;

    void WatchTalks()
    {
        if (hidesCards == IsTalking) return;
        hidesCards = !hidesCards;
        UpdateGuideInfo();
        UpdateQuickUseInfo();
    }

    public void UpdateGuideInfo()
    {
        if (IsTalking) _guideInfo.Active = false;
        else _guideInfo.UpdateGuideInfo();
    }

    /// <summary>Offers the next item. The offer waits a moment, in which the server's answer to the last one arrives.</summary>
    public void UpdateQuickUseInfo()
    {
        const float pause = 0.3f;
        if (UIManager.Instance.isWindowOpen(UiNameConst.ui_quickUse)) UIManager.Instance.closeWindow(UiNameConst.ui_quickUse);
        Cancel(OfferQuickUse);
        After(pause, OfferQuickUse);
    }

    void OfferQuickUse()
    {
        const float untilNextLook = 1;
        uint last = offered;
        offered = 0;
        if (_BangPaiGroup.Active || GuideInfoManager.Instance.FindFirst() is not { } next) return;
        // In contests and dungeons the offer would get in the way of the fight.
        if (IsTalking || !Global.InCurrencyMap())
        {
            After(untilNextLook, OfferQuickUse);
            return;
        }
        UIManager.Instance.openWindowUI(UiNameConst.ui_quickUse, null);
        // A player who uses several items of the same kind can go on at once. The card of another item takes no clicks at first, as a click may have
        // been meant for the world.
        if (next.Id != last) UIManager.Instance.getUIFromMemory(UiNameConst.ui_quickUse)?.GetOrAdd<RestsAtFirst>();
        offered = next.Id;
    }

    public static void ShowOrHideFarmList(bool show)
    {
        if (show) FastOpenManager.Open(FarmListView.Window);
        else UIManager.Instance.closeWindow(FarmListView.Window);
    }

    public static void DisPlayFramCrop() => UIManager.Instance.ViewOf<FarmListView>(FarmListView.Window)?.DisPlayFramCrop();

    public static void ClickBtn_BackHomeBtn(Node clicked)
    {
        if (CharacterPlayer.sPlayerMe?.uHouseCfgID > 0) FastOpenManager.Open(NewHomeView.Window, closeOthers: true);
        else NewHomeBuyView.Open(NewHomeBuyView.Buying, closeOthers: true);
    }

    // ---- escorts

    public void ChangeBangPaiActive(bool active)
    {
        showYabiaoBtn(false);
        _BangPaiGroup.Active = active;
    }

    public void showYabiaoBtn(bool show)
    {
        if (_BangPaiGroup.Active) return;
        _yabiao.Active = show;
        Cancel(showConvoyTime);
        if (!show) return;
        _yabiaoTxt.Text = "";
        Every(1, 1, showConvoyTime);
    }

    void showConvoyTime()
    {
        if (CharacterPlayer.sPlayerMe?.GetBuffByType(BUFF_TYPE.BT_CONVOY) is { } escort) _yabiaoTxt.Text = Global.TimeFormat(escort.LeftSeconds, 0);
        else showYabiaoBtn(false);
    }

    /// <summary>Lets the player follow a call for help in the chat for a limited time.</summary>
    public void startaddTime()
    {
        Cancel(EndEscortCall);
        Cancel(CountEscortCall);
        After(EscortCallSeconds, EndEscortCall);
        Every(1, 1, CountEscortCall);
    }

    static void CountEscortCall() => Global.curentTime++;

    void EndEscortCall()
    {
        Global.isadd = false;
        Cancel(CountEscortCall);
    }
}
