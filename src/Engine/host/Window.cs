using System.Diagnostics;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

/// <summary>The native window and the graphics card behind it.</summary>
sealed unsafe class Window : IDisposable
{
    public const int SmallestWidth = 640, SmallestHeight = 360;
    const int RateInBackground = 20;
    /// <summary>Seconds of work for a frame, on average, beyond which meshes are no longer drawn finer than the screen, and
    /// below which they are again.</summary>
    const double TooSlow = 0.045, QuickAgain = 0.012;

    /// <summary>The graphics driver often refuses a second window in one process, so the first one is kept hidden until
    /// the next host wants it.</summary>
    static SDL_Window* window;
    static InputMethod? inputMethod;
    static WaylandText? waylandText;
    static WaylandLink? waylandLink;

    readonly Keyboard keyboard;
    readonly WindowMemory memory = new();
    readonly FullScreen fullScreen;
    readonly Stopwatch clock = Stopwatch.StartNew();
    double nextFrame, frameBegan, usualWork;
    bool focused, everFocused, vsync = true;

    public Window(HostOptions options)
    {
        if (window == null) Open(options);
        keyboard = new(inputMethod ??= new(window));
        SDL_SetWindowTitle(window, options.Title);
        SDL_SetWindowSize(window, options.Width, options.Height);
        fullScreen = new(window);
        if (options.RemembersWindow) fullScreen.FitIn(options.Width, options.Height);
        SDL_ShowWindow(window);
    }

    public bool Closing { get; private set; }
    public bool Minimised => Is(SDL_WINDOW_MINIMIZED);

    /// <summary>Takes what the system has told since the last frame and hands it to the input.</summary>
    /// <param name="stepped">Whoever steps the game plays it: a hand on the real mouse or keyboard must not get in his way.</param>
    public void ReadEvents(bool stepped)
    {
        if (DesktopHasEnded)
        {
            Closing = true;
            return;
        }
        if (!stepped)
        {
            bool anew = keyboard.Begin(focused);
            waylandText?.Follow(Takers.On(Input.Selected), Density, anew);
        }
        if (!SoundCard.Changes)
        {
            SDL_Event e;
            while (SDL_PollEvent(&e)) Take(e, stepped);
            SoundCard.Advance();
        }
        if (!stepped) keyboard.End();
        if (FollowSize() && !stepped) Mouse.Stay(Density);
        FollowFocus();
        FollowSettings();
    }

    void Take(in SDL_Event e, bool stepped)
    {
        Closing |= e.Type == SDL_EventType.SDL_EVENT_QUIT;
        SoundCard.Take(e);
        if (stepped) return;
        Mouse.Take(e, Density);
        keyboard.Take(e);
        if (waylandText?.Missing(e) is { Length: > 0 } text) keyboard.Write(text);
    }

    /// <summary>Draws the frame and puts it on the screen.</summary>
    public void Show()
    {
        if (Minimised) return;
        Picture.Draw();
        if (!DesktopHasEnded) SDL_GL_SwapWindow(window);
    }

    /// <summary>Rests until the next frame is due, and longer while nobody looks. A fight that goes on needs no fewer frames than these.</summary>
    public void WaitForNextFrame()
    {
        int rate = Math.Max(App.FrameRate, 1);
        // Without a window manager no window ever gets the focus: that is no background.
        if (everFocused && !focused) rate = Math.Min(rate, RateInBackground);
        double now = clock.Elapsed.TotalSeconds;
        WatchSpeed(now - frameBegan);
        nextFrame = Math.Max(nextFrame + 1.0 / rate, now);
#pragma warning disable RS0030 // Here, and only here, the main thread has nothing else to do.
        Thread.Sleep((int)((nextFrame - now) * 1000));
#pragma warning restore RS0030
        frameBegan = clock.Elapsed.TotalSeconds;
    }

    /// <summary>A single long frame, such as one that loads a scene, changes nothing.</summary>
    void WatchSpeed(double work)
    {
        usualWork += (Math.Min(work, 0.1) - usualWork) * 0.03;
        if (usualWork > TooSlow || App.Quality <= 1) Picture.Fineness = 1;
        else if (usualWork < QuickAgain) Picture.Fineness = 2;
    }

    /// <summary>Draws the frame anew and saves it as PNG, one picture point for each of the window's.</summary>
    public void SavePicture(string file)
    {
        Picture.Fineness = 2;
        Picture.Draw();
        using var picture = GraphicsCard.Read((int)App.ScreenSize.X, (int)App.ScreenSize.Y);
        using var png = picture.Encode(SKEncodedImageFormat.Png, 100) ?? throw new IOException("The picture could not be packed");
        if (Path.GetDirectoryName(Path.GetFullPath(file)) is { } folder) Directory.CreateDirectory(folder);
        File.WriteAllBytes(file, png.Span);
    }

    public void Dispose()
    {
        if (!DesktopHasEnded) SDL_HideWindow(window);
    }

    static void Open(HostOptions options)
    {
        // The click that gives the window the focus is meant, too.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        // SDL would take the signals that end the program.
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);
        // With XInput 2, SDL tells of some quick clicks twice where the window manager hands them on, as Openbox and Xfwm do.
        SDL_SetHint("SDL_VIDEO_X11_XINPUT2"u8, "0"u8);
        // SDL would ask KDE to switch the effects of the whole desktop off.
        SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"u8);
        // SDL would look for a Wayland first, whose library complains on the console.
        if (Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is null) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11"u8);
        InputMethod.Hide();
        SDL_SetAppMetadata(options.Title, null, options.LatinTitle ?? options.Title);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw Refusal("There is no display to open a window on");
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
        window = SDL_CreateWindow(options.Title, options.Width, options.Height,
            (SDL_WindowFlags)(SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_HIDDEN | SDL_WINDOW_HIGH_PIXEL_DENSITY));
        if (window == null || SDL_GL_CreateContext(window) == null) throw Refusal("No window with OpenGL 3.3 can be opened");
        SDL_GL_SetSwapInterval(1);
        SDL_SetWindowMinimumSize(window, SmallestWidth, SmallestHeight);
        if (SDL_GetCurrentVideoDriver() == "wayland") (waylandText, waylandLink) = (new(window), new(window));
        else SDL_StartTextInput(window);
        GraphicsCard.Open(static name => SDL_GL_GetProcAddress(name));
    }

    static InvalidOperationException Refusal(string what) => new($"{what}: {SDL_GetError()}");

    static bool DesktopHasEnded => waylandLink is { Broken: true };

    static float Density => SDL_GetWindowPixelDensity(window);

    static bool Is(ulong state) => ((ulong)SDL_GetWindowFlags(window) & state) != 0;

    /// <summary>True if it has changed.</summary>
    bool FollowSize()
    {
        int width, height;
        if (Minimised || !SDL_GetWindowSizeInPixels(window, &width, &height)) return false;
        var size = new Vector2(width, height);
        bool changed = size != App.ScreenSize;
        if (changed) App.Resize(size);
        if (Host.Options.RemembersWindow)
        {
            SDL_GetWindowSize(window, &width, &height);
            memory.Note(width, height, App.FullScreen || Is(SDL_WINDOW_FULLSCREEN));
        }
        return changed;
    }

    void FollowFocus()
    {
        // SDL keeps the screen awake, since the game plays on by itself. Minimised, it is no reason to.
        _ = Minimised ? SDL_EnableScreenSaver() : SDL_DisableScreenSaver();
        bool now = Is(SDL_WINDOW_INPUT_FOCUS) && !Minimised;
        if (now == focused) return;
        focused = now;
        everFocused |= now;
        App.Focus(now);
    }

    void FollowSettings()
    {
        fullScreen.Follow();
        if (App.VSync == vsync) return;
        vsync = App.VSync;
        SDL_GL_SetSwapInterval(vsync ? 1 : 0);
    }
}
