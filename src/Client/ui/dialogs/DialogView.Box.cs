namespace Qinglan;

// The dialog as a message box, whose caller gives the actions for the answers.
partial class DialogView
{
    /// <summary>Seconds until the box closes by itself; 0 for never.</summary>
    public uint closeWait;
    /// <summary>What happens when the player presses the sure button, and when the box closes by itself.</summary>
    public Action? onSure, onCancel;
    public string? cancelContent;

    public static void showDialog(string content, Action? onSure, Action? onCancel, uint maxWaitTime,
        string title, string sureContent, string cancalContent) =>
        _view?.setDialog(content, onSure, onCancel, maxWaitTime, title, sureContent, cancalContent);

    public void setDialog(string content, Action? onSure, Action? onCancel, uint maxWaitTime,
        string title, string sureContent, string cancalContent)
    {
        StartAnew();
        (this.onSure, this.onCancel, cancelContent, closeWait) = (onSure, onCancel, cancalContent, maxWaitTime);
        Say(LanguageManager.GetText(content));
        if (title.Length > 0) this.title?.Text = title;
        _sureTxt?.Text = sureContent;
        _cancleTxt?.Text = cancalContent;
        AnswerByPurpose(false);
        if (closeWait == 0) return;
        Every(1, 1, CountClose);
        CountClose();
    }

    public void OnClick_Sure(Node clicked)
    {
        // The box closes first, as the action may ask the next question.
        UIManager.Instance.closeWindow(UIManager.Dialog);
        onSure?.Invoke();
    }

    /// <summary>Lets the sure button call the dialog manager, or the message box's own action.</summary>
    void AnswerByPurpose(bool byPurpose)
    {
        if (_sure?.FindOrNull("btn_sure") is not { } button) return;
        button.GetOrNull<BtnDialogMsg>()?.Enabled = byPurpose;
        button.Events.Click = byPurpose ? null : OnClick_Sure;
    }

    void CountClose()
    {
        if (closeWait-- > 1)
        {
            _cancleTxt?.Text = $"{cancelContent}([ff0000]{closeWait}[-])";
            return;
        }
        UIManager.Instance.closeWindow(UIManager.Dialog);
        onCancel?.Invoke();
    }
}
