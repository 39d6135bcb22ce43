namespace Qinglan;

/// <summary>The common message box: it tells the caller which button was pressed.</summary>
sealed class CommonUIManager
{
    public const string Window = "ui_common";

    Action<MessageBox.Result>? callback;

    public static CommonUIManager Instance => One<CommonUIManager>.Instance;

    /// <param name="title">The title of the box; empty for the usual one.</param>
    public void ShowMessageBox(string title, string context, MessageBox.Style style, Action<MessageBox.Result>? callback)
    {
        UIManager.Instance.openWindowUI(Window, null);
        if (UIManager.Instance.ViewOf<CommonUIDetail>(Window) is not { } box) return;
        if (box.messageBoxContent.Text != context) box.Node.GetOrNull<RestsAtFirst>()?.ShowAnew();
        this.callback = callback;
        box.messageBoxTitle.Text = title.Length > 0 ? title : LanguageManager.GetText("eMessageBox_Title");
        box.messageBoxContent.Text = context;
        for (int i = 0; i < box.buttonGroups.Length; i++) box.buttonGroups[i].Active = i == (int)style;
        box.messageBoxConfirmCallback = () => Answer(MessageBox.Result.OK);
        box.messageBoxCancelCallback = () => Answer(MessageBox.Result.Cancel);
        box.messageBoxTween?.Restart();
    }

    void Answer(MessageBox.Result result)
    {
        var asker = callback;
        callback = null;
        // The box closes first, as the answer may open the next question.
        UIManager.Instance.closeWindow(Window);
        asker?.Invoke(result);
    }
}

sealed class MessageBox
{
    public enum Style { OK, OKAndCancel }
    public enum Result { OK, Cancel }
}
