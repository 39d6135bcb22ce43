namespace Qinglan;

/// <summary>Sends notifications through the gate.</summary>
abstract class Notifier : INotifyer
{
    readonly Gate _gate = Gate.instance;

    public void sendNotification(int notifyId) => _gate.sendNotification(notifyId);
    public void sendNotification(int notifyId, object? body) => _gate.sendNotification(notifyId, body);
    public void sendNotification(int notifyId, object? body, string? type) => _gate.sendNotification(notifyId, body, type);
}

/// <summary>Stands between the gate and one window: lists the notifications that the window wants and calls the
/// window when they come. It is registered while the window is enabled.</summary>
class ViewMediator(int mediatorId = 0, object? viewComponent = null) : Notifier, IViewMediator
{
    public virtual int mediatorId { get; } = mediatorId;
    public virtual object? viewComponent { get; } = viewComponent;

    /// <summary>The ids of the notifications that this mediator wants. Every call must return the same ones, as they are read again when the mediator
    /// is removed.</summary>
    public virtual List<int> listReferNotification() => [];
    public virtual void handleNotification(INotification notification) { }
    public virtual void onRegister() { }
    public virtual void onRemove() { }
}
