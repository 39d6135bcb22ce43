namespace Bench;

/// <summary>Bytes that a frame leaves to the garbage collector while nothing happens on the full HUD.</summary>
static class SteadyFrame
{
    static readonly string[] hud = ["ui_main_new", "ui_shortcut", "ui_miniMap"];
    const int WarmUp = 200, Frames = 100;

    public static double Measure() => Stage.Measure(static host =>
    {
        Gallery.Open(hud.Select(static name => Pack.BuiltIn.Load<Template>("UI/Prefab/" + name)!));
        for (int i = 0; i < WarmUp; i++) Stage.Play(host);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Frames; i++) Stage.Play(host);
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)Frames;
    });
}
