namespace Qinglan;

/// <summary>The buttons of the window of death.</summary>
sealed class BtnDeathMsg : Buttons
{
    public const string toCity = "Btn_GoCity", revive = "Btn_Revive";
    public const string bornGate = "Btn_borngate", bornLeft = "Btn_bornleft", bornRight = "Btn_bornright", bornIn = "Btn_bornin";

    /// <summary>The buttons for the places of revival in the besieged city, in the order of the places' numbers.</summary>
    public static readonly string[] Places = [bornGate, bornLeft, bornRight, bornIn];

    protected override Dictionary<string, Action> Clicks => new()
    {
        [revive] = () => Gate.Send(MsgConstant.MSG_DEATH_REVIVE),
        [toCity] = () => Gate.Send(MsgConstant.MSG_DEATH_TO_CITY),
        [bornGate] = Choose, [bornLeft] = Choose, [bornRight] = Choose, [bornIn] = Choose,
    };

    /// <summary>Buttons that lead to ways to become stronger are named by a window and a tab, with an ampersand between.</summary>
    protected override Action? NodeClick => Node.Name.Contains('&') ? BecomeStronger : base.NodeClick;

    void Choose() => ChoosePlace(Node);

    void BecomeStronger()
    {
        if (StrongerWays.Remember(Node)) Gate.Send(MsgConstant.MSG_DEATH_TO_CITY);
    }

    /// <summary>Asks for the revival at the place that the button names. Does nothing if it names none.</summary>
    public static void ChoosePlace(Node button)
    {
        if (Array.IndexOf(Places, button.Name) is >= 0 and var place) DeathManager.Instance.SendCityBattleAskRelive(place);
    }
}

/// <summary>A bar that runs out while the player lies dead. At its end he is taken to town, except in a dungeon, where his team may still
/// fight.</summary>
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

/// <summary>For layouts of scripts: shows what the next revival in a level costs.</summary>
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

/// <summary>For layouts of scripts: the buttons with which a dead player gives up the level.</summary>
sealed class UiBtnBron : Component
{
    public override void OnClick()
    {
        if (Node.Name == "reviveBtn") return;
        UIManager.Instance.closeWindow(UiNameConst.ui_born);
        ReturnToCity.Instance?.ReturnType = (int)ReturnToCity.RETURN_TYPE.LOSE_BATTLE;
    }
}
