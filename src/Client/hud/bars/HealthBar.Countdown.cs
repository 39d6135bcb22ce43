namespace Qinglan;

// A bar that empties by itself, as while the player is transformed.
partial class HealthBar
{
    const int CountDownSeconds = 20;

    /// <summary>Server time at which the bar is empty; 0 while no countdown runs.</summary>
    uint endTime;
    Routine? countDown;

    /// <summary>Resumes the countdown after a cut-scene has hidden the bar.</summary>
    public override void OnEnable()
    {
        if (endTime != 0) startAutoSlider();
    }

    /// <summary>Starts the countdown. One that runs already keeps its end.</summary>
    public void startAutoSlider()
    {
        uint now = Global.getServetTime();
        if (endTime == 0) endTime = now + CountDownSeconds;
        if (endTime < now)
        {
            // The countdown has ended while the bar was hidden. If its end were kept, the next countdown would be over at once.
            (Value, endTime) = (0, 0);
            return;
        }
        countDown?.Stop();
        countDown = Run(CountDown());
    }

    public void stopAutoSlider()
    {
        endTime = 0;
        countDown?.Stop();
    }

    IEnumerator CountDown()
    {
        while (_value >= 1)
        {
            yield return Wait.Seconds(1);
            uint now = Global.getServetTime();
            Value = now < endTime ? (int)((long)_maxValue * (endTime - now) / CountDownSeconds) : 0;
        }
        (Value, endTime) = (0, 0);
    }
}
