using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The screen on which a window can open. The window library would crash without one.</summary>
static class Display
{
    const long SecondsAwake = 30;

    static nint connection;
    static long keptAwake;

    /// <summary>0 if the system has none.</summary>
    public static nint Connection => connection;

    /// <summary>Keeps the screen from going dark while the game plays by itself. To be called again and again.</summary>
    public static void KeepAwake()
    {
        long now = Environment.TickCount64 / 1000;
        if (connection == 0 || now - keptAwake < SecondsAwake) return;
        keptAwake = now;
        XResetScreenSaver(connection);
        XFlush(connection);
    }

    /// <exception cref="InvalidOperationException">There is none.</exception>
    public static void Check()
    {
        if (!OperatingSystem.IsLinux()) return;
        if (!Answers()) throw new InvalidOperationException("There is no display to open a window on: DISPLAY names none that answers.");
        if (!OpenGl.Answers())
            throw new InvalidOperationException("No window can be opened: the graphics card or its driver has no OpenGL 3.3.");
    }

    /// <summary>The connection stays open: a virtual screen starts anew when its last client leaves, and then refuses
    /// the window library for a moment.</summary>
    static bool Answers()
    {
        try
        {
            if (connection == 0) connection = XOpenDisplay(0);
            return connection != 0;
        }
        catch (DllNotFoundException)
        {
            throw new InvalidOperationException("No window can be opened: libX11 is not installed.");
        }
    }

    [DllImport("libX11.so.6")]
    static extern nint XOpenDisplay(nint name);

    [DllImport("libX11.so.6")]
    static extern int XResetScreenSaver(nint display);

    [DllImport("libX11.so.6")]
    static extern int XFlush(nint display);
}
