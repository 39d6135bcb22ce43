namespace Qinglan;

/// <summary>The count-down over the world, to be written.</summary>
static partial class TimerTick
{
    public static void StopTimer() { }

    /// <summary>Makes room for the loading screen, or takes it back.</summary>
    public static void MoveTimer(bool aside) { }
}
