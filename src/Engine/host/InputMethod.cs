using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using System.Threading.Channels;
using SDL;
using Tmds.DBus.Protocol;
using static SDL.SDL3;

namespace Engine;

/// <summary>Makes words of several keys, such as Chinese ones.</summary>
interface IInputMethod
{
    /// <summary>It runs, and wants to know of each key that is pressed in a field.</summary>
    bool Serves { get; }

    /// <summary>The next thing that it has told; false if there is none.</summary>
    bool Hear(out Told told);

    /// <summary>Asks whether it takes a key for itself; false if it has just ended. Its answer names the number.</summary>
    bool Ask(int number, in SDL_KeyboardEvent key);

    /// <summary>A field that it may know of gets the keys.</summary>
    void Enter();

    /// <summary>The field has lost them. The answer is <see cref="Telling.HasLeft"/>.</summary>
    void Leave();

    /// <summary>It begins anew. The answer is the same.</summary>
    void Forget();

    /// <summary>Where it may show its panel: below or above this place, in pixels from the top left of the window.</summary>
    void Place(in Frame cursor);
}

/// <param name="Text">For <see cref="Telling.Writes"/> and <see cref="Telling.Composes"/>.</param>
/// <param name="Number">Of the key that it has been asked about.</param>
readonly record struct Told(Telling Kind, string Text = "", int Number = 0, bool Taken = false);

enum Telling { Writes, Composes, Answers, HasLeft, Ends }

/// <summary>The desktop's input method on X11. fcitx5 and ibus both speak ibus' protocol on the session bus. SDL's own way to them ends the
/// program with the method, and never finds one that starts later; on Wayland it serves well, and this rests.</summary>
sealed class InputMethod : IInputMethod
{
    const string Service = "org.freedesktop.portal.IBus", Portal = "org.freedesktop.IBus.Portal", Context = "org.freedesktop.IBus.InputContext",
        Root = "/org/freedesktop/IBus";
    const uint ShowsComposition = 1, KnowsFocus = 8, Release = 1 << 30;
    /// <summary>What X11 adds to the numbers that the kernel gives to keys.</summary>
    const int FirstKey = 8;
    const int SecondsBetweenTries = 2;

    readonly ConcurrentQueue<Told> news = new();
    readonly unsafe SDL_Window* window;
    readonly nint display;
    Frame placed;
    /// <summary>What a method that runs is yet to be told; null if there is none.</summary>
    volatile ChannelWriter<Call>? calls;

    public unsafe InputMethod(SDL_Window* window)
    {
        this.window = window;
        display = SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        // A bus that accepts and never answers must not keep the window from opening.
        if (display != 0 && DBusAddress.Session is { } bus) _ = Task.Run(() => Seek(bus));
    }

    public bool Serves => calls is not null;

    /// <summary>SDL, which starts now, will find no method. It still writes dead keys and those behind Compose.</summary>
    public static void Hide() => SDL_setenv_unsafe("XMODIFIERS", "@im=none", 1);

    public bool Hear(out Told told) => news.TryDequeue(out told);

    public bool Ask(int number, in SDL_KeyboardEvent key)
    {
        uint state = StateBefore(key);
        return Tell(new("ProcessKeyEvent", "uuu", [SymbolOf(key, state), (uint)(key.raw - FirstKey), state | (key.down ? 0 : Release)],
            new(Telling.Answers, Number: number)));
    }

    public void Enter()
    {
        Tell(new("FocusIn"));
        placed = default;
    }

    public void Leave() => Tell(new("FocusOut", Answer: new(Telling.HasLeft)));
    public void Forget() => Tell(new("Reset", Answer: new(Telling.HasLeft)));

    public unsafe void Place(in Frame cursor)
    {
        int x, y;
        SDL_GetWindowPosition(window, &x, &y);
        var place = new Frame(x + cursor.Left, y + cursor.Top, x + cursor.Right, y + cursor.Bottom);
        if (place == placed) return;
        placed = place;
        Tell(new("SetCursorLocation", "iiii", [(uint)place.Left, (uint)place.Top, (uint)place.Width, (uint)place.Height]));
    }

    bool Tell(in Call call) => calls is { } open && open.TryWrite(call);

    async Task Seek(string address)
    {
        for (string reason = "";; await Task.Delay(TimeSpan.FromSeconds(SecondsBetweenTries)))
            try
            {
                using var bus = new DBusConnection(address);
                await bus.ConnectAsync();
                using var names = await bus.WatchNameOwnerAsync(Service);
                while (true) await Serve(bus, names);
            }
            catch (Exception e)
            {
                if (reason != e.Message) Log.Info($"No input method: {reason = e.Message}");
            }
    }

    /// <summary>Waits for a method, and speaks with it until it ends.</summary>
    async Task Serve(DBusConnection bus, NameOwnerWatcher names)
    {
        string owner = await names.WaitForOwnerAsync();
        var ends = names.GetOwnerChangedCancellationToken(owner);
        var open = Channel.CreateUnbounded<Call>();
        try
        {
            string path = await bus.CallMethodAsync(Opening(), static (message, _) => message.GetBodyReader().ReadObjectPathAsString()).WaitAsync(ends);
            using var signals = await bus.AddMatchAsync(new MatchRule { Type = MessageType.Signal, Sender = owner, Path = path, Interface = Context },
                static (message, _) => Read(message), Hear, emitOnCapturedContext: false, ObserverFlags.None, null).AsTask().WaitAsync(ends);
            open.Writer.TryWrite(new("SetCapabilities", "u", [ShowsComposition | KnowsFocus]));
            calls = open.Writer;
            // One after the other: ibus would take up at once whatever waits, in any order.
            await foreach (var call in open.Reader.ReadAllAsync(ends))
            {
                var answer = bus.CallMethodAsync(Message(path, call), static (message, _) =>
                    message.SignatureAsString == "b" && message.GetBodyReader().ReadBool());
                // fcitx5 before 5.1.1 answers first and writes then. What it has written is here when it answers this.
                if (call.Answer is not null) await bus.CallMethodAsync(Message(path, new("Ping"), "org.freedesktop.DBus.Peer")).WaitAsync(ends);
                bool taken = await answer.WaitAsync(ends);
                if (call.Answer is { } told) news.Enqueue(told with { Taken = taken });
            }
        }
        catch (OperationCanceledException)
        {
        }
        finally
        {
            calls = null;
            news.Enqueue(new(Telling.Ends));
        }

        MessageBuffer Opening()
        {
            using var writer = bus.GetMessageWriter();
            writer.WriteMethodCallHeader(owner, Root, Portal, "CreateInputContext", "s");
            writer.WriteString(Host.Options.Title);
            return writer.CreateMessage();
        }

        MessageBuffer Message(string path, in Call call, string at = Context)
        {
            using var writer = bus.GetMessageWriter();
            writer.WriteMethodCallHeader(owner, path, at, call.Member, call.Signature);
            foreach (uint argument in call.Arguments ?? []) writer.WriteUInt32(argument);
            return writer.CreateMessage();
        }

        void Hear(Notification<Told?> signal)
        {
            if (signal is { HasValue: true, Value: { } told }) news.Enqueue(told);
        }
    }

    static Told? Read(Message message)
    {
        var reader = message.GetBodyReader();
        switch (message.MemberAsString)
        {
            case "CommitText": return new(Telling.Writes, ReadText(ref reader));
            case "UpdatePreeditText" or "UpdatePreeditTextWithMode":
                string text = ReadText(ref reader);
                // fcitx5 says that the cursor is at the beginning, wherever it is.
                _ = reader.ReadUInt32();
                return new(Telling.Composes, reader.ReadBool() ? text : "");
            case "HidePreeditText": return new(Telling.Composes);
            default: return null;
        }
    }

    /// <summary>Behind the name of its kind and what is added to it.</summary>
    static string ReadText(ref Reader reader) => reader.ReadVariantValue().GetItem(2).GetString();

    /// <summary>What was held before the key; SDL tells what is held after it.</summary>
    static uint StateBefore(in SDL_KeyboardEvent key)
    {
        uint state = 0;
        foreach (var (theirs, ours) in ((SDL_Keymod, uint)[])
                 [
                     (SDL_Keymod.SDL_KMOD_SHIFT, 1), (SDL_Keymod.SDL_KMOD_CAPS, 2), (SDL_Keymod.SDL_KMOD_CTRL, 4), (SDL_Keymod.SDL_KMOD_ALT, 8),
                     (SDL_Keymod.SDL_KMOD_NUM, 16), (SDL_Keymod.SDL_KMOD_GUI, 64), (SDL_Keymod.SDL_KMOD_MODE, 128),
                 ])
            if ((key.mod & theirs) != 0) state |= ours;
        return state ^ key.scancode switch
        {
            SDL_Scancode.SDL_SCANCODE_LSHIFT or SDL_Scancode.SDL_SCANCODE_RSHIFT => 1,
            SDL_Scancode.SDL_SCANCODE_LCTRL or SDL_Scancode.SDL_SCANCODE_RCTRL => 4,
            SDL_Scancode.SDL_SCANCODE_LALT => 8u,
            _ => 0,
        };
    }

    /// <summary>In the layout that is chosen now.</summary>
    unsafe uint SymbolOf(in SDL_KeyboardEvent key, uint state)
    {
        const uint Keyboard = 0x100;
        const int FirstLayoutBit = 13;
        XkbState layout;
        _ = XkbGetState(display, Keyboard, &layout);
        _ = XkbLookupKeySym(display, (byte)key.raw, state | (uint)layout.Group << FirstLayoutBit, out _, out nint symbol);
        return (uint)symbol;
    }

    /// <param name="Answer">Is told when the method has answered.</param>
    readonly record struct Call(string Member, string? Signature = null, uint[]? Arguments = null, Told? Answer = null);

    struct XkbState
    {
        public byte Group, LockedGroup;
        public ushort BaseGroup, LatchedGroup;
        public byte Held, BaseHeld, LatchedHeld, LockedHeld, Compatible, Grabbed, CompatibleGrabbed, Lookup, CompatibleLookup;
        public ushort Buttons;
    }

    [DllImport("libX11.so.6")]
    static extern unsafe int XkbGetState(nint display, uint device, XkbState* state);

    [DllImport("libX11.so.6")]
    static extern int XkbLookupKeySym(nint display, byte code, uint state, out uint used, out nint symbol);
}
