namespace Engine;

/// <summary>What a routine can yield. A wait holds no progress, so one object may serve many routines.</summary>
public abstract class Wait
{
    public static readonly Wait FrameEnd = new Until(Stage.FrameEnd);
    public static readonly Wait FixedUpdate = new Until(Stage.Fixed);
    public static Wait Seconds(float seconds) => new Pause(seconds, real: false);
    public static Wait RealSeconds(float seconds) => new Pause(seconds, real: true);

    internal enum Stage { Update, Fixed, FrameEnd }

    /// <summary>The part of the frame in which a waiting routine goes on.</summary>
    internal virtual Stage At => Stage.Update;
    /// <summary>Whether the wait is over. The arguments are the times at which the routine began to wait.</summary>
    internal abstract bool Over(double now, double realNow);

    sealed class Until(Stage stage) : Wait
    {
        internal override Stage At => stage;
        internal override bool Over(double now, double realNow) => true;
    }

    sealed class Pause(float seconds, bool real) : Wait
    {
        internal override bool Over(double now, double realNow) =>
            real ? Time.RealNow >= realNow + seconds : Time.Now >= now + seconds;
    }
}
