using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using System.Text;
using Raylib_cs;
using static Raylib_cs.KeyboardKey;

namespace Engine;

/// <summary>The desktop's input method on X11, with which Chinese is written. The window library would give it every key, so it is kept
/// from it: here the method has the keys only while a text field asks for them. It may never answer, or end while it is asked, so only a
/// thread with a connection of its own speaks with it. Elsewhere there is none.</summary>
/// <param name="server">Its window.</param>
sealed unsafe class InputMethod(nint server)
{
    /// <summary>What the method has left to the game, or, without a key, has written by itself.</summary>
    public readonly record struct Press(int Turn, KeyboardKey Key, bool Shift, bool Control, string Text);

    /// <summary>The mark is F24, a key that hardly any keyboard has. Sent to the game's window, it reaches the window library and the
    /// method's thread at the same place among the real keys. There the keys pass from one to the other, so none is lost or comes twice.</summary>
    const int MarkCode = 202;
    const KeyboardKey MarkKey = (KeyboardKey)313;
    /// <summary>Milliseconds after which a method that does not answer loses the keys, and within which it may hand back the last of them.</summary>
    const int LongestAnswer = 1000, LongestReturn = 300;
    /// <summary>The same, between two looks for a method while none answers.</summary>
    const int BetweenSearches = 200;
    /// <summary>The same, after which it is asked on a new connection.</summary>
    const int LongestWait = 4000;
    /// <summary>How high its panel is at most, in lines of the game's text.</summary>
    const float PanelLines = 5.5f;
    const int KeyPress = 2, KeyRelease = 3, NewLayout = 34, Shift = 1, Control = 4, Alt = 8, WithoutPictures = 0x408;
    /// <summary>Where the parts of a key stand in the library's structure on 64-bit systems.</summary>
    const int EventSize = 192, EventWindow = 32, EventTime = 56, EventState = 80, EventCode = 84;

    /// <summary>By their places on the keyboard, as the window library names them.</summary>
    static readonly KeyboardKey[] keys =
    [
        .. new KeyboardKey[9], Escape, .. Row("1234567890-="), Backspace, Tab, .. Row("QWERTYUIOP[]"), Enter, LeftControl,
        .. Row("ASDFGHJKL;'`"), LeftShift, .. Row("\\ZXCVBNM,./"), RightShift, Null, LeftAlt, Space, Null,
        F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, .. new KeyboardKey[18], F11, F12, .. new KeyboardKey[7], KpEnter, RightControl,
        Null, Null, RightAlt, Null, Home, Up, PageUp, Left, Right, End, Down, PageDown, Insert, Delete,
    ];

    static readonly ConcurrentQueue<Press> presses = new();
    /// <summary>What the desktop names its method with, and the name itself; null if it names none.</summary>
    static string? modifiers, name;
    /// <summary>What belongs to the method while it runs.</summary>
    static nint sign;
    static InputMethod? current;
    /// <summary>An unseen window at the cursor. The method puts its panel there, and nobody has to ask the method to move it.</summary>
    static nint place;
    static Frame placed;
    static long sought;
    /// <summary>How many were sent, and how many the window library has told. An odd one gives the keys to the method.</summary>
    static int marks, told;
    /// <summary>The last one that the method's thread has reached.</summary>
    static int heard;
    /// <summary>When the last one was sent, and how often the keys were looked at since.</summary>
    static long marked;
    static int looks;
    static delegate* unmanaged[Cdecl]<nint, nint, int> usualHandler;
    /// <summary>Of the thread that speaks with a method.</summary>
    [ThreadStatic] static bool speaks, ended;

    volatile bool ready;
    /// <summary>Since when the method has been asked something; 0 if it is not.</summary>
    long asked;

    /// <summary>The keys come from <see cref="Take"/>, and not from the window library.</summary>
    public static bool HasKeys => told % 2 == 1;

    /// <summary>The window library that opens its window now will find no method.</summary>
    public static void Hide()
    {
        modifiers = Environment.GetEnvironmentVariable("XMODIFIERS");
        name = modifiers?.Split('@').FirstOrDefault(static m => m.StartsWith("im=", StringComparison.Ordinal))?[3..];
        if (Display.Connection == 0 || name is "" or "none" or "local") name = null;
        // What .NET sets does not reach the library.
        if (name is not null) _ = setenv("XMODIFIERS", "@im=none", 1);
    }

    /// <summary>The window is open.</summary>
    public static void Begin()
    {
        if (name is null) return;
        _ = setenv("XMODIFIERS", modifiers!, 1);
        if (WindowManager.Window == 0) return;
        sign = XInternAtom(Display.Connection, "@server=" + name, 0);
        usualHandler = XSetErrorHandler(&Judge);
        place = XCreateSimpleWindow(Display.Connection, WindowManager.Window, 0, 0, 1, 1, 0, 0, 0);
        Connect();
    }

    /// <summary>To be called before each look at the keys.</summary>
    /// <param name="writes">The player writes what the method may read.</param>
    public static void Follow(bool writes)
    {
        if (sign == 0) return;
        long now = Environment.TickCount64;
        bool answers = current is { Answers: true };
        if (!answers && now - sought > BetweenSearches) Connect();
        // The window library forgets the later keys of a very long frame, and so perhaps a mark.
        if (++looks > 1 && now - marked > LongestReturn) told = marks;
        if ((writes && answers) == (marks % 2 == 1)) return;
        marks++;
        (marked, looks) = (now, 0);
        Send(KeyPress);
        Send(KeyRelease);
        _ = XFlush(Display.Connection);
    }

    /// <summary>Whether this key of the window library is a mark.</summary>
    public static bool Passes(KeyboardKey key)
    {
        if (key != MarkKey || told == marks) return false;
        told++;
        return true;
    }

    /// <summary>To be called before a key of the window library counts: what the method still has was pressed earlier. In a password
    /// nobody would see that letters have changed places.</summary>
    public static void AwaitLast() => SpinWait.SpinUntil(static () =>
        Volatile.Read(ref heard) >= told || current is not { Answers: true } || Environment.TickCount64 - marked > LongestReturn);

    /// <summary>The next in order, until all keys that the method had are back.</summary>
    public static bool Take(out Press press)
    {
        press = default;
        while ((HasKeys || marks % 2 == 0 && (looks < 2 || Environment.TickCount64 - marked < LongestReturn)) && presses.TryDequeue(out press))
            if (press.Turn >= marks - 1) return true;
        return false;
    }

    /// <summary>Where the cursor is, in pixels from the top left of the window.</summary>
    public static void Place(in Frame cursor)
    {
        if (place == 0 || cursor == placed) return;
        placed = cursor;
        // Where the panel finds no room below the line, the method would put it over the line. Then it gets room above.
        float room = cursor.Height * PanelLines;
        var (corner, size) = FullScreen.Screen;
        bool low = Raylib.GetWindowPosition().Y + cursor.Bottom + room > corner.Y + size.Y;
        _ = XMoveWindow(Display.Connection, place, (int)cursor.Left, (int)(low ? cursor.Top - room : cursor.Bottom));
        _ = XFlush(Display.Connection);
    }

    bool Answers => ready && Waits < LongestAnswer;
    long Waits => Volatile.Read(ref asked) is var since and not 0 ? Environment.TickCount64 - since : 0;

    /// <summary>The method may have been started, or started anew.</summary>
    static void Connect()
    {
        sought = Environment.TickCount64;
        nint server = XGetSelectionOwner(Display.Connection, sign);
        // A method that has ended while it was asked, and is back at once, often has the same window as before.
        if (current is { } known && known.Server == server && !(known.ready && known.Waits > LongestWait)) return;
        current = null;
        if (server == 0) return;
        current = new(server);
        new Thread(current.Speak) { IsBackground = true, Name = "Input method" }.Start();
    }

    nint Server => server;

    static void Send(int kind)
    {
        byte* e = stackalloc byte[EventSize];
        new Span<byte>(e, EventSize).Clear();
        *(int*)e = kind;
        *(nint*)(e + EventWindow) = WindowManager.Window;
        *(long*)(e + EventTime) = marks;
        *(int*)(e + EventCode) = MarkCode;
        _ = XSendEvent(Display.Connection, WindowManager.Window, 0, kind == KeyPress ? 1 : 2, e);
    }

    /// <summary>On a thread of its own, until the method ends. Whoever waits for one that ends meanwhile may wait for ever; then
    /// <see cref="Connect"/> begins anew.</summary>
    void Speak()
    {
        speaks = true;
        nint display = XOpenDisplay(0);
        if (display == 0) return;
        _ = XSetLocaleModifiers("");
        nint method = XOpenIM(display, 0, 0, 0);
        if (method == 0) return;
        nint* forget = stackalloc nint[] { 0, (nint)(delegate* unmanaged[Cdecl]<nint, nint, nint, void>)&Forget };
        _ = XSetIMValues(method, "destroyCallback", forget, 0);
        nint context = XCreateIC(method, "inputStyle", WithoutPictures, "clientWindow", place, "focusWindow", place, 0);
        if (context == 0 || ended) return;
        // A release counts, too: Shift alone leads from Chinese to English.
        _ = XSelectInput(display, WindowManager.Window, 3);
        ready = true;
        byte* e = stackalloc byte[EventSize];
        byte[] text = new byte[1 << 16];
        int turn = 0;
        // Of a press and of a release; a held key repeats with both at once.
        long* lasts = stackalloc long[] { 0, 0 };
        while (!ended && current == this)
        {
            Volatile.Write(ref asked, 0);
            _ = XNextEvent(display, e);
            Volatile.Write(ref asked, Environment.TickCount64);
            bool pressed = *(int*)e == KeyPress;
            if (!pressed && *(int*)e != KeyRelease)
            {
                if (XFilterEvent(e, 0) == 0 && *(int*)e == NewLayout) _ = XRefreshKeyboardMapping(e);
                continue;
            }
            int code = *(int*)(e + EventCode), state = *(int*)(e + EventState);
            long time = *(long*)(e + EventTime);
            if (code == MarkCode)
            {
                if (!pressed) continue;
                turn = (int)time;
                if (turn % 2 == 1) XSetICFocus(context);
                else XUnsetICFocus(context);
                Volatile.Write(ref heard, turn);
                continue;
            }
            // What the method hands back comes as the same key once more. The server's clock starts anew after 50 days.
            ref long last = ref lasts[pressed ? 0 : 1];
            bool fresh = code != 0 && (last == 0 || (int)(time - last) > 0);
            if (fresh && turn % 2 == 0) continue;
            if (fresh) last = time;
            if (XFilterEvent(e, place) != 0)
            {
                // This waits for an answer, so that a method that hangs is noticed.
                if (fresh && !ended) _ = XSetICValues(context, "focusWindow", place, 0);
                continue;
            }
            if (!pressed) continue;
            int length;
            fixed (byte* start = text) length = Xutf8LookupString(context, e, start, text.Length, out _, out _);
            string written = length > 0 && (code == 0 || (state & (Control | Alt)) == 0) ? Encoding.UTF8.GetString(text, 0, length) : "";
            presses.Enqueue(new(turn, code < keys.Length ? keys[code] : default, (state & Shift) != 0, (state & Control) != 0, written));
        }
        // The next one may get the same window.
        Interlocked.CompareExchange(ref current, null, this);
        _ = XCloseDisplay(display);
    }

    /// <summary>The method has gone. The library frees whatever belongs to it by itself.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(System.Runtime.CompilerServices.CallConvCdecl)])]
    static void Forget(nint method, nint ours, nint nothing) => ended = true;

    /// <summary>Usually an error ends the program, also one about a method that has just gone.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(System.Runtime.CompilerServices.CallConvCdecl)])]
    static int Judge(nint display, nint error) => speaks ? 0 : usualHandler(display, error);

    static IEnumerable<KeyboardKey> Row(string letters) => letters.Select(static l => (KeyboardKey)l);

    [DllImport("libc")]
    static extern int setenv([MarshalAs(UnmanagedType.LPUTF8Str)] string name, [MarshalAs(UnmanagedType.LPUTF8Str)] string value, int replaces);

    [DllImport("libX11.so.6")]
    static extern nint XOpenDisplay(nint name);

    [DllImport("libX11.so.6")]
    static extern int XCloseDisplay(nint display);

    [DllImport("libX11.so.6")]
    static extern int XFlush(nint display);

    [DllImport("libX11.so.6")]
    static extern nint XInternAtom(nint display, [MarshalAs(UnmanagedType.LPUTF8Str)] string name, int onlyIfExists);

    [DllImport("libX11.so.6")]
    static extern nint XGetSelectionOwner(nint display, nint selection);

    [DllImport("libX11.so.6")]
    static extern nint XCreateSimpleWindow(nint display, nint parent, int x, int y, int width, int height, int border, nint frame, nint ground);

    [DllImport("libX11.so.6")]
    static extern int XMoveWindow(nint display, nint window, int x, int y);

    [DllImport("libX11.so.6")]
    static extern int XSelectInput(nint display, nint window, nint kinds);

    [DllImport("libX11.so.6")]
    static extern int XSendEvent(nint display, nint window, int propagate, nint kinds, byte* e);

    [DllImport("libX11.so.6")]
    static extern int XNextEvent(nint display, byte* e);

    [DllImport("libX11.so.6")]
    static extern int XRefreshKeyboardMapping(byte* e);

    [DllImport("libX11.so.6")]
    static extern int XFilterEvent(byte* e, nint window);

    [DllImport("libX11.so.6")]
    static extern delegate* unmanaged[Cdecl]<nint, nint, int> XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);

    [DllImport("libX11.so.6")]
    static extern nint XSetLocaleModifiers([MarshalAs(UnmanagedType.LPUTF8Str)] string modifiers);

    [DllImport("libX11.so.6")]
    static extern nint XOpenIM(nint display, nint database, nint program, nint kind);

    [DllImport("libX11.so.6")]
    static extern nint XSetIMValues(nint method, [MarshalAs(UnmanagedType.LPUTF8Str)] string name, nint* value, nint end);

    [DllImport("libX11.so.6")]
    static extern nint XCreateIC(nint method, [MarshalAs(UnmanagedType.LPUTF8Str)] string style, nint styles,
        [MarshalAs(UnmanagedType.LPUTF8Str)] string client, nint window, [MarshalAs(UnmanagedType.LPUTF8Str)] string focus, nint sameWindow, nint end);

    [DllImport("libX11.so.6")]
    static extern nint XSetICValues(nint context, [MarshalAs(UnmanagedType.LPUTF8Str)] string name, nint value, nint end);

    [DllImport("libX11.so.6")]
    static extern void XSetICFocus(nint context);

    [DllImport("libX11.so.6")]
    static extern void XUnsetICFocus(nint context);

    [DllImport("libX11.so.6")]
    static extern int Xutf8LookupString(nint context, byte* e, byte* text, int size, out nint symbol, out int status);
}
