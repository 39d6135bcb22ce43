using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The program that frames and places all windows of an X11 display. If it lets the game fill the screen, other windows can still be
/// raised above it, and it follows the screen's size. Elsewhere there is none.</summary>
static class WindowManager
{
    const int Notices = 1 << 19, Redirects = 1 << 20, ClientMessage = 33, FromApplication = 1, NormalState = 1;
    /// <summary>Of the library's structures on 64-bit systems, in numbers of 64 bits.</summary>
    const int EventSize = 24, AttributesSize = 17, EventsOfAll = 12;

    static nint window;

    /// <summary>The game's; 0 if it was not found.</summary>
    public static nint Window => window;

    public static bool CanFillScreen => window != 0 && Runs() && Has(Root, "_NET_SUPPORTED", Filling);
    /// <summary>What is asked for before that is lost.</summary>
    public static bool HasWindow => window != 0 && Has(window, "WM_STATE", NormalState);
    public static bool FillsScreen => window != 0 && Runs() && Has(window, "_NET_WM_STATE", Filling);

    static nint Connection => Display.Connection;
    static nint Root => XDefaultRootWindow(Connection);
    static nint Filling => Atom("_NET_WM_STATE_FULLSCREEN");

    /// <summary>Looks for the game's window, which must still be hidden: what is shown lies in a frame.</summary>
    public static unsafe void FindWindow()
    {
        if (Connection == 0) return;
        // A window of another program that went meanwhile would end this one.
        XGrabServer(Connection);
        nint root, parent;
        nint* windows;
        if (XQueryTree(Connection, Root, &root, &parent, &windows, out int count) != 0)
        {
            for (int i = 0; i < count; i++)
                if (Has(windows[i], "_NET_WM_PID", Environment.ProcessId)) window = windows[i];
            if (count > 0) XFree(windows);
        }
        XUngrabServer(Connection);
        XFlush(Connection);
    }

    /// <summary>Asks for full screen, or for its end. The answer comes later.</summary>
    public static unsafe void Ask(bool fullScreen)
    {
        nint* message = stackalloc nint[EventSize];
        new Span<nint>(message, EventSize).Clear();
        *(int*)message = ClientMessage;
        message[4] = window;
        message[5] = Atom("_NET_WM_STATE");
        *(int*)(message + 6) = 32;
        (message[7], message[8], message[10]) = (fullScreen ? 1 : 0, Filling, FromApplication);
        XSendEvent(Connection, Root, 0, Notices | Redirects, message);
        XFlush(Connection);
    }

    /// <summary>What one can do stays written down when it has ended. But only one at a time decides where windows go.</summary>
    static unsafe bool Runs()
    {
        nint* root = stackalloc nint[AttributesSize];
        return XGetWindowAttributes(Connection, Root, root) != 0 && (root[EventsOfAll] & Redirects) != 0;
    }

    /// <summary>A property is a list of numbers.</summary>
    static unsafe bool Has(nint window, string property, nint value)
    {
        nint* values;
        if (XGetWindowProperty(Connection, window, Atom(property), 0, 1024, 0, 0, out _, out int bits, out nint count, out _, &values) != 0
            || values == null) return false;
        bool has = bits == 32 && new Span<nint>(values, (int)count).Contains(value);
        XFree(values);
        return has;
    }

    static nint Atom(string name) => XInternAtom(Connection, name, 0);

    [DllImport("libX11.so.6")]
    static extern nint XDefaultRootWindow(nint display);

    [DllImport("libX11.so.6")]
    static extern nint XInternAtom(nint display, [MarshalAs(UnmanagedType.LPUTF8Str)] string name, int onlyIfExists);

    [DllImport("libX11.so.6")]
    static extern int XGrabServer(nint display);

    [DllImport("libX11.so.6")]
    static extern int XUngrabServer(nint display);

    [DllImport("libX11.so.6")]
    static extern unsafe int XQueryTree(nint display, nint window, nint* root, nint* parent, nint** children, out int count);

    [DllImport("libX11.so.6")]
    static extern unsafe int XGetWindowAttributes(nint display, nint window, nint* attributes);

    [DllImport("libX11.so.6")]
    static extern unsafe int XGetWindowProperty(nint display, nint window, nint property, nint from, nint length, int delete, nint type,
        out nint actualType, out int bits, out nint count, out nint left, nint** values);

    [DllImport("libX11.so.6")]
    static extern unsafe int XSendEvent(nint display, nint window, int propagate, nint mask, nint* message);

    [DllImport("libX11.so.6")]
    static extern unsafe int XFree(void* data);

    [DllImport("libX11.so.6")]
    static extern int XFlush(nint display);
}
