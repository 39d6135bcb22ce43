namespace Bench;

/// <summary>Bytes that a frame leaves to the garbage collector while nothing happens on the full HUD.</summary>
static class SteadyFrame
{
    const int WarmUp = 200, Frames = 100;

    public static double Measure() => Stage.Measure(static host =>
    {
        Gallery.Open("ui_main_new+ui_shortcut+ui_miniMap");
        for (int i = 0; i < WarmUp; i++) Stage.Play(host);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Frames; i++) Stage.Play(host);
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)Frames;
    });
}
