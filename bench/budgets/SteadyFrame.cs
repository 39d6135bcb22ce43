/*
 * Opens three interface windows, lets the first frames pass uncounted, then averages the bytes
 * that this thread allocates per frame.
 */
namespace Bench;

/// <summary>A frame in which nothing happens leaves nothing to the garbage collector.</summary>
sealed class SteadyFrame() : Budget("steady-frame-bytes", 0)
{
    const int WarmUp = 200, Frames = 100;

    protected override double Measure(Host host)
    {
        Gallery.Open("ui_main_new+ui_shortcut+ui_miniMap");
        Play(host, WarmUp);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Play(host, Frames);
        // Without the cast, 50 bytes in 100 frames would give 0 and pass; as 0.5 they exceed the
        // limit.
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)Frames;
    }

    static void Play(Host host, int frames)
    {
        for (int i = 0; i < frames; i++) host.Frame(1f / 60, 1f / 60, stepped: false);
    }
}
