using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The window that explains the channels of the chat. Further text is shown while the player holds a button.</summary>
sealed class MyNewsView : HelperView
{
    public const string Window = "ui_myNews";

    [Child("show")] Node _show = null!;
    [Child("showButton")] Node _showButton = null!;

    public override ViewMediator Register() => new MyNewsMediator(this);

    public override void Wake() => _showButton.Events.Press = (_, pressed) => _show.Active = pressed;
}

sealed class MyNewsMediator(MyNewsView view) : ViewMediator<MyNewsView>(view, MediatorName.My_News)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_MY_HIDDEN_NEWS] = _ => UIManager.Instance.closeWindow(MyNewsView.Window),
    };
}

sealed class BtnMyNewsMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new() { ["close"] = () => Gate.Send(MSG_MY_HIDDEN_NEWS, false) };
}
