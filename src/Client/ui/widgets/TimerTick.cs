namespace Qinglan;

/// <summary>A clock over the world that counts seconds, down or up. Its bar is green when it is full and red when it is empty, and warns towards the
/// end.</summary>
sealed class TimerTick : Component
{
    public enum TimerDirect { Forward, Backward }
    public enum TimerWarnEffect { NoEffect, TwinkEffect, SoftEffect }

    const float NearEnd = 0.1f, ShortestBlink = 0.2f;

    /// <summary>The colours of the bar, from an empty bar to a full one.</summary>
    public static readonly Color[] colors = [new(1, 0, 0), new(1, 0.92156863f, 0.015686275f), new(0, 1, 0)];
    public static TimerTick? timer;

    [Child("timeGuage")] public Slider bar = null!;
    [Child("timeDigit/digit")] public Label timeDisplayLabel = null!;
    [Child("timeGuage/forground")] public Image? foregroundSprite;
    [Child("timeGuage/background")] public Image? backgroundSprite;

    public TimerDirect direction;
    public TimerWarnEffect effect;
    /// <summary>The seconds of the whole run, those that have passed, and those that are left when the clock warns.</summary>
    public uint timeTotal, timePassBy, timeWarning = 30;
    /// <summary>Whether this run has begun to warn.</summary>
    public bool startWaring;
    public Action? onTimer;
    /// <summary>When the run began, in real seconds. The run goes on while a cut-scene hides the clock.</summary>
    double? began;
    /// <summary>Two values for the warning. The first is the step of a pulse, both in seconds and as the share by which the bar fades; the second is
    /// the longest time between two blinks.</summary>
    public float softeffectTime = 0.1f, twinkeffectTime = 0.7f;

    public static void SetTimer(TimerTick tick) => timer = tick;

    /// <summary>Starts a run, unless one is shown already.</summary>
    public static void StartTimer(uint time, Action? act, TimerDirect dir, TimerWarnEffect effect)
    {
        if (!timer.Exists || timer.Active) return;
        // If the last run was stopped while the clock was hidden, its beginning is still noted here.
        timer.began = null;
        timer.timeTotal = time;
        timer.onTimer = act;
        timer.direction = dir;
        timer.effect = effect;
        timer.Active = true;
    }

    public static void StopTimer()
    {
        if (timer.Exists) timer.Active = false;
    }

    /// <summary>Whether the clock runs and can be seen, so that no panel has taken its place.</summary>
    public static bool IsSeen => timer.Exists && timer.Active && timer.Node.LocalScale != default;

    /// <summary>Shows the clock, or hides it to make room for others. The run goes on meanwhile.</summary>
    public static void MoveTimer(bool cansee)
    {
        if (timer.Exists) timer.Node.LocalScale = cansee ? Vector3.One : default;
    }

    uint Left => timeTotal - timePassBy;

    public override void Wake() => foregroundSprite ??= bar.Node.GetOrNull<Image>();

    public override void OnEnable()
    {
        foregroundSprite?.Reversed = direction == TimerDirect.Forward;
        Run(Count());
    }

    public override void OnDisable()
    {
        StopRoutines();
        if (!Active) began = null;
    }

    IEnumerator Count()
    {
        startWaring = false;
        foregroundSprite?.Alpha = 1;
        began ??= Time.RealNow;
        for (timePassBy = (uint)(Time.RealNow - began.Value); timePassBy < timeTotal; timePassBy++)
        {
            bar.Value = direction == TimerDirect.Backward ? (float)Left / timeTotal : (float)timePassBy / timeTotal;
            uint shown = direction == TimerDirect.Backward ? Left : timePassBy;
            timeDisplayLabel.Text = $"{shown / 60:d2}:{shown % 60:d2}";
            Paint();
            yield return Wait.RealSeconds(1);
        }
        var done = onTimer;
        StopTimer();
        done?.Invoke();
    }

    void Paint()
    {
        if (!foregroundSprite.Exists) return;
        float value = bar.Value * (colors.Length - 1);
        int below = Math.Min((int)value, colors.Length - 2);
        Color from = colors[below], to = colors[below + 1];
        float share = value - below;
        foregroundSprite.Color = new(float.Lerp(from.R, to.R, share), float.Lerp(from.G, to.G, share), float.Lerp(from.B, to.B, share),
            bar.Value == 1 ? 1 : foregroundSprite.Alpha);
        if (bar.Value == 1 || startWaring || !Warns) return;
        startWaring = true;
        if (effect != TimerWarnEffect.NoEffect) Run(effect == TimerWarnEffect.TwinkEffect ? Blink() : Pulse());
    }

    /// <summary>Whether it is time to warn: when the seconds for the warning have begun, or somewhat earlier if only a tenth of a long run is
    /// left.</summary>
    bool Warns => effect == TimerWarnEffect.NoEffect || Left <= timeWarning || bar.Value < NearEnd && Left <= 2 * timeWarning;

    IEnumerator Pulse()
    {
        float step = -softeffectTime;
        while (true)
        {
            foregroundSprite!.Alpha += step;
            if (foregroundSprite.Alpha <= 0 || foregroundSprite.Alpha >= 1) step = -step;
            yield return Wait.Seconds(softeffectTime);
        }
    }

    /// <summary>Makes the bar blink, faster and faster towards the end.</summary>
    IEnumerator Blink()
    {
        float all = Left;
        while (true)
        {
            foregroundSprite!.Alpha = 1 - foregroundSprite.Alpha;
            yield return Wait.Seconds(twinkeffectTime * float.Lerp(ShortestBlink, 1, Math.Clamp(Left / all, 0, 1)));
        }
    }
}
