namespace Qinglan;

/// <summary>A countdown in seconds, which raises an event each second.</summary>
sealed class CdTimer
{
    public delegate void OnTimerHandle();

    bool _start;
    int _ticks;

    public event OnTimerHandle? onTimer;

    public int ticks => _ticks;

    /// <summary>Starts the countdown, or continues it from another number of seconds. With less than 1 the event is raised at once.</summary>
    public void Start(int ticks)
    {
        _ticks = Math.Max(ticks, 0);
        if (ticks < 1)
        {
            onTimer?.Invoke();
            return;
        }
        if (_start) return;
        _start = true;
        CdTimerManager.instance.onTimer += OnTimer;
    }

    /// <summary>Stops the countdown and keeps the number of seconds that were left.</summary>
    public void Stop()
    {
        if (!_start) return;
        _start = false;
        CdTimerManager.instance.onTimer -= OnTimer;
    }

    public void OnTimer()
    {
        if (_ticks < 1) return;
        _ticks--;
        onTimer?.Invoke();
    }

    public string FormatTime()
    {
        var t = new CdTimerTick(_ticks);
        return $"{t.hours:00}:{t.minutes:00}:{t.seconds:00}";
    }
}

sealed class CdTimerTick(int ticks)
{
    public int hours = ticks / 3600, minutes = ticks / 60 % 60, seconds = ticks % 60;
}
