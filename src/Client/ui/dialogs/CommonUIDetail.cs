namespace Qinglan;

/// <summary>The parts of the common message box. Its buttons call the two methods below.</summary>
sealed class CommonUIDetail : Component
{
    [Child("title")] public Label messageBoxTitle = null!;
    [Child("content")] public Label messageBoxContent = null!;
    [Child("ok")] Node onlyOk = null!;
    [Child("okAndCancel")] Node okAndCancel = null!;

    public Tween? messageBoxTween;
    /// <summary>The groups of buttons, one for each style of the box.</summary>
    public Node[] buttonGroups = [];
    public Action? messageBoxConfirmCallback, messageBoxCancelCallback;

    public override void Wake()
    {
        messageBoxTween = Tween.On(Node, TweenKind.Scale);
        buttonGroups = [onlyOk, okAndCancel];
        onlyOk.Find("btn_sure").Events.Click = okAndCancel.Find("btn_sure").Events.Click = _ => OnConfirm();
        okAndCancel.Find("btn_cancel").Events.Click = _ => OnCancel();
    }

    [Callable] public void OnConfirm() => messageBoxConfirmCallback?.Invoke();
    [Callable] public void OnCancel() => messageBoxCancelCallback?.Invoke();
}
