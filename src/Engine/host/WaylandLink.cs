using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>The program's connection to a Wayland desktop. Once that one has ended, SDL 3.5 reads its last events for ever, whether it is asked
/// for events or waits for the screen.</summary>
sealed unsafe partial class WaylandLink
{
    const int TerminationSignal = 15, MostMilliseconds = 2000;

    readonly int socket;
    volatile bool known;

    public WaylandLink(SDL_Window* window)
    {
        socket = wl_display_get_fd(SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_WAYLAND_DISPLAY_POINTER, 0));
        new Thread(Watch) { IsBackground = true, Name = "desktop" }.Start();
    }

    /// <summary>To be asked before SDL is. Whoever learns it ends the program.</summary>
    public bool Broken => known |= Ends(0);

    /// <summary>The desktop may end while SDL is at work. Then nobody asks any more, and the program is ended as the system ends one that hangs.</summary>
    void Watch()
    {
        while (!Ends(Timeout.Infinite)) { }
#pragma warning disable RS0030 // This thread has nothing else to do.
        Thread.Sleep(MostMilliseconds);
#pragma warning restore RS0030
        if (!known) _ = kill(Environment.ProcessId, TerminationSignal);
    }

    /// <summary>No news is wanted, so only the end is told.</summary>
    bool Ends(int milliseconds)
    {
        var watched = new Watched { File = socket };
        return poll(&watched, 1, milliseconds) > 0;
    }

    struct Watched
    {
        public int File;
        public short Wanted, Found;
    }

    [LibraryImport("libwayland-client.so.0")]
    private static partial int wl_display_get_fd(nint display);

    [LibraryImport("libc")]
    private static partial int poll(Watched* files, nuint count, int milliseconds);

    [LibraryImport("libc")]
    private static partial int kill(int process, int signal);
}
