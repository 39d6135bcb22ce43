using System.Diagnostics;
using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>The native window and the graphics card behind it.</summary>
sealed class Window : IDisposable
{
    public const int SmallestWidth = 640, SmallestHeight = 360;
    const int RateInBackground = 20, RateWhenMinimised = 5;
    /// <summary>Seconds of work for a frame, on average, beyond which meshes are no longer drawn finer than the screen, and
    /// below which they are again.</summary>
    const double TooSlow = 0.045, QuickAgain = 0.012;

    /// <summary>The graphics driver often refuses a second window in one process, so the first one is kept hidden until
    /// the next host wants it.</summary>
    static bool opened;

    readonly Keyboard keyboard = new();
    readonly Mouse mouse = new();
    readonly WindowMemory memory = new();
    readonly FullScreen fullScreen;
    readonly Stopwatch clock = Stopwatch.StartNew();
    double nextFrame, frameBegan, usualWork;
    bool focused, everFocused, vsync = true;

    public Window(HostOptions options)
    {
        if (opened) Reopen(options);
        else Open(options);
        opened = true;
        if (options.RemembersWindow && FullScreen.IsFilledBy(options.Width, options.Height)) FullScreen.TakePart();
        fullScreen = new();
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
    }

    public bool Closing { get; private set; }
    public bool Minimised => Raylib.IsWindowMinimized();

    /// <summary>Takes what the system has told since the last frame and hands it to the input.</summary>
    /// <param name="stepped">Whoever steps the game plays it: a hand on the real mouse or keyboard must not get in his way.</param>
    public void ReadEvents(bool stepped)
    {
        Poll(deaf: stepped);
        FollowSize();
        FollowFocus();
        FollowSettings();
    }

    /// <summary>Draws the frame and puts it on the screen.</summary>
    public void Show()
    {
        if (Minimised) return;
        Picture.Draw();
        Raylib.SwapScreenBuffer();
        Display.KeepAwake();
    }

    /// <summary>Rests until the next frame is due, and much longer while nobody looks.</summary>
    public void WaitForNextFrame()
    {
        int rate = Math.Max(App.FrameRate, 1);
        // Without a window manager no window ever gets the focus: that is no background.
        if (everFocused && !focused) rate = Math.Min(rate, Minimised ? RateWhenMinimised : RateInBackground);
        double now = clock.Elapsed.TotalSeconds;
        WatchSpeed(now - frameBegan);
        nextFrame = Math.Max(nextFrame + 1.0 / rate, now);
        for (double rest; (rest = nextFrame - clock.Elapsed.TotalSeconds) > 0.001;)
        {
            // Looking in between keeps quick clicks from being lost in a slow frame.
            Poll();
#pragma warning disable RS0030 // Here, and only here, the main thread has nothing else to do.
            Thread.Sleep((int)Math.Min(rest * 1000, 10));
#pragma warning restore RS0030
        }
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
    public unsafe void SavePicture(string file)
    {
        Picture.Fineness = 2;
        Picture.Draw();
        int width = Raylib.GetRenderWidth(), height = Raylib.GetRenderHeight();
        byte* points = Rlgl.ReadScreenPixels(width, height);
        try
        {
            var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque);
            using var pixels = new SKPixmap(info, (nint)points);
            using var png = pixels.Encode(SKEncodedImageFormat.Png, 100)
                ?? throw new IOException("The picture could not be packed");
            if (Path.GetDirectoryName(Path.GetFullPath(file)) is { } folder) Directory.CreateDirectory(folder);
            File.WriteAllBytes(file, png.Span);
        }
        finally
        {
            Raylib.MemFree(points);
        }
    }

    public void Dispose() => Raylib.SetWindowState(ConfigFlags.HiddenWindow);

    static void Open(HostOptions options)
    {
        Display.Check();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        // A minimised window would otherwise stop the whole game until it is restored.
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.AlwaysRunWindow | ConfigFlags.HiddenWindow);
        InputMethod.Hide();
        Raylib.InitWindow(options.Width, options.Height, options.Title);
        if (!Raylib.IsWindowReady())
            throw new InvalidOperationException("No window could be opened: is there a display with OpenGL 3.3?");
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(SmallestWidth, SmallestHeight);
        WindowManager.FindWindow();
        InputMethod.Begin();
    }

    static void Reopen(HostOptions options)
    {
        Raylib.SetWindowTitle(options.Title);
        Raylib.SetWindowSize(options.Width, options.Height);
    }

    void Poll(bool deaf = false)
    {
        Raylib.PollInputEvents();
        Closing |= Raylib.WindowShouldClose();
        if (deaf)
        {
            mouse.Forget();
            return;
        }
        mouse.Read(Raylib.GetScreenHeight());
        keyboard.Read();
    }

    void FollowSize()
    {
        var size = new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        if (size != App.ScreenSize && !Minimised && size is { X: > 0, Y: > 0 }) App.Resize(size);
        if (Host.Options.RemembersWindow && !Minimised) memory.Note(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
    }

    void FollowFocus()
    {
        bool now = Raylib.IsWindowFocused() && !Minimised;
        if (now == focused) return;
        focused = now;
        everFocused |= now;
        if (!now) keyboard.Release();
        App.Focus(now);
    }

    void FollowSettings()
    {
        fullScreen.Follow();
        if (App.VSync == vsync) return;
        vsync = App.VSync;
        if (vsync) Raylib.SetWindowState(ConfigFlags.VSyncHint);
        else Raylib.ClearWindowState(ConfigFlags.VSyncHint);
    }
}
