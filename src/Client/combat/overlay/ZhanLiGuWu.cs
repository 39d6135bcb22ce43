namespace Qinglan;

/// <summary>An offer of the server: more power for a while, for one of two currencies. The server sets the text, the prices and the effect.</summary>
sealed class ZhanLiGuWu : Component
{
    public static ZhanLiGuWu? instance;

    [Child("Btn_LingYu/Background")] Node Btn_LingYu = null!;
    [Child("Btn_YuanBao/Background")] Node Btn_YuanBao = null!;
    [Child("message")] Label message = null!;
    /// <summary>The area beside the offer. It takes no taps, so that the player can go on fighting there.</summary>
    [Child("mask")] Node mask = null!;

    uint actionId1, actionId2;

    public override void Wake()
    {
        One.AtEnd(static () => instance = null);
        instance = this;
        (Btn_YuanBao.Events.Click, Btn_LingYu.Events.Click) = (ClickBtn_YuanBao, ClickBtn_LingYu);
    }

    public override void Update()
    {
        if (PressOutside.Began && !PressOutside.IsWithin(Node) && !FightsOn) Clickmask(mask);
    }

    /// <summary>Whether the press is on a skill, on the stick or in the world. The player is then fighting by hand, and would close the offer before
    /// he has read it.</summary>
    static bool FightsOn => !Global.isUIBeTouched() || UIManager.Instance.getUIFromMemory(UiNameConst.ui_shortcut) is { } bar && PressOutside.IsWithin(bar)
        || VirtualJoyStickProperty.sJoystickProperty is { Exists: true } stick && PressOutside.IsWithin(stick.Node);

    public void Content(string str) => message.Text = str;
    public void SetId(uint id1, uint id2) => (actionId1, actionId2) = (id1, id2);

    public void ClickBtn_YuanBao(Node clicked) => LuaAction.sendAction(actionId1, 0, 0);
    public void ClickBtn_LingYu(Node clicked) => LuaAction.sendAction(actionId2, 0, 0);
    public void Clickmask(Node clicked) => UIManager.Instance.closeWindow(UiNameConst.ui_ZhanLiGuWu);
}

/// <summary>Opens the offer when the server asks for it.</summary>
sealed class FightScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All => [new(ScriptType.OfferCheering, Offer)];

    static void Offer(NotifyClientLuaMsg m)
    {
        if (m.text.Length == 0) return;
        if (!ZhanLiGuWu.instance.Exists) UIManager.Instance.OpenUIView(UiNameConst.ui_ZhanLiGuWu, true, null);
        if (ZhanLiGuWu.instance is not { Exists: true } offer) return;
        offer.Content(m.text.Replace('|', '\n') + "\n");
        offer.SetId(m.param2, m.param3);
    }
}
