namespace Qinglan;

// Questions to the player.
partial class UIManager
{
    internal const string Dialog = "ui_dialog", BigDialog = "ui_dialogBig";

    /// <summary>Questions that close all other windows first, as nothing else matters while they are asked.</summary>
    static readonly HashSet<eDialogSureType> urgent =
    [
        eDialogSureType.eApplicationExit, eDialogSureType.eReturnLogin, eDialogSureType.eExitGame, eDialogSureType.eDisconnect,
        eDialogSureType.eReconnet, eDialogSureType.eFromLua, eDialogSureType.eChangeNameSuc,
    ];

    /// <summary>Asks the player a question of a feature, which knows it by its purpose. The <see cref="DialogAnswer"/> of that purpose handles the
    /// answer, and all who listen to the dispatcher get the answer too.</summary>
    /// <param name="msg">A text or its key.</param>
    /// <param name="param">Kept as <see cref="DialogManager.SureParam"/> for the answer.</param>
    /// <param name="about">The subject of the question, if other players or midnight can change it before the answer.</param>
    public void ShowDialog(eDialogSureType type, string msg, object? param = null, eDialogTime edt = eDialogTime.eDialogTime_None,
        QuestionSubject? about = null)
    {
        // The player may go on typing in the chat while the game reconnects, or while the server asks him something.
        if (urgent.Contains(type)) closeAllUI(false, false, endsLine: type is not (eDialogSureType.eReconnet or eDialogSureType.eFromLua));
        string window = DialogManager.WindowOf(type);
        // If both dialog windows were open, only the one that opened first would get the question. So the other one is closed.
        CloseIfOpen(window == Dialog ? BigDialog : Dialog);
        Ask(window, type, () => DialogManager.Instance.Show(type, msg, param, edt, about));
    }

    /// <summary>Asks the player something, with the texts and the actions that the caller gives.</summary>
    /// <param name="maxWaitTime">Seconds until the box closes by itself; 0 for never.</param>
    /// <param name="onCancel">Runs when the box closes by itself.</param>
    public void ShowMessageBox(string content, Action? onSure, Action? onCancel, uint maxWaitTime,
        string title, string sureContent, string cancalContent, QuestionSubject? about = null)
    {
        var sure = about is null ? onSure : () => about.Confirm(onSure);
        CloseIfOpen(Dialog);
        CloseIfOpen(BigDialog);
        ResetTopCameraCullingMask();
        Ask(Dialog, eDialogSureType.eNone,
            () => DialogView.showDialog(content, sure, onCancel, maxWaitTime, title, sureContent, cancalContent));
    }

    /// <summary>For scripts: puts another text into the simple dialog that is open.</summary>
    public void ShowMessageBox(string msg)
    {
        CloseIfOpen(BigDialog);
        DialogManager.Instance.SetDialogMsg(msg);
    }

    // These do nothing by themselves. The script Imessage.lua lets them open and close the window "ui_waitting".
    public void showWaitting(bool reconnect = false, bool uiconnect = false) { }
    public void closeWaitting() { }

    void Ask(string uiName, eDialogSureType purpose, Action question)
    {
        openWindowUI(uiName, null);
        if (getUIFromMemory(uiName)?.GetOrAdd<DialogView>() is { } view) view.Ask(purpose, question);
        else question();
    }

    void CloseIfOpen(string uiName)
    {
        if (isWindowOpen(uiName)) closeWindow(uiName);
    }
}
