namespace Qinglan;

/// <summary>Carries numbered notifications from managers, messages and buttons to the mediators of open windows.
/// A notification has reached everyone when the call that sent it returns.</summary>
[NoHook]
sealed class Gate : IGate
{
    readonly View _view = View.instance;

    public static Gate instance => One<Gate>.Instance;

    /// <summary>Short for <c>Gate.instance.sendNotification</c>.</summary>
    public static void Send(int notifyId, object? body = null, string? type = null) => instance.sendNotification(notifyId, body, type);

    public void registerMediator(IViewMediator mediator) => _view.registerMediator(mediator);
    public IViewMediator? retrieveMediator(int mediatorId) => _view.retrieveMediator(mediatorId);
    public void removeMediator(int mediatorId) => _view.removeMediator(mediatorId);
    public bool hasMediator(int mediatorId) => _view.hasMediator(mediatorId);
    public void notifyObservers(INotification notification) => _view.notifyObservers(notification);

    public void sendNotification(int notifyId) => sendNotification(notifyId, null, null);
    public void sendNotification(int notifyId, object? body) => sendNotification(notifyId, body, null);

    public void sendNotification(int notifyId, object? body, string? type)
    {
        if (_view.hasObservers(notifyId)) notifyObservers(new Notification(notifyId, body, type));
    }
}
