namespace Qinglan;

/// <summary>The buttons of the confirm dialog, and of the one that calls the clone back.</summary>
sealed class BtnDialogMsg : Buttons
{
    const string CloneDialog = "isOrNotFenShen";

    protected override Dictionary<string, Action> Clicks => new()
    {
        ["btn_cancel"] = () => Gate.Send(MsgConstant.MSG_DIALOG_CANCEL),
        ["btn_sure"] = () => Gate.Send(MsgConstant.MSG_DIALOG_SURE),
        ["CancelCharge"] = () => UIManager.Instance.closeWindow(CloneDialog),
        ["SureCharge"] = CallCloneBack,
    };

    static void CallCloneBack()
    {
        UIManager.Instance.closeWindow(CloneDialog);
        LuaAction.sendAction(CloneActions.CallBack, 0, 0);
    }
}
