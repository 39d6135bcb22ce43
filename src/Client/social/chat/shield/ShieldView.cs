using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The window in which the player chooses the channels for the chat strip of the main window.</summary>
sealed class ShieldView : HelperView
{
    const string Checked = "BTN_liaotianzhujiemian_xuanzexiangmu";

    static bool[] Accepted => ShieldManager.Instance._acceptChannel;

    public override ViewMediator Register() => new ShieldMediator(this);

    public override void Wake() => DisplayOptions();

    public void DisplayOptions()
    {
        foreach (var row in F("list").Children) changeCheck(row.Get<Image>("Select"), Accepted[row.Number()]);
    }

    public static void changeCheck(Image mark, bool on) => mark.Sprite = on ? Checked : "";

    public void SetIgnoreChannel(int option)
    {
        if (option < 0 || option >= Accepted.Length) return;
        Accepted[option] = Input.Switched(Accepted[option]);
        DisplayOptions();
        Gate.Send(MSG_MAIN_UPDATA_TALK);
    }
}

sealed class ShieldMediator(ShieldView view) : ViewMediator<ShieldView>(view, MediatorName.SHIELD_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_TALK_SET_IGNORECHANNEL] = With<int>(View.SetIgnoreChannel),
        [MSG_MY_DISPLAY_NEWS] = _ => UIManager.Instance.openWindow(MyNewsView.Window, isCloseAll: true),
    };
}

sealed class BtnShieldMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["pingbi"] = () => UIManager.Instance.openWindow(UiNameConst.ui_pinbi, isCloseAll: true),
        ["pingbi_ok"] = CloseWindow,
        ["mynews"] = () => Gate.Send(MSG_MY_DISPLAY_NEWS),
    };

    /// <summary>A click on a row switches its group of channels. The row's node is named by the number of the group.</summary>
    protected override Action? NodeClick =>
        int.TryParse(Node.Name, out int group) ? () => Gate.Send(MSG_TALK_SET_IGNORECHANNEL, group) : base.NodeClick;
}
