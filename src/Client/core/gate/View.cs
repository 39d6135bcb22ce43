namespace Qinglan;

/// <summary>Knows the registered mediators and which notifications each of them wants.</summary>
[NoHook]
sealed class View : IView
{
    readonly Lock _syncLock = new();
    readonly Dictionary<int, IViewMediator> _mediatorMap = [];
    /// <summary>The mediators that want each notification. An array is never changed but replaced, so that a delivery can walk it without copying
    /// it.</summary>
    readonly Dictionary<int, IViewMediator[]> _observerMap = [];

    public static View instance => One<View>.Instance;

    /// <summary>Does nothing if the mediator's id is already taken: the first mediator stays.</summary>
    public void registerMediator(IViewMediator mediator)
    {
        lock (_syncLock)
        {
            if (!_mediatorMap.TryAdd(mediator.mediatorId, mediator))
            {
                if (_mediatorMap[mediator.mediatorId].GetType() is var first && first != mediator.GetType())
                    Log.Error($"{mediator.GetType().Name} hears nothing: {first.Name} has its id");
                return;
            }
            foreach (int id in mediator.listReferNotification())
                _observerMap[id] = [.. _observerMap.GetValueOrDefault(id, []), mediator];
        }
        mediator.onRegister();
    }

    public IViewMediator? retrieveMediator(int mediatorId)
    {
        lock (_syncLock) return _mediatorMap.GetValueOrDefault(mediatorId);
    }

    public bool hasMediator(int mediatorId) => retrieveMediator(mediatorId) is not null;

    public void removeMediator(int mediatorId)
    {
        IViewMediator? mediator;
        lock (_syncLock)
        {
            if (!_mediatorMap.Remove(mediatorId, out mediator)) return;
            foreach (int id in mediator.listReferNotification()) removeObserver(id, mediator);
        }
        mediator.onRemove();
    }

    /// <summary>Calls the mediators in the order in which they registered. One that is removed meanwhile still gets
    /// this notification; a failing one ends the delivery, and the sender sees the failure.</summary>
    public void notifyObservers(INotification notification)
    {
        foreach (var mediator in observersOf(notification.notifyId)) mediator.handleNotification(notification);
    }

    public bool hasObservers(int notifyId) => observersOf(notifyId).Length > 0;

    IViewMediator[] observersOf(int notifyId)
    {
        lock (_syncLock) return _observerMap.GetValueOrDefault(notifyId, []);
    }

    void removeObserver(int notifyId, IViewMediator mediator)
    {
        if (!_observerMap.TryGetValue(notifyId, out var observers)) return;
        int index = Array.FindIndex(observers, o => ReferenceEquals(o, mediator));
        if (index < 0) return;
        if (observers.Length == 1) _observerMap.Remove(notifyId);
        else _observerMap[notifyId] = [.. observers[..index], .. observers[(index + 1)..]];
    }
}
