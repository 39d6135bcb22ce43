using SDL;
using static SDL.SDL_Keymod;
using static SDL.SDL_Scancode;

namespace Engine;

/// <summary>Gives the game keys and texts in the order in which they were typed, without those that the input method takes for itself.</summary>
sealed class Keyboard(IInputMethod method)
{
    /// <summary>Seconds after which a method that does not answer loses the keys.</summary>
    const double LongestAnswer = 1;

    static readonly Key[] keys = MapKeys();

    /// <summary>What the game has not heard yet.</summary>
    readonly List<Stroke> strokes = [];
    /// <summary>Pressed in this frame, as far as the game knows.</summary>
    readonly List<SDL_Scancode> pressed = [];
    /// <summary>Fields of which the method may still write, though they have lost the keys; null for what nobody wants.</summary>
    readonly Queue<Node?> left = new();
    /// <summary>The one that the method knows of, and what had the keys at the beginning of the last frame.</summary>
    Node? field, last;
    int count;
    /// <summary>What the method composes, and what the game knows of it.</summary>
    string composed = "", shown = "";
    /// <summary>When the method has last told something.</summary>
    double heard;
    /// <summary>The method does not answer.</summary>
    bool hangs;
    /// <summary>The game must first play a frame.</summary>
    bool waits;

    /// <summary>Before the events of a frame. True if the method is to forget what it composes, as the game has kept it as it stood.</summary>
    /// <param name="focused">The window has the keys.</param>
    public bool Begin(bool focused)
    {
        bool kept = shown.Length > 0 && Input.Composing.Length == 0;
        waits = false;
        pressed.Clear();
        if (kept) Drop();
        while (method.Hear(out var told))
        {
            heard = Time.RealNow;
            Hear(told);
            MoveOn();
        }
        if (strokes is [{ State: State.Asked, Since: var since }, ..] && Time.RealNow - Math.Max(since, heard) > LongestAnswer)
        {
            hangs = true;
            // What it still makes of these keys, the game gets now.
            left.Enqueue(null);
            TakeBack();
        }
        FollowField(focused ? Input.Selected : null);
        return kept;
    }

    public void Take(in SDL_Event e)
    {
        switch (e.Type)
        {
            // However long the game takes for a frame, one that is held must not pile up.
            case SDL_EventType.SDL_EVENT_KEY_DOWN when e.key.repeat && MovesKeys(e.key.scancode) && strokes.Count > 0:
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                strokes.Add(new() { Key = e.key });
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Write(e.text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                composed = e.edit.GetText() ?? "";
                break;
        }
    }

    /// <summary>A text comes right after its key. What several keys make together has none.</summary>
    public void Write(string text)
    {
        if (strokes is [.., { Down: true, Text: "", State: State.New } key]) key.Text = text;
        else strokes.Add(new() { Text = text });
    }

    /// <summary>Behind the events of a frame.</summary>
    public void End()
    {
        if (!waits) Ask();
        MoveOn();
        // The game passes over the keys of a frame in which a composition begins.
        if (composed.Length == 0 || pressed.Count == 0) Show(composed);
    }

    /// <summary>The method is asked about each key at once, but not about what follows one that may give the keys to another field: that
    /// may be a password, or a field of which it does not know yet.</summary>
    void Ask()
    {
        foreach (var stroke in strokes)
        {
            if (stroke.State == State.New)
            {
                bool asked = stroke.IsKey && field is not null && !hangs && method.Ask(stroke.Number = ++count, stroke.Key);
                // Nobody waits for what it says of a release.
                (stroke.State, stroke.Since) = (asked && stroke.Down ? State.Asked : State.Left, Time.RealNow);
            }
            if (stroke.State != State.Taken && stroke.Down && MovesKeys(stroke.Key.scancode)) break;
        }
    }

    /// <summary>Gives the game what is decided, up to the first that is not.</summary>
    void MoveOn()
    {
        while (!waits && strokes is [{ State: State.Left or State.Taken } stroke, ..])
        {
            // The game looks once a frame whether a key is held.
            if (stroke.Up && pressed.Contains(stroke.Key.scancode) && Takers.On(Input.Selected) is null) return;
            strokes.RemoveAt(0);
            if (stroke.State == State.Left) Give(stroke);
        }
    }

    void Give(Stroke stroke)
    {
        var (key, held) = (stroke.Key.scancode, stroke.Key.mod);
        if (stroke.Up) Push(InputKind.Up, key);
        else if (stroke.IsKey && key == SDL_SCANCODE_RETURN && (held & SDL_KMOD_ALT) != 0)
        {
            if (!stroke.Key.repeat) App.FullScreen = !App.FullScreen;
        }
        else
        {
            if (!IsHeldWithOthers(key)) Show("");
            if (stroke.IsKey)
            {
                pressed.Add(key);
                if (ShortcutOf(stroke.Key) is not Key.None and var shortcut)
                {
                    Input.Push(new(InputKind.Down, Key: shortcut));
                    Input.Push(new(InputKind.Up, Key: shortcut));
                }
                else Push(InputKind.Down, key);
                waits = MovesKeys(key);
            }
            if (stroke.Text.Length > 0) Input.Push(new(InputKind.Text, Text: stroke.Text));
        }
    }

    void Hear(in Told told)
    {
        switch (told.Kind)
        {
            case Telling.Writes:
                WriteAt(left.Count > 0 ? left.Peek() : field, told.Text);
                break;
            case Telling.Composes:
                if (left.Count == 0) composed = told.Text;
                break;
            case Telling.Answers:
                int number = told.Number;
                if (strokes.Find(s => s.Number == number) is { State: State.Asked } stroke) stroke.State = told.Taken ? State.Taken : State.Left;
                if (hangs) method.Forget();
                hangs = false;
                break;
            case Telling.HasLeft:
                left.TryDequeue(out _);
                break;
            case Telling.Ends:
                TakeBack();
                left.Clear();
                (field, hangs) = (null, false);
                break;
        }
    }

    /// <summary>Keys that the method was asked about count as not taken.</summary>
    void TakeBack()
    {
        composed = "";
        foreach (var stroke in strokes)
            if (stroke.State == State.Asked) stroke.State = State.Left;
    }

    void Drop()
    {
        composed = shown = "";
        if (field is null) return;
        left.Enqueue(null);
        method.Forget();
    }

    void FollowField(Node? selected)
    {
        if (!ReferenceEquals(selected, last)) composed = "";
        last = selected;
        var now = method.Serves && Takers.On(selected) is { Secret: false } ? selected : null;
        if (!ReferenceEquals(now, field))
        {
            if (field is not null)
            {
                left.Enqueue(field);
                method.Leave();
            }
            field = now;
            if (field is not null) method.Enter();
        }
        if (field is not null) method.Place(Input.Cursor);
    }

    void WriteAt(Node? at, string text)
    {
        if (at is not null && ReferenceEquals(at, Input.Selected))
        {
            Show("");
            Input.Push(new(InputKind.Text, Text: text));
        }
        // He has gone on to another field in the middle of a word.
        else Takers.On(at)?.Type(text);
    }

    void Show(string text)
    {
        if (shown == text) return;
        Input.Push(new(InputKind.Compose, Text: shown = text));
    }

    /// <summary>Whoever copies means the letter, and not its place on the keyboard as one who walks.</summary>
    static Key ShortcutOf(in SDL_KeyboardEvent key) =>
        (key.mod & SDL_KMOD_CTRL) != 0 && key.key is >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z && Takers.On(Input.Selected) is not null
            ? Key.A + (int)(key.key - SDL_Keycode.SDLK_A) : Key.None;

    static bool MovesKeys(SDL_Scancode key) => key is SDL_SCANCODE_RETURN or SDL_SCANCODE_KP_ENTER or SDL_SCANCODE_TAB or SDL_SCANCODE_ESCAPE;

    static bool IsHeldWithOthers(SDL_Scancode key) => key is >= SDL_SCANCODE_LCTRL and <= SDL_SCANCODE_RGUI;

    static void Push(InputKind kind, SDL_Scancode key)
    {
        if ((int)key < keys.Length && keys[(int)key] != Key.None) Input.Push(new(kind, Key: keys[(int)key]));
    }

    /// <summary>By their places on the keyboard, so that W, A, S and D walk on any.</summary>
    static Key[] MapKeys()
    {
        var map = new Key[(int)SDL_SCANCODE_RALT + 1];
        void Row(SDL_Scancode first, Key from, Key to)
        {
            for (var key = from; key <= to; key++) map[(int)first + (key - from)] = key;
        }

        Row(SDL_SCANCODE_A, Key.A, Key.Z);
        Row(SDL_SCANCODE_1, Key.D1, Key.D9);
        Row(SDL_SCANCODE_KP_1, Key.D1, Key.D9);
        Row(SDL_SCANCODE_F1, Key.F1, Key.F12);
        foreach (var (theirs, ours) in ((SDL_Scancode, Key)[])
                 [
                     (SDL_SCANCODE_0, Key.D0), (SDL_SCANCODE_KP_0, Key.D0),
                     (SDL_SCANCODE_UP, Key.Up), (SDL_SCANCODE_DOWN, Key.Down), (SDL_SCANCODE_LEFT, Key.Left), (SDL_SCANCODE_RIGHT, Key.Right),
                     (SDL_SCANCODE_HOME, Key.Home), (SDL_SCANCODE_END, Key.End), (SDL_SCANCODE_PAGEUP, Key.PageUp),
                     (SDL_SCANCODE_PAGEDOWN, Key.PageDown), (SDL_SCANCODE_INSERT, Key.Insert), (SDL_SCANCODE_DELETE, Key.Delete),
                     (SDL_SCANCODE_ESCAPE, Key.Escape), (SDL_SCANCODE_RETURN, Key.Enter), (SDL_SCANCODE_KP_ENTER, Key.Enter),
                     (SDL_SCANCODE_SPACE, Key.Space), (SDL_SCANCODE_TAB, Key.Tab), (SDL_SCANCODE_BACKSPACE, Key.Backspace),
                     (SDL_SCANCODE_LSHIFT, Key.Shift), (SDL_SCANCODE_RSHIFT, Key.Shift),
                     (SDL_SCANCODE_LCTRL, Key.Control), (SDL_SCANCODE_RCTRL, Key.Control),
                     (SDL_SCANCODE_LALT, Key.Alt), (SDL_SCANCODE_RALT, Key.Alt),
                     (SDL_SCANCODE_MINUS, Key.Minus), (SDL_SCANCODE_EQUALS, Key.Equal), (SDL_SCANCODE_SLASH, Key.Slash),
                     (SDL_SCANCODE_GRAVE, Key.BackQuote),
                 ])
            map[(int)theirs] = ours;
        return map;
    }

    enum State { New, Asked, Taken, Left }

    /// <summary>A key that was pressed or let go, with the text that it writes, or a text without a key.</summary>
    sealed class Stroke
    {
        public SDL_KeyboardEvent Key;
        public string Text = "";
        public int Number;
        public State State;
        public double Since;

        public bool IsKey => Key.type != 0;
        public bool Down => IsKey && Key.down;
        public bool Up => IsKey && !Key.down;
    }
}
