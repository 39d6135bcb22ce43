namespace Qinglan;

/// <summary>The upper right corner: the buttons of the features, which can be folded away, and the number of the map's line.</summary>
sealed partial class TopRightView : UIBase
{
    const string Arrow = "BTN_renwuzudui_dianjiguanbi";
    static readonly Vector3 _topRightStepX = new(195, 0, 0), _topRightOpenBtnPos = new(-237, -55, 0), _topRightFucPos = new(-7, 0, 0);
    static readonly Vector3 _flagsPos = new(-330, -238, 0);

    public static TopRightView? _instance;

    [Child("Channel_Function/Label")] Label channel = null!;
    [Child("showFunc")] Image showFunc = null!;
    [Child("showFunc/caption")] Label showFuncCaption = null!;
    [Child("allFunPanel")] Node holder = null!;
    [Child("allFunPanel/allFunction")] Node panel = null!;
    [Child("btnCount")] Node btnCount = null!;

    FunctionPanel slide = null!;
    bool _isOpen, _canClick = true;

    public override void Wake()
    {
        One.AtEnd(static () => _instance = null);
        _instance = this;
    }

    public override void OnEnable() => btnCount.Active = false;

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        slide = new(panel);
        RegistUIButton(showFunc.Node, OpenOrClosePanel);
        activity.Events.Click = ClickXianShiBtn;
        open();
        TimerTick.MoveTimer(false);
    }

    public override void OnOpneUI(object? args)
    {
        base.OnOpneUI(args);
        MainView.mainView?.BtnExitShow(SceneManager.Instance.GetCurMapData()?.worldTransLimit == 1);
        UpdateShowFuncSprite(Arrow);
        holder.Active = true;
        Place(shifted: !Global.InCurrencyMap()
            && !Global.InMapType(MapCate.OutKingCity, MapCate.InKingCity, MapCate.Single) && !Global.InMapType(MapCate.Exorcism));
        ShowActiveNotify();
    }

    public void OpenOrClosePanel(Node clicked)
    {
        ButtonSuofang(clicked, true);
        if (!_canClick || (_isOpen && GuidePointsHere)) return;
        Input.MeantOnce();
        AudioManager.Instance.PlayUIAudio("Sound/ui/gongnengcaidan");
        TimerTick.MoveTimer(_isOpen);
        if (_isOpen) close();
        else open();
    }

    public void open()
    {
        _isOpen = true;
        _canClick = false;
        TurnArrow();
        var gate = Gate.instance;
        gate.sendNotification(MsgConstant.MSG_SHOW_OR_HIDE_TARGET, false);
        gate.sendNotification(MsgConstant.MSG_HIDE_BUFF_PANEL);
        gate.sendNotification(MsgConstant.MSG_SHENGWANG_NOTIFY);
        slide.SlideIn(showObj);
        gate.sendNotification(MsgConstant.MSG_CLOSE_MEDICINE_PANEL);
    }

    public void close()
    {
        _isOpen = _canClick = false;
        TurnArrow();
        slide.SlideOut(hiddenObj);
        // The target panel was hidden while the buttons were open, so it is shown again.
        if (CharacterPlayer.sPlayerMe?.FightPropert is { m_kLockedEnemy: { Exists: true } enemy } fight) fight.SetLockedEnemy(enemy);
    }

    /// <summary>After a change of map, opens the panel of buttons again if it was open before.</summary>
    public void showPanel()
    {
        if (!_isOpen) return;
        Place(shifted: false);
        open();
        TimerTick.MoveTimer(false);
        btnCount.Active = InCityWar;
    }

    public void HideRightTopFuction() => hidePanel();

    public void hidePanel()
    {
        if (!_canClick) return;
        if (_isOpen) close();
        hiddenObj();
    }

    public void showObj()
    {
        _canClick = true;
        slide.Touchable(true);
    }

    public void hiddenObj()
    {
        panel.Active = false;
        _canClick = true;
    }

    public void UpdateShowFuncSprite(string spriteName) => showFunc.Sprite = spriteName;
    public void UpdateChannel() => channel.Text = ViewHelper.FormatLanguage("channel_line1", ChannelManager.Instance.CurLine.Id);

    /// <summary>Places the names of the guilds that hold the city's flags below the buttons.</summary>
    public void HangFlags() => btnCount.LocalPosition = _flagsPos - new Vector3(0, MainView.IconsBeyond, 0);

    public void UpdateFlag()
    {
        btnCount.Active = InCityWar;
        if (InCityWar) ShowFlagOwners(btnCount.Find("occupy"), "Label");
    }

    /// <summary>Writes which guild holds each of the city's three flags.</summary>
    public static void ShowFlagOwners(Node flags, string label)
    {
        Show("foreFlag", FlagType.EFlagTypeVice0);
        Show("cityFlag", FlagType.EFlagTypeMain);
        Show("backFlag", FlagType.EFlagTypeVice1);

        void Show(string name, FlagType flag) =>
            flags.Find(name).Get<Label>(label).Text = CityWarManager.Instance.FlagsDic.GetValueOrDefault(flag)?.ownGuildName ?? "";
    }

    static bool InCityWar => Global.InKingCityMap() && CityWarManager.IsCityWarTime();
    bool GuidePointsHere => GuideManager.Instance.PointsInto(Node);

    /// <summary>Places the buttons. Shifted ones stand further to the right.</summary>
    void Place(bool shifted)
    {
        var shift = shifted ? _topRightStepX : default;
        showFunc.Node.LocalPosition = _topRightOpenBtnPos + shift;
        holder.LocalPosition = _topRightFucPos + shift;
    }

    void TurnArrow()
    {
        showFunc.Mirrored = _isOpen;
        showFuncCaption.Text = _isOpen ? "收起" : "展开";
    }
}
