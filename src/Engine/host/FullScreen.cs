using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Lets the window fill its screen as the player wants, and leads it back.</summary>
sealed unsafe class FullScreen(SDL_Window* window)
{
    /// <summary>Seconds that a window manager may take to answer, and between two looks at what it does by itself.</summary>
    const double LongestAnswer = 1, LookEvery = 0.5;
    /// <summary>How much of a screen's width and height a window takes if its own size does not suit there.</summary>
    const float ShareOfWindow = 0.75f;

    readonly Stopwatch clock = Stopwatch.StartNew();
    double nextLook = LongestAnswer;
    /// <summary>What was asked for last, and that nobody has looked yet what became of it.</summary>
    bool full, asked;
    /// <summary>The window's own size while it fills the screen by itself, since no window manager does it.</summary>
    Vector2? home;
    /// <summary>The last screen into which the window was fitted.</summary>
    Vector2 known;

    public void Follow()
    {
        double now = clock.Elapsed.TotalSeconds;
        if (App.FullScreen != full) Ask(now);
        else if (now > nextLook) Look(now);
    }

    /// <summary>A window as large as its screen is taken for one in full screen by some window managers, which never let go of it.</summary>
    public void FitIn()
    {
        known = Screen.Size;
        if (home is not null) Take(known);
        else if (Size.X >= known.X && Size.Y >= known.Y) Take(known * ShareOfWindow);
    }

    void Ask(double now)
    {
        (full, asked, nextLook, known) = (App.FullScreen, true, now + LongestAnswer, default);
        if (home is { } size)
        {
            home = null;
            SDL_SetWindowBordered(window, true);
            Take(size);
        }
        SDL_SetWindowFullscreen(window, full);
    }

    /// <summary>SDL says yes before anybody has answered, so only the window's state counts. A window manager has keys of its own for it,
    /// and the screen can change.</summary>
    void Look(double now)
    {
        nextLook = now + LookEvery;
        bool filled = ((ulong)SDL_GetWindowFlags(window) & SDL_WINDOW_FULLSCREEN) != 0;
        if (asked && full && !filled)
        {
            home = Size;
            SDL_SetWindowFullscreen(window, false);
            SDL_SetWindowBordered(window, false);
        }
        asked = false;
        App.FullScreen = full = filled || home is not null;
        if (!filled && known != Screen.Size) FitIn();
    }

    /// <summary>Puts the window into the middle of its screen.</summary>
    void Take(Vector2 size)
    {
        var (corner, whole) = Screen;
        var place = corner + (whole - size) / 2;
        SDL_SetWindowSize(window, (int)size.X, (int)size.Y);
        SDL_SetWindowPosition(window, (int)place.X, (int)place.Y);
    }

    Vector2 Size
    {
        get
        {
            int width, height;
            SDL_GetWindowSize(window, &width, &height);
            return new(width, height);
        }
    }

    /// <summary>The one on which most of the window lies.</summary>
    (Vector2 Corner, Vector2 Size) Screen
    {
        get
        {
            SDL_Rect bounds;
            SDL_GetDisplayBounds(SDL_GetDisplayForWindow(window), &bounds);
            int count;
            SDL_free(SDL_GetDisplays(&count));
            // On X11, SDL does not hear of a screen that has become larger. If there is only one, the server knows its size.
            nint server = SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
            if (count == 1 && server != 0) _ = XGetGeometry(server, XDefaultRootWindow(server), out _, out _, out _, out bounds.w, out bounds.h, out _, out _);
            return (new(bounds.x, bounds.y), new(bounds.w, bounds.h));
        }
    }

    [DllImport("libX11.so.6")]
    static extern nint XDefaultRootWindow(nint server);

    [DllImport("libX11.so.6")]
    static extern int XGetGeometry(nint server, nint window, out nint root, out int x, out int y, out int width, out int height, out int border, out int depth);
}
