namespace Realm;

/// <summary>The world's clock, in seconds since its start, and the calls scheduled on it.</summary>
sealed class Timers
{
    readonly PriorityQueue<Action, double> due = new();

    public double Now { get; private set; }

    /// <summary>Returns the seconds until the next call is due, but no more than the given number.</summary>
    public double Until(double most) => due.TryPeek(out _, out double time) ? Math.Clamp(time - Now, 0, most) : most;

    public void After(double seconds, Action call) => due.Enqueue(call, Now + seconds);

    /// <summary>Repeats the call at this interval until it returns false.</summary>
    public void Every(double seconds, Func<bool> call) => After(seconds, () =>
    {
        if (call()) Every(seconds, call);
    });

    public void Advance(double seconds, Action<Action> run)
    {
        double end = Now + seconds;
        while (due.TryPeek(out var call, out double time) && time <= end)
        {
            due.Dequeue();
            Now = Math.Max(Now, time);
            run(call);
        }
        Now = end;
    }
}
