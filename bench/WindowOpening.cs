using System.Diagnostics;

namespace Bench;

/// <summary>How long it takes to show a window again that was kept in memory. The worst of several windows counts; drawing is not included.</summary>
static class WindowOpening
{
    static readonly string[] windows = ["ui_bag", "ui_mail", "ui_setting", "ui_kit"];

    /// <summary>Milliseconds for the slowest window.</summary>
    public static double Measure() => Stage.Measure(host =>
    {
        OpenRoot();
        return windows.Max(name => Reopen(host, name));
    });

    /// <summary>Opens the root of all windows, without the game around it.</summary>
    public static UIManager OpenRoot()
    {
        Layers.Names = ["Default", "UI", "TopUI", "TopTopUI"];
        BundleMemManager.Instance.loadConfig();
        UIManager.Instance.openWindow("ui_root");
        return UIManager.Instance;
    }

    static double Reopen(Host host, string name)
    {
        const int times = 20;
        var manager = UIManager.Instance;
        double best = double.MaxValue;
        for (int i = 0; i < times; i++)
        {
            long start = Stopwatch.GetTimestamp();
            manager.openWindowUI(name, null);
            manager.getRootTrans()!.Get<UiRoot>().Arrange();
            // Only the best time counts, as other programs disturb the others. The first time is left out, as the window is made then.
            if (i > 0) best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            Stage.Play(host);
            manager.closeWindow(name, needFree: false);
        }
        return best;
    }
}
