namespace Qinglan;

/// <summary>The buttons of the confirm dialog, and of the one that calls the clone back.</summary>
sealed class BtnDialogMsg : Component
{
    const string BTN_CANCEL = "btn_cancel", BTN_SURE = "btn_sure", BTN_CancelCharge = "CancelCharge", BTN_SureCharge = "SureCharge";
    const string CloneDialog = "isOrNotFenShen";

    public override void OnClick()
    {
        switch (Node.Name)
        {
            case BTN_CANCEL:
                Gate.instance.sendNotification(MsgConstant.MSG_DIALOG_CANCEL);
                break;
            case BTN_SURE:
                Gate.instance.sendNotification(MsgConstant.MSG_DIALOG_SURE);
                break;
            case BTN_CancelCharge:
                UIManager.Instance.closeWindow(CloneDialog);
                break;
            case BTN_SureCharge:
                UIManager.Instance.closeWindow(CloneDialog);
                LuaAction.sendAction(CloneActions.CallBack, 0, 0);
                break;
        }
    }
}
