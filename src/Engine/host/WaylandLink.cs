using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>The program's connection to a Wayland desktop. Once the desktop has ended, SDL 3.5 hangs in an endless loop, whether it is asked for
/// events or waits for the screen.</summary>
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

    /// <summary>Whether the desktop has ended. Ask this before calling SDL, and end the program if it is true.</summary>
    public bool Broken => known |= Ends(0);

    /// <summary>Ends the program by a signal if the desktop has ended while SDL was at work, so that nobody asks for <see cref="Broken"/> any
    /// more.</summary>
    void Watch()
    {
        while (!Ends(Timeout.Infinite)) { }
#pragma warning disable RS0030 // This thread has nothing else to do.
        Thread.Sleep(MostMilliseconds);
#pragma warning restore RS0030
        if (!known) _ = kill(Environment.ProcessId, TerminationSignal);
    }

    /// <summary>Waits for the end of the connection, for at most so many milliseconds. Data that arrives is not reported, as none is asked
    /// for.</summary>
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
