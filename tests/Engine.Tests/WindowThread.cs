using System.Collections.Concurrent;

namespace EngineTests;

/// <summary>Runs all tests with a window on one thread. The graphics driver works only on the thread that opened the first window, but tests can run
/// on any thread.</summary>
static class WindowThread
{
    static readonly BlockingCollection<Action> waiting = [];

    static WindowThread()
    {
        // The tests press the mouse by X11. So windows must use X11 too, even on a desktop that also offers Wayland.
        Environment.SetEnvironmentVariable("WAYLAND_DISPLAY", null);
        new Thread(Work) { IsBackground = true, Name = "window" }.Start();

        static void Work()
        {
            foreach (var work in waiting.GetConsumingEnumerable()) work();
        }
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
