namespace Qinglan;

/// <summary>The buttons of the window of death.</summary>
sealed class BtnDeathMsg : Buttons
{
    public const string toCity = "Btn_GoCity", revive = "Btn_Revive";
    public const string bornGate = "Btn_borngate", bornLeft = "Btn_bornleft", bornRight = "Btn_bornright", bornIn = "Btn_bornin";

    /// <summary>The places of the besieged city, in the order of their numbers.</summary>
    public static readonly string[] Places = [bornGate, bornLeft, bornRight, bornIn];

    protected override Dictionary<string, Action> Clicks => new()
    {
        [revive] = () => Gate.Send(MsgConstant.MSG_DEATH_REVIVE),
        [toCity] = () => Gate.Send(MsgConstant.MSG_DEATH_TO_CITY),
        [bornGate] = Choose, [bornLeft] = Choose, [bornRight] = Choose, [bornIn] = Choose,
    };

    /// <summary>The ways to become stronger are named by their window and tab.</summary>
    protected override Action? NodeClick => Node.Name.Contains('&') ? BecomeStronger : base.NodeClick;

    void Choose() => ChoosePlace(Node);

    void BecomeStronger()
    {
        if (StrongerWays.Remember(Node)) Gate.Send(MsgConstant.MSG_DEATH_TO_CITY);
    }

    /// <summary>Nothing if the button names no place.</summary>
    public static void ChoosePlace(Node button)
    {
        if (Array.IndexOf(Places, button.Name) is >= 0 and var place) DeathManager.Instance.SendCityBattleAskRelive(place);
    }
}

/// <summary>A bar that runs out while the player lies. Then he is brought home, unless his team still fights in a dungeon.</summary>
sealed class BronCountdown : Component
{
    Slider? fgSlider;

    public float timeOut, curTimeSec;

    public override void OnEnable() => curTimeSec = 0;
    public override void Start() => fgSlider = Node.GetOrNull<Slider>();

    public override void Update()
    {
        if (curTimeSec >= timeOut)
        {
            OnTimeOver();
            return;
        }
        curTimeSec += Time.Delta;
        fgSlider?.Value = 1 - curTimeSec / timeOut;
    }

    public void OnTimeOver()
    {
        if (Global.InMapType(MapCate.Dungeon)) return;
        MessageManager.Instance.sendMessageReturnCity(true);
        Global.ResetBornData();
        UIManager.Instance.closeWindow(UiNameConst.ui_born);
    }
}

/// <summary>Shows what the next revival in a level costs.</summary>
sealed class UiBornMoney : Component
{
    bool shown;

    public override void OnDisable() => shown = false;

    public override void Update()
    {
        if (shown) return;
        shown = true;
        Node.Search("lbl_need_diamond")?.Get<Label>().Text = $"x{Global.GetBornDiamond()}";
    }
}

/// <summary>A button with which the player gives a level up.</summary>
sealed class UiBtnBron : Component
{
    public override void OnClick()
    {
        if (Node.Name == "reviveBtn") return;
        UIManager.Instance.closeWindow(UiNameConst.ui_born);
        ReturnToCity.Instance?.ReturnType = (int)ReturnToCity.RETURN_TYPE.LOSE_BATTLE;
    }
}
