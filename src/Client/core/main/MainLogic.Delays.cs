namespace Qinglan;

// Runs actions after a delay, accurate to about a second.
partial class MainLogic
{
    readonly record struct DelayedQueueItem(double time, Action action);

    readonly List<DelayedQueueItem> _currentActions = [];
    double lastTimeTick;

    /// <summary>Runs an action after a delay in game time. Actions that are due together run in the order in which they were added.</summary>
    public void DelayInvokeAction(Action action, float delay) => _currentActions.Add(new(Time.Now + delay, action));

    /// <summary>Called when the player leaves the world, and when his role enters it again after a lost connection: drops all waiting
    /// actions.</summary>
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
