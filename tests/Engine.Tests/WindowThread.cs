using System.Collections.Concurrent;

namespace EngineTests;

/// <summary>The graphics driver knows only the thread that opened the first window, but tests run on any.</summary>
static class WindowThread
{
    static readonly BlockingCollection<Action> waiting = [];

    static WindowThread()
    {
        // The tests press the mouse of X11, also on a desktop that has both.
        Environment.SetEnvironmentVariable("WAYLAND_DISPLAY", null);
        new Thread(static () =>
        {
            foreach (var work in waiting.GetConsumingEnumerable()) work();
        }) { IsBackground = true, Name = "window" }.Start();
    }

    public static void Run(Action test)
    {
        var done = new TaskCompletionSource();
        waiting.Add(() =>
        {
            try
            {
                test();
                done.SetResult();
            }
            catch (Exception e)
            {
                done.SetException(e);
            }
        });
        done.Task.GetAwaiter().GetResult();
    }
}
