using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Every press of the mouse's buttons on this display, also those that ended before the window library looked.
/// Elsewhere than on X11 there are none.</summary>
static class ButtonPresses
{
    const int AllMasterDevices = 1, RawButtonPress = 15, RawButtonRelease = 16, GenericEvent = 35, MostPlaces = 100;
    /// <summary>Where the parts stand in the library's structures on 64-bit systems.</summary>
    const int EventSize = 192, EventData = 48, KindInData = 36, TimeInData = 40, ButtonInData = 56;

    /// <summary>Where the pointer was at each press, which the press itself does not tell, by its time.</summary>
    static readonly ConcurrentDictionary<long, Vector2> places = new();
    /// <summary>When and where each button was let go last.</summary>
    static readonly ConcurrentDictionary<int, (long Time, Vector2 Place)> releases = new();
    static nint listening;
    static volatile int noted;

    /// <summary>How often a button has moved of which the place is known.</summary>
    public static int Noted => noted;

    /// <summary>Adds the times of the presses since the last call, each for its button: left, middle, right.</summary>
    public static void Take(Queue<long>[] presses)
    {
        nint display = Display.Connection;
        if (display == 0 || !Listens(display)) return;
        while (XPending(display) > 0)
            if (Next(display) is var (_, button, time) && button < presses.Length) presses[button].Enqueue(time);
    }

    /// <summary>In pixels from the top left of the whole screen; null if the pointer could not be asked in time.</summary>
    public static Vector2? PlaceOf(long time) => places.TryRemove(time, out var place) ? place : null;

    /// <summary>The same for the end of the press that began at a time.</summary>
    public static Vector2? ReleaseOf(int button, long time) =>
        time > 0 && releases.TryGetValue(button, out var last) && last.Time >= time ? last.Place : null;

    static bool Listens(nint display)
    {
        if (listening == display) return true;
        if (listening == -1) return false;
        try
        {
            if (Select(display, 1 << RawButtonPress))
            {
                listening = display;
                new Thread(NotePlaces) { IsBackground = true, Name = "Presses" }.Start();
                return true;
            }
        }
        catch (DllNotFoundException)
        {
        }
        listening = -1;
        return false;
    }

    /// <summary>Asks for the pointer as soon as a button moves: by the end of a slow frame it is elsewhere.</summary>
    static unsafe void NotePlaces()
    {
        nint display = XOpenDisplay(0);
        if (display == 0 || !Select(display, 1 << RawButtonPress | 1 << RawButtonRelease)) return;
        nint root = XDefaultRootWindow(display);
        while (true)
        {
            if (Next(display) is not var (kind, button, time)) continue;
            nint within, child;
            int x, y, inWindowX, inWindowY;
            uint held;
            if (XQueryPointer(display, root, &within, &child, &x, &y, &inWindowX, &inWindowY, &held) == 0) continue;
            if (kind == RawButtonRelease) releases[button] = (time, new(x, y));
            else
            {
                if (places.Count >= MostPlaces) places.Clear();
                places[time] = new(x, y);
            }
            noted++;
        }
    }

    static unsafe bool Select(nint display, int kinds)
    {
        int major = 2, minor = 2;
        if (XIQueryVersion(display, &major, &minor) != 0) return false;
        byte* events = stackalloc byte[4];
        *(int*)events = kinds;
        var mask = new Mask { Device = AllMasterDevices, Length = 4, Events = (nint)events };
        XISelectEvents(display, XDefaultRootWindow(display), &mask, 1);
        XFlush(display);
        return true;
    }

    /// <summary>Waits for the next event; null if it is of another kind. The first button is 0.</summary>
    static unsafe (int Kind, int Button, long Time)? Next(nint display)
    {
        byte* e = stackalloc byte[EventSize];
        XNextEvent(display, e);
        if (*(int*)e != GenericEvent || XGetEventData(display, e) == 0) return null;
        byte* data = *(byte**)(e + EventData);
        var press = (*(int*)(data + KindInData), *(int*)(data + ButtonInData) - 1, *(long*)(data + TimeInData));
        XFreeEventData(display, e);
        return press;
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
    static extern nint XOpenDisplay(nint name);

    [DllImport("libX11.so.6")]
    static extern nint XDefaultRootWindow(nint display);

    [DllImport("libX11.so.6")]
    static extern unsafe int XQueryPointer(nint display, nint window, nint* root, nint* child, int* x, int* y, int* windowX, int* windowY, uint* held);

    [DllImport("libX11.so.6")]
    static extern int XPending(nint display);

    [DllImport("libX11.so.6")]
    static extern int XFlush(nint display);

    [DllImport("libX11.so.6")]
    static extern unsafe void XNextEvent(nint display, byte* e);

    [DllImport("libX11.so.6")]
    static extern unsafe int XGetEventData(nint display, byte* e);

    [DllImport("libX11.so.6")]
    static extern unsafe void XFreeEventData(nint display, byte* e);
}
