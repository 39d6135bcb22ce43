namespace Qinglan;

/// <summary>
/// Receives the notifications for one view, and tells for each of them what the view does:
/// <code>
/// sealed class MailMediator(MailView view) : ViewMediator&lt;MailView&gt;(view, MediatorName.EMAIL_MEDIATOR)
/// {
///     protected override Dictionary&lt;int, Action&lt;object?&gt;&gt; Handlers => new()
///     {
///         [MsgConstant.MSG_EMAIL_LIST] = _ => View.ShowList(),
///         [MsgConstant.MSG_EMAIL_SELECT] = With&lt;Mail&gt;(View.Show),
///     };
/// }
/// </code></summary>
abstract class ViewMediator<TView>(TView view, int mediatorId) : ViewMediator(mediatorId, view) where TView : class
{
    Dictionary<int, Action<object?>>? handlers;

    public TView View => (TView)viewComponent!;

    /// <summary>What the view does, by the number of the notification. The action gets the notification's body.</summary>
    protected abstract Dictionary<int, Action<object?>> Handlers { get; }

    public override List<int> listReferNotification() => [.. (handlers ??= Handlers).Keys];

    /// <summary>The text that a few notifications carry beside their body, while one is handled.</summary>
    protected string? NotificationType { get; private set; }

    public override void handleNotification(INotification notification)
    {
        NotificationType = notification.type;
        (handlers ??= Handlers)[notification.notifyId](notification.body);
    }

    /// <summary>A handler that takes the body. A notification with a body of another class is a mistake of its sender, and does nothing.</summary>
    protected Action<object?> With<TBody>(Action<TBody> handle) => body =>
    {
        if (body is TBody value) handle(value);
        else Log.Error($"{GetType().Name} was sent {body?.GetType().Name ?? "nothing"} instead of {typeof(TBody).Name}");
    };
}
