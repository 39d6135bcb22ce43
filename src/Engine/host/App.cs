using System.Collections.Concurrent;

namespace Engine;

/// <summary>The program as a whole.</summary>
public static class App
{
    static readonly ConcurrentQueue<Action> posted = new();
    static int mainThread;

    public static Vector2 ScreenSize { get; internal set; }
    /// <summary>The folder in which the packs of assets lie.</summary>
    public static string ContentFolder => Host.Options.Content;
    public static int FrameRate { get; set; } = 60;
    public static bool VSync { get; set; } = true;
    public static bool FullScreen { get; set; }
    /// <summary>How finely the game is drawn. 1 leaves out the shadows and the smooth edges of figures, for slow machines.</summary>
    public static int Quality { get; set; } = 3;

    public static event Action? Resized, Quitting, Reset;
    public static event Action<bool>? Focused;

    internal static bool QuitAsked { get; private set; }

    /// <summary>Ends the program after this frame.</summary>
    public static void Quit() => QuitAsked = true;

    /// <summary>Runs the call on the main thread, at the start of the next frame. Any thread may post.</summary>
    public static void Post(Action call) => posted.Enqueue(call);

    internal static void CheckThread()
    {
        if (mainThread == 0 || Environment.CurrentManagedThreadId == mainThread) return;
        const string fault = "The engine belongs to the main thread; use App.Post";
        // The fault is also logged, as nobody may catch the exception, for example in a task that is not awaited.
        Log.Error(fault);
        throw new InvalidOperationException(fault);
    }

    /// <summary>Makes the caller's thread the main thread.</summary>
    internal static void MoveToThisThread() => mainThread = Environment.CurrentManagedThreadId;

    internal static void Open(Vector2 size)
    {
        MoveToThisThread();
        ScreenSize = size;
        QuitAsked = false;
    }

    internal static void RunPosted()
    {
        for (int count = posted.Count; count > 0 && posted.TryDequeue(out var call); count--) Guard.Call(call);
    }

    internal static void Resize(Vector2 size)
    {
        ScreenSize = size;
        Guard.Call(Resized);
    }

    internal static void Focus(bool focused) => Guard.Call(Focused, focused);

    internal static void TellQuitting() => Guard.Call(Quitting);

    internal static void Close()
    {
        Guard.Call(Reset);
        Resized = Quitting = Reset = null;
        Focused = null;
        posted.Clear();
        mainThread = 0;
    }
}
