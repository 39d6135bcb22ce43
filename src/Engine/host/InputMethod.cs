using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using System.Threading.Channels;
using SDL;
using Tmds.DBus.Protocol;
using static SDL.SDL3;

namespace Engine;

/// <summary>The desktop's input method, which makes words of several keys, such as Chinese ones.</summary>
interface IInputMethod
{
    /// <summary>Whether an input method runs. It must then be asked about each key that is pressed in a text field.</summary>
    bool Serves { get; }

    /// <summary>Takes the next message of the input method; false if there is none.</summary>
    bool Hear(out Told told);

    /// <summary>Asks the input method whether it takes a key for itself; its answer will name the number. False if the input method has just
    /// ended.</summary>
    bool Ask(int number, in SDL_KeyboardEvent key);

    /// <summary>Tells the input method that a text field has got the keys. Secret fields are never reported.</summary>
    void Enter();

    /// <summary>Tells the input method that the text field has lost the keys. It answers with <see cref="Telling.HasLeft"/>.</summary>
    void Leave();

    /// <summary>Makes the input method drop the word that it is composing. It answers with <see cref="Telling.HasLeft"/>.</summary>
    void Forget();

    /// <summary>Tells the input method where the text cursor is, in pixels from the top left of the window. Its panel opens below or above this
    /// place.</summary>
    void Place(in Frame cursor);
}

/// <param name="Text">The text that the input method writes or composes.</param>
/// <param name="Number">The number of the key that the input method answers for.</param>
readonly record struct Told(Telling Kind, string Text = "", int Number = 0, bool Taken = false);

enum Telling { Writes, Composes, Answers, HasLeft, Ends }

/// <summary>
/// The desktop's input method on X11. fcitx5 and ibus both speak ibus' protocol on the session bus. With SDL's own connection, the end of the input
/// method would end the game, too, and one that starts later would never be found. On Wayland that connection works well, and this class does
/// nothing.
/// </summary>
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
    /// <summary>Calls that wait to be sent to the input method; null if none is running.</summary>
    volatile ChannelWriter<Call>? calls;

    public unsafe InputMethod(SDL_Window* window)
    {
        this.window = window;
        display = SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        // The search runs beside the game, as a bus that accepts the connection and never answers must not keep the window from opening.
        if (display != 0 && DBusAddress.Session is { } bus) _ = Task.Run(() => Seek(bus));
    }

    public bool Serves => calls is not null;

    /// <summary>Keeps SDL from using an input method by itself; to be called before SDL starts. SDL still writes letters of dead keys and of the
    /// Compose key.</summary>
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
        for (string reason = ""; ; await Task.Delay(TimeSpan.FromSeconds(SecondsBetweenTries)))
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

    /// <summary>Waits until an input method runs, and speaks with it until it ends.</summary>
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
            // Each call waits for the answer to the one before, as ibus works on waiting calls in any order.
            await foreach (var call in open.Reader.ReadAllAsync(ends))
            {
                var answer = bus.CallMethodAsync(Message(path, call), static (message, _) =>
                    message.SignatureAsString == "b" && message.GetBodyReader().ReadBool());
                // fcitx5 before 5.1.1 sends its answer first and the text that it writes only then. Once it has answered this second call, the text
                // has arrived, too.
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
                // The cursor's position is skipped, as fcitx5 always says that the cursor is at the beginning.
                _ = reader.ReadUInt32();
                return new(Telling.Composes, reader.ReadBool() ? text : "");
            case "HidePreeditText": return new(Telling.Composes);
            default: return null;
        }
    }

    /// <summary>Reads a text from a message of ibus, where it stands behind the name of its type and its attachments.</summary>
    static string ReadText(ref Reader reader) => reader.ReadVariantValue().GetItem(2).GetString();

    /// <summary>Which of Shift, Control and the like were held before this key; SDL tells which are held after it.</summary>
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

    /// <summary>The symbol of the key in the keyboard layout that is chosen at the moment.</summary>
    unsafe uint SymbolOf(in SDL_KeyboardEvent key, uint state)
    {
        const uint Keyboard = 0x100;
        const int FirstLayoutBit = 13;
        XkbState layout;
        _ = XkbGetState(display, Keyboard, &layout);
        _ = XkbLookupKeySym(display, (byte)key.raw, state | (uint)layout.Group << FirstLayoutBit, out _, out nint symbol);
        return (uint)symbol;
    }

    /// <param name="Answer">The message that the game gets when the input method has answered the call.</param>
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
