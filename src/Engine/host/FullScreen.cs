using System.Diagnostics;
using Raylib_cs;

namespace Engine;

/// <summary>Lets the window fill its screen as the player wants, and leads it back.</summary>
sealed class FullScreen
{
    /// <summary>Seconds that a window manager may take to answer, and between two looks at what it does by itself.</summary>
    const double LongestAnswer = 1, LookEvery = 0.5;
    /// <summary>How much of a screen's width and height a window takes if its own size does not suit there.</summary>
    const float ShareOfWindow = 0.75f;

    readonly Stopwatch clock = Stopwatch.StartNew();
    double nextLook = LongestAnswer;
    bool full;
    /// <summary>The player has ended it, and nobody has looked yet what became of the window.</summary>
    bool ended;
    /// <summary>Where the window lay before it filled the screen.</summary>
    (Vector2 Corner, Vector2 Size) home = Screen;

    static bool Frameless => Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode);

    /// <summary>The one on which most of the window lies.</summary>
    public static (Vector2 Corner, Vector2 Size) Screen
    {
        get
        {
            int number = Raylib.GetCurrentMonitor();
            return (Raylib.GetMonitorPosition(number), new(Raylib.GetMonitorWidth(number), Raylib.GetMonitorHeight(number)));
        }
    }

    /// <summary>Some window managers take such a window for one in full screen, and never let go of it.</summary>
    public static bool IsFilledBy(int width, int height)
    {
        var whole = Screen.Size;
        return width >= whole.X && height >= whole.Y;
    }

    public static void TakePart() => Take(ShareOfWindow);

    public void Follow()
    {
        double now = clock.Elapsed.TotalSeconds;
        if (App.FullScreen != full) Change(now);
        else if (now > nextLook && !Raylib.IsWindowMinimized()) Look(now);
    }

    void Change(double now)
    {
        bool managed = WindowManager.CanFillScreen;
        if (managed && !WindowManager.HasWindow) return;
        full = App.FullScreen;
        ended = !full;
        nextLook = now + LongestAnswer;
        if (managed) WindowManager.Ask(full);
        if (full ? !managed : Frameless)
        {
            Raylib.ToggleBorderlessWindowed();
            // The window library would keep it above all others.
            Raylib.ClearWindowState(ConfigFlags.TopmostWindow);
        }
        if (full) home = Screen;
        // It would return to a place that is gone, or with a size that is too large.
        else if (home != Screen) TakePart();
    }

    /// <summary>The window manager has keys of its own for it, and may refuse it. And the screen can change.</summary>
    void Look(double now)
    {
        nextLook = now + LookEvery;
        App.FullScreen = full = Frameless || WindowManager.FillsScreen;
        if (full)
        {
            if (Frameless) Take(1);
            return;
        }
        home = Screen;
        // A window manager that has started meanwhile knows of no other size.
        if (ended && IsFilledBy(Raylib.GetScreenWidth(), Raylib.GetScreenHeight())) TakePart();
        ended = false;
    }

    /// <summary>Puts the window into the middle of its screen.</summary>
    static void Take(float share)
    {
        var (corner, whole) = Screen;
        var (size, place) = (whole * share, corner + whole * (1 - share) / 2);
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)place.X, (int)place.Y);
    }
}
