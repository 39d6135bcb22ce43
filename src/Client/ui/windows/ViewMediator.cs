namespace Qinglan;

/// <summary>
/// Stands between the gate and one view, and tells for each notification what the view does:
/// <code>
/// sealed class MailMediator(MailView view) : ViewMediator&lt;MailView&gt;(view, MediatorName.EMAIL_MEDIATOR)
/// {
///     protected override Dictionary&lt;int, Action&lt;object?&gt;&gt; Handlers => new()
///     {
///         [MsgConstant.MSG_EMAIL_LIST] = _ => View.ShowList(),
///         [MsgConstant.MSG_EMAIL_SELECT] = mail => View.Show((Mail)mail!),
///     };
/// }
/// </code></summary>
abstract class ViewMediator<TView>(TView view, int mediatorId) : ViewMediator(mediatorId, view) where TView : class
{
    Dictionary<int, Action<object?>>? handlers;

    public TView View => (TView)viewComponent!;

    /// <summary>By the number of the notification; the action gets its body.</summary>
    protected abstract Dictionary<int, Action<object?>> Handlers { get; }

    public override List<int> listReferNotification() => [.. (handlers ??= Handlers).Keys];

    public override void handleNotification(INotification notification) =>
        (handlers ??= Handlers)[notification.notifyId](notification.body);
}
