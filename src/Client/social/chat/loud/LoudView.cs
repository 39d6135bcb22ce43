/*
 * Shows the loudspeaker window: the input, the characters left, and what the player has and needs
 * of the item and of diamonds. BtnLoudMsg turns clicks into messages, LoudMediator passes them to
 * LoudView, and the view draws the state that LoudManager holds. The choice and the payment flags
 * live in LoudManager, so they must be set there before the view is told to redraw. A shout takes
 * the same path: the mediator reads the input and hands its text to LoudManager.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class LoudView : HelperView
{
    const int LongestShout = 50;
    const string GuildKind = "帮派喇叭";

    [Child("title")] Label title = null!;
    [Child("input")] TextInput input = null!;
    [Child("Label1/value")] Label charactersLeft = null!;
    [Child("use1/materialBg/select")] Node itemTick = null!;
    [Child("use1/num")] Label itemCount = null!;
    [Child("use1/Label")] Label itemName = null!;
    [Child("use1/cell")] ItemCell itemCell = null!;
    [Child("use2/diomandBg/select")] Node diamondTick = null!;
    [Child("use2/num")] Label diamondCount = null!;

    static LoudManager Loud => LoudManager.Instance;

    public override ViewMediator Register() => new LoudMediator(this);

    public override void Wake() => input.Changed += _ => OnInputChange();

    public override void OnEnable()
    {
        base.OnEnable();
        // Changed reports later edits, so the counter is set here for the text that the input
        // holds already.
        OnInputChange();
        DisplayCheck();
        FollowWealth(() =>
        {
            UpdateMaterial();
            updateDiamond();
        });
    }

    public void UpdateMaterial()
    {
        itemCell.Show(Loud.selectedMatId);
        // Plain removes colour tags from the item's name, so the label shows it in its own colour.
        itemName.Text = TalkManager.Plain(ItemTemplate.Of(Loud.selectedMatId).name);
        itemCount.Text = HaveAndNeed(ItemManager.GetInstance().GetItemNumById(Loud.selectedMatId), 1);
    }

    public void updateDiamond() => diamondCount.Text = HaveAndNeed(LoudManager.Diamonds, Loud.Price);

    public void DisplayConscribeMat(uint itemId)
    {
        // For another item the title, name and hint stay as they are.
        if (itemId != ChatRules.GuildLoudspeaker) return;
        title.Text = itemName.Text = GuildKind;
        input.Hint = "输入帮派喇叭内容";
        updateDiamond();
    }

    public void UseMaterial() => PayWith(item: true);
    public void UseDiamond() => PayWith(item: false);
    public void DisplayCheck() => (itemTick.Active, diamondTick.Active) = (Loud._useMateral, Loud._useDiomand);

    /// <summary>
    /// Stops at zero: 20 characters leave 30, while 53 show 0 instead of -3.
    /// </summary>
    public void OnInputChange() => charactersLeft.Text = $"{Math.Max(LongestShout - input.Text.Length, 0)}";
    public string GetInputValue() => input.Text;
    /// <summary>Returns the focus to the input, which has lost it to the button that the player has clicked.</summary>
    public void GoOnWriting() => input.Focused = true;
    public void AddFace(string code) => TalkSendManager.Append(input, code);
    public void ShowFaceTip(bool show) => TalkSendManager.Instance.Show(TalkSendType.Loud, show);
    public void ShowCallNews() => UIManager.Instance.openWindowUI("ui_call", null);

    /// <summary>
    /// Sets both flags together, so that one payment is ticked and the other is not. LoudManager
    /// reads the same flags when it takes the payment.
    /// </summary>
    void PayWith(bool item)
    {
        Loud._useMateral = item;
        Loud._useDiomand = !item;
        DisplayCheck();
    }

    /// <summary>
    /// Red if the player has too little, else green: 0 of 1 gives a red "0/1", 3 of 1 a green
    /// "3/1". Having just enough counts as green.
    /// </summary>
    static string HaveAndNeed(long have, long need) => ColorConst.Format(have < need ? "f61515" : "37E532", $"{have}/{need}");
}

sealed class LoudMediator(LoudView view) : ViewMediator<LoudView>(view, MediatorName.LOUD_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_LOUD_USE_MATERIAL] = _ => View.UseMaterial(),
        [MSG_LOUD_USE_DIOMAND] = _ => View.UseDiamond(),
        [MSG_LOUD_DISPLAY_FACE] = _ => View.ShowFaceTip(true),
        [MSG_LOUD_HIDDEN_FACE] = _ => View.ShowFaceTip(false),
        [MSG_LOUD_INPUT_FACE] = With<string>(View.AddFace),
        [MSG_LOUD_SEND_MSG] = _ =>
        {
            // The focus returns before the shout, because a successful shout closes the window.
            // After a refusal the player can go on typing at once.
            View.GoOnWriting();
            LoudManager.Instance.SendMsg(View.GetInputValue());
        },
        [MSG_LOUD_UPDATE_MATERIAL] = _ => View.UpdateMaterial(),
        [MSG_LOUD_UPDATE_DIOMAND] = _ => View.updateDiamond(),
        [MSG_CALL_DISPLAY_NEWS] = _ => View.ShowCallNews(),
        [MSG_GUILD_MESSAGE] = With<uint>(View.DisplayConscribeMat),
    };
}

sealed class BtnLoudMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["close"] = BackToChat,
        ["materialBg"] = () => Gate.Send(MSG_LOUD_USE_MATERIAL),
        ["diomandBg"] = () => Gate.Send(MSG_LOUD_USE_DIOMAND),
        ["face"] = () => Gate.Send(MSG_LOUD_DISPLAY_FACE),
        ["button"] = () => Gate.Send(MSG_LOUD_SEND_MSG),
        ["mask"] = () => Gate.Send(MSG_LOUD_HIDDEN_FACE),
        ["news"] = () => Gate.Send(MSG_CALL_DISPLAY_NEWS),
        ["1"] = () => Choose(ChatRules.Loudspeaker),
        ["2"] = () => Choose(ChatRules.GuildLoudspeaker),
    };

    /// <summary>
    /// Closing also hides the choice of faces, and the chat opens afterwards with the tab and
    /// channel it had.
    /// </summary>
    static void BackToChat()
    {
        LoudManager.Instance.CloseWindow();
        TalkManager.Instance.OpenWindow();
    }

    /// <summary>
    /// The item is stored first, since both redraws read it. The diamonds are redrawn too, as the
    /// price depends on the chosen loudspeaker.
    /// </summary>
    static void Choose(uint item)
    {
        LoudManager.Instance.selectedMatId = item;
        Gate.Send(MSG_LOUD_UPDATE_MATERIAL);
        Gate.Send(MSG_LOUD_UPDATE_DIOMAND);
    }
}
