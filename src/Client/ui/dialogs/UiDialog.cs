namespace Qinglan;

/// <summary>For layouts of scripts: a simple dialog whose purpose stands in its layout.</summary>
sealed class UiDialog : Component
{
    [Child("lbl_message")] public Label? lblMessage;
    public string fontColor = "FFFFFF";
    public eDialogSureType sureType;

    public void SetMessage(string msg) => lblMessage?.Text = ColorConst.Format(fontColor, msg);

    public void Close()
    {
        UIManager.Instance.closeWaitting();
        UIManager.Instance.closeWindow(UIManager.Dialog);
    }

    public void OnDialogCancel() => EDispatcher.GetInstance().OnDialogCancel(sureType);

    public void Sure()
    {
        EDispatcher.GetInstance().OnDialogSure(sureType);
        Gate.instance.sendNotification(MsgConstant.MSG_SURE_DIALOG, sureType);
        if (sureType == eDialogSureType.eApplicationExit) return;
        Close();
        if (sureType == eDialogSureType.eExitFight) LeaveFight();
    }

    /// <summary>For the buttons, which stand two levels below the dialog.</summary>
    [Callable]
    public void OnCancle()
    {
        if (Owner is not { } dialog) return;
        dialog.OnDialogCancel();
        dialog.Close();
    }

    [Callable] public void OnSure() => Owner?.Sure();

    static void LeaveFight()
    {
        MessageManager.Instance.sendMessageReturnCity(true);
        UIManager.Instance.showWaitting(true, false);
        AutoPlay.End();
    }

    UiDialog? Owner => Node.Parent?.Parent?.GetOrNull<UiDialog>();
}

/// <summary>For layouts of scripts: a dialog that shows each text that the dialog manager gets while the dialog is open.</summary>
sealed class UiDialog1 : Component
{
    public override void OnEnable() => DialogManager.Instance.OnSetDialogMsg += SetMessage;
    public override void OnDisable() => DialogManager.Instance.OnSetDialogMsg -= SetMessage;
    public void SetMessage(string msg) => Node.Get<Label>("lbl_message").Text = msg;
}
