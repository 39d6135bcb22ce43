using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Every press of the mouse's buttons on this display, also those that ended before the window library looked.
/// Elsewhere than on X11 there are none.</summary>
static class ButtonPresses
{
    const int AllMasterDevices = 1, RawButtonPress = 15, GenericEvent = 35;
    /// <summary>Where the parts stand in the library's structures on 64-bit systems.</summary>
    const int EventSize = 192, EventData = 48, ButtonInData = 56;

    static nint listening;

    /// <summary>Adds the presses since the last call, each to the place of its button: left, middle, right.</summary>
    public static unsafe void Count(Span<int> presses)
    {
        nint display = Display.Connection;
        if (display == 0 || !Listens(display)) return;
        byte* e = stackalloc byte[EventSize];
        while (XPending(display) > 0)
        {
            XNextEvent(display, e);
            if (*(int*)e != GenericEvent || XGetEventData(display, e) == 0) continue;
            int button = *(int*)(*(nint*)(e + EventData) + ButtonInData);
            if (button >= 1 && button <= presses.Length) presses[button - 1]++;
            XFreeEventData(display, e);
        }
    }

    static unsafe bool Listens(nint display)
    {
        if (listening == display) return true;
        if (listening == -1) return false;
        try
        {
            int major = 2, minor = 2;
            if (XIQueryVersion(display, &major, &minor) == 0)
            {
                byte* events = stackalloc byte[4];
                *(int*)events = 1 << RawButtonPress;
                var mask = new Mask { Device = AllMasterDevices, Length = 4, Events = (nint)events };
                XISelectEvents(display, XDefaultRootWindow(display), &mask, 1);
                listening = display;
                return true;
            }
        }
        catch (DllNotFoundException)
        {
        }
        listening = -1;
        return false;
    }

    struct Mask
    {
        public int Device, Length;
        public nint Events;
    }

    [DllImport("libXi.so.6")]
    static extern unsafe int XIQueryVersion(nint display, int* major, int* minor);

    [DllImport("libXi.so.6")]
    static extern unsafe int XISelectEvents(nint display, nint window, Mask* masks, int count);

    [DllImport("libX11.so.6")]
    static extern nint XDefaultRootWindow(nint display);

    [DllImport("libX11.so.6")]
    static extern int XPending(nint display);

    [DllImport("libX11.so.6")]
    static extern unsafe int XNextEvent(nint display, byte* e);

    [DllImport("libX11.so.6")]
    static extern unsafe int XGetEventData(nint display, byte* e);

    [DllImport("libX11.so.6")]
    static extern unsafe void XFreeEventData(nint display, byte* e);
}
