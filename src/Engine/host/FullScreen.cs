using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Switches the window to full screen and back, as the player wants.</summary>
sealed unsafe class FullScreen(SDL_Window* window)
{
    record struct Area(Vector2 Corner, Vector2 Size);

    /// <summary>Seconds that the window manager has to answer a request, and seconds between two looks at what it has done with the window by
    /// itself.</summary>
    const double LongestAnswer = 1, LookEvery = 0.5;
    /// <summary>Share of the screen's width and height that the window takes if its own size does not fit there.</summary>
    const float ShareOfWindow = 0.75f;

    /// <summary>The X server; 0 on Wayland, where no window knows its place.</summary>
    readonly nint server = SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
    readonly Stopwatch clock = Stopwatch.StartNew();
    double nextLook = LongestAnswer;
    /// <summary>Whether full screen was asked for last, and whether it still has to be checked if the window manager did as asked.</summary>
    bool full, asked;
    /// <summary>If the window manager knows no full screen, the window is enlarged over the whole screen instead. This is then the window's area
    /// before that, and null otherwise.</summary>
    Area? home;
    /// <summary>The area that the window filled when it last left full screen.</summary>
    Area left;
    (SDL_DisplayID Screen, Area Area) known;

    public void Follow()
    {
        double now = clock.Elapsed.TotalSeconds;
        if (App.FullScreen != full) Ask(now);
        else if (now > nextLook) Look(now);
    }

    /// <summary>Makes a window that opens with this size fit on its screen.</summary>
    public void FitIn(int width, int height)
    {
        var screen = AreaOf(SDL_GetDisplayForWindow(window));
        FitIn(screen with { Size = new(width, height) }, screen);
    }

    void Ask(double now)
    {
        (full, asked, nextLook) = (App.FullScreen, true, now + LongestAnswer);
        if (!full) left = Place;
        SDL_SetWindowFullscreen(window, full);
        if (home is not { } place) return;
        home = null;
        SDL_SetWindowBordered(window, true);
        Take(place);
    }

    /// <summary>Checks whether the window really fills its screen. SDL reports success before the window manager has answered, so only the window's
    /// state counts. The window manager also has keys of its own for full screen, and the screen can change.</summary>
    void Look(double now)
    {
        nextLook = now + LookEvery;
        bool filled = ((ulong)SDL_GetWindowFlags(window) & SDL_WINDOW_FULLSCREEN) != 0, answered = asked;
        var number = SDL_GetDisplayForWindow(window);
        var screen = AreaOf(number);
        bool changed = number == known.Screen && screen != known.Area;
        (asked, known) = (false, (number, screen));
        if (answered && full && !filled)
        {
            home = Place;
            SDL_SetWindowFullscreen(window, false);
            SDL_SetWindowBordered(window, false);
            changed = true;
        }
        if (home is not null && changed) Take(screen);
        // A window that leaves full screen may return to a place that no longer exists, or with a size that is too large.
        else if (answered && !full) FitIn(Place, left);
        else if (!full && changed) FitIn(Place, screen);
        App.FullScreen = full = filled || home is not null;
    }

    /// <summary>Makes the window smaller and puts it in the middle if it lies outside its screen or is as large as the screen. Some window managers
    /// take so large a window for one in full screen, and never let go of it.</summary>
    void FitIn(in Area place, in Area screen)
    {
        var (middle, end) = (place.Corner + place.Size / 2, screen.Corner + screen.Size);
        bool outside = server != 0 && Vector2.Clamp(middle, screen.Corner, end) != middle;
        if (outside || place.Size.X >= screen.Size.X && place.Size.Y >= screen.Size.Y)
            Take(new(screen.Corner + screen.Size * (1 - ShareOfWindow) / 2, screen.Size * ShareOfWindow));
    }

    void Take(in Area place)
    {
        SDL_SetWindowSize(window, (int)place.Size.X, (int)place.Size.Y);
        SDL_SetWindowPosition(window, (int)place.Corner.X, (int)place.Corner.Y);
    }

    Area Place
    {
        get
        {
            int x, y, width, height;
            SDL_GetWindowPosition(window, &x, &y);
            SDL_GetWindowSize(window, &width, &height);
            return new(new(x, y), new(width, height));
        }
    }

    Area AreaOf(SDL_DisplayID screen)
    {
        SDL_Rect bounds;
        SDL_GetDisplayBounds(screen, &bounds);
        int count;
        SDL_free(SDL_GetDisplays(&count));
        // On X11, SDL does not notice that a screen has become larger. If there is only one, the server knows its size.
        if (count == 1 && server != 0) _ = XGetGeometry(server, XDefaultRootWindow(server), out _, out _, out _, out bounds.w, out bounds.h, out _, out _);
        return new(new(bounds.x, bounds.y), new(bounds.w, bounds.h));
    }

    [DllImport("libX11.so.6")]
    static extern nint XDefaultRootWindow(nint server);

    [DllImport("libX11.so.6")]
    static extern int XGetGeometry(nint server, nint window, out nint root, out int x, out int y, out int width, out int height, out int border, out int depth);
}
