using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The screen on which a window can open. The window library would crash without one.</summary>
static class Display
{
    /// <exception cref="InvalidOperationException">There is none.</exception>
    public static void Check()
    {
        if (OperatingSystem.IsLinux() && !Answers()) throw new InvalidOperationException(
            "There is no display to open a window on: DISPLAY names none that answers.");
    }

    static bool Answers()
    {
        try
        {
            nint display = XOpenDisplay(0);
            if (display != 0) _ = XCloseDisplay(display);
            return display != 0;
        }
        catch (DllNotFoundException)
        {
            throw new InvalidOperationException("No window can be opened: libX11 is not installed.");
        }
    }

    [DllImport("libX11.so.6")]
    static extern nint XOpenDisplay(nint name);

    [DllImport("libX11.so.6")]
    static extern int XCloseDisplay(nint display);
}
