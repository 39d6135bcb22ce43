using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The screen on which a window can open. The window library would crash without one.</summary>
static class Display
{
    /// <exception cref="InvalidOperationException">There is none.</exception>
    public static void Check()
    {
        if (!OperatingSystem.IsLinux()) return;
        nint display = XOpenDisplay(0);
        if (display == 0) throw new InvalidOperationException("There is no display to open a window on: DISPLAY names none that answers.");
        _ = XCloseDisplay(display);
    }

    [DllImport("libX11.so.6")]
    static extern nint XOpenDisplay(nint name);

    [DllImport("libX11.so.6")]
    static extern int XCloseDisplay(nint display);
}
