namespace Qinglan;

/// <summary>The count-down over the world, to be written.</summary>
static partial class TimerTick
{
    public static void StopTimer() { }
}
