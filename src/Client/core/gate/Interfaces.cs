namespace Qinglan;

interface INotification
{
    int notifyId { get; }
    string? type { get; }
    object? body { get; }
}

interface INotifyer
{
    void sendNotification(int notifyId);
    void sendNotification(int notifyId, object? body);
    void sendNotification(int notifyId, object? body, string? type);
}

interface IViewMediator
{
    int mediatorId { get; }
    List<int> listReferNotification();
    void handleNotification(INotification notification);
    void onRegister();
    void onRemove();
}

/// <summary>Keeps the registered mediators. The view does so, and the gate, which passes every call on to the view.</summary>
interface IView
{
    void registerMediator(IViewMediator mediator);
    IViewMediator? retrieveMediator(int mediatorId);
    void removeMediator(int mediatorId);
    bool hasMediator(int mediatorId);
    void notifyObservers(INotification notification);
}

interface IGate : IView, INotifyer;
