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
    readonly SpeedWatch speed = new();
    double nextFrame, frameBegan;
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

    /// <summary>Reads the system's events since the last frame and hands them to the game.</summary>
    /// <param name="stepped">Whether a program steps the game. Mouse and keyboard are ignored then, so that nobody interferes by accident.</param>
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
        if (e.Type == SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST) Input.Push(new(InputKind.Leave));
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

    /// <summary>Waits until the next frame is due. In the background there are fewer frames, but enough for a fight that goes on.</summary>
    public void WaitForNextFrame()
    {
        int rate = Math.Max(App.FrameRate, 1);
        // Without a window manager no window ever gets the focus. Such a window is not in the background.
        if (everFocused && !focused) rate = Math.Min(rate, RateInBackground);
        double now = clock.Elapsed.TotalSeconds;
        // Where frames are few, or not drawn at all, their length does not tell how quick the graphics card is.
        if (rate > RateInBackground) speed.Note(now - frameBegan, now);
        Picture.Fine = speed.Fine && App.Quality > 1;
        nextFrame = Math.Max(nextFrame + 1.0 / rate, now);
#pragma warning disable RS0030 // Here, and only here, the main thread has nothing else to do.
        Thread.Sleep((int)((nextFrame - now) * 1000));
#pragma warning restore RS0030
        frameBegan = clock.Elapsed.TotalSeconds;
    }

    /// <summary>Draws the frame anew and saves it as PNG, pixel by pixel as in the window.</summary>
    public void SavePicture(string file)
    {
        Picture.Fine = true;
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
        // The click that gives the window the focus also counts in the game.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        // Without this, SDL would catch the signals that shall end the program.
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);
        // With XInput 2, SDL reports some quick clicks twice under window managers that pass clicks on, such as Openbox and Xfwm.
        SDL_SetHint("SDL_VIDEO_X11_XINPUT2"u8, "0"u8);
        // Without this, SDL would ask KDE to switch off the effects of the whole desktop.
        SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"u8);
        // Without this, SDL would look for a Wayland desktop first, whose library writes complaints to the console if there is none.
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

    /// <summary>Tells the game the window's size. True if it has changed.</summary>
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
        // The screen stays on while the window is visible, as the game plays on by itself.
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
