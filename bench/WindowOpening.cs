using System.Diagnostics;

namespace Bench;

/// <summary>Showing a window again that was kept: the worst of several, drawing not included.</summary>
static class WindowOpening
{
    static readonly string[] windows = ["ui_bag", "ui_mail", "ui_setting", "ui_kit"];

    /// <summary>Milliseconds.</summary>
    public static double Measure() => Stage.Measure(host =>
    {
        OpenRoot();
        return windows.Max(name => Reopen(host, name));
    });

    /// <summary>What windows hang on, without the game around it.</summary>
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
            // Others use the machine too: only the best time tells something. The first one makes the window.
            if (i > 0) best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            Stage.Play(host);
            manager.closeWindow(name, needFree: false);
        }
        return best;
    }
}
