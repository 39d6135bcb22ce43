namespace Qinglan;

// Actions for later, about to the second.
partial class MainLogic
{
    readonly record struct DelayedQueueItem(double time, Action action);

    readonly List<DelayedQueueItem> _currentActions = [];
    double lastTimeTick;

    /// <summary>For game time; actions that are due together run in the order in which they came.</summary>
    public void DelayInvokeAction(Action action, float delay) => _currentActions.Add(new(Time.Now + delay, action));

    /// <summary>What was meant for one role must not befall the next.</summary>
    public void CancelDelayedActions() => _currentActions.Clear();

    void TimeTick()
    {
        if (_currentActions.Count == 0 || Time.Now - lastTimeTick <= 1) return;
        double now = lastTimeTick = Time.Now;
        for (int i = 0; i < _currentActions.Count;)
        {
            var (time, action) = _currentActions[i];
            if (time >= now)
            {
                i++;
                continue;
            }
            _currentActions.RemoveAt(i);
            action();
        }
    }
}
