using SDL;
using static SDL.SDL_Keymod;
using static SDL.SDL_Scancode;

namespace Engine;

/// <summary>Gives the game keys and texts in the order in which they were typed, without those that the input method takes for itself.</summary>
sealed class Keyboard(IInputMethod method)
{
    /// <summary>Seconds after which an input method that does not answer is no longer asked about keys.</summary>
    const double LongestAnswer = 1;

    static readonly Key[] keys = MapKeys();

    /// <summary>The keys and texts that the game has not got yet.</summary>
    readonly List<Stroke> strokes = [];
    /// <summary>The keys that the game has got as pressed in this frame.</summary>
    readonly List<SDL_Scancode> pressed = [];
    /// <summary>Text fields that have lost the keys, but to which the input method may still write, oldest first. Null stands for a text that will be
    /// thrown away.</summary>
    readonly Queue<Node?> left = new();
    /// <summary>The text field that the input method knows of, and the node that had the keys when this frame began.</summary>
    Node? field, last;
    int count;
    /// <summary>The word that the input method is composing, and the one that the game was told last.</summary>
    string composed = "", shown = "";
    /// <summary>When the input method last sent a message.</summary>
    double heard;
    /// <summary>Whether the input method does not answer.</summary>
    bool hangs;
    /// <summary>Whether the game must play a frame before it gets the next key, because the last key may select another text field.</summary>
    bool waits;

    /// <summary>To be called before the events of a frame. True if the input method must drop the word that it is composing, because the game has put
    /// it into the text field already.</summary>
    /// <param name="focused">Whether the window has the focus.</param>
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
            // The game gets these keys as they are, so whatever the input method still makes of them will be thrown away.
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
            // A held Enter, Tab or Escape repeats, which must not pile up while the game takes long for a frame.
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

    /// <summary>Adds a text to the key that has written it, which always comes just before. A text that several keys have made together belongs to
    /// none of them.</summary>
    public void Write(string text)
    {
        if (strokes is [.., { Down: true, Text: "", State: State.New } key]) key.Text = text;
        else strokes.Add(new() { Text = text });
    }

    /// <summary>To be called after the events of a frame.</summary>
    public void End()
    {
        if (!waits) Ask();
        MoveOn();
        // The game ignores the keys of a frame in which a composition begins, so the composition waits for a frame without keys.
        if (composed.Length == 0 || pressed.Count == 0) Show(composed);
    }

    /// <summary>Asks the input method about the waiting keys, but about none behind a key that may select another text field: that field may be for a
    /// password, or the input method may not know of it yet.</summary>
    void Ask()
    {
        foreach (var stroke in strokes)
        {
            if (stroke.State == State.New)
            {
                bool asked = stroke.IsKey && field is not null && !hangs && method.Ask(stroke.Number = ++count, stroke.Key);
                // A key that is let go does not wait for the input method's answer.
                (stroke.State, stroke.Since) = (asked && stroke.Down ? State.Asked : State.Left, Time.RealNow);
            }
            if (stroke.State != State.Taken && stroke.Down && MovesKeys(stroke.Key.scancode)) break;
        }
    }

    /// <summary>Gives the game the keys in their order, up to the first one for which the input method has not answered yet.</summary>
    void MoveOn()
    {
        while (!waits && strokes is [{ State: State.Left or State.Taken } stroke, ..])
        {
            // A key that was pressed in this frame is let go in the next one at the earliest, as the game looks only once a frame whether it is held.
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
                bool shift = IsSticky(Key.Shift, held & SDL_KMOD_SHIFT), control = IsSticky(Key.Control, held & SDL_KMOD_CTRL);
                if (shift) Input.Push(new(InputKind.Down, Key: Key.Shift));
                if (control) Input.Push(new(InputKind.Down, Key: Key.Control));
                if (ShortcutOf(stroke.Key) is not Key.None and var shortcut)
                {
                    Input.Push(new(InputKind.Down, Key: shortcut));
                    Input.Push(new(InputKind.Up, Key: shortcut));
                }
                else Push(InputKind.Down, key);
                if (shift) Input.Push(new(InputKind.Up, Key: Key.Shift));
                if (control) Input.Push(new(InputKind.Up, Key: Key.Control));
                waits = MovesKeys(key);
            }
            if (stroke.Text.Length > 0) Input.Push(new(InputKind.Text, Text: stroke.Text));
        }
    }

    /// <summary>Whether Shift or Ctrl counts for the last key although the player does not hold it. With sticky keys, he lets go of it before he presses
    /// the other key. Only text fields ask for Shift and Ctrl.</summary>
    bool IsSticky(Key key, SDL_Keymod counts) =>
        counts != 0 && !Input.Held(key) && !pressed.Exists(IsHeldWithOthers) && Takers.On(Input.Selected) is not null;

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

    /// <summary>Gives the game all keys for which the input method has not answered yet.</summary>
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
        // The player has gone on to another text field in the middle of a word, which still belongs into the old one.
        else Takers.On(at)?.Type(text);
    }

    void Show(string text)
    {
        if (shown == text) return;
        Input.Push(new(InputKind.Compose, Text: shown = text));
    }

    /// <summary>The letter of a shortcut in a text field, such as Ctrl+C. It depends on the keyboard's layout, while the keys for walking depend only
    /// on their places.</summary>
    static Key ShortcutOf(in SDL_KeyboardEvent key) =>
        (key.mod & SDL_KMOD_CTRL) != 0 && key.key is >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z && Takers.On(Input.Selected) is not null
            ? Key.A + (int)(key.key - SDL_Keycode.SDLK_A) : Key.None;

    static bool MovesKeys(SDL_Scancode key) => key is SDL_SCANCODE_RETURN or SDL_SCANCODE_KP_ENTER or SDL_SCANCODE_TAB or SDL_SCANCODE_ESCAPE;

    static bool IsHeldWithOthers(SDL_Scancode key) => key is >= SDL_SCANCODE_LCTRL and <= SDL_SCANCODE_RGUI;

    static void Push(InputKind kind, SDL_Scancode key)
    {
        if ((int)key < keys.Length && keys[(int)key] != Key.None) Input.Push(new(kind, Key: keys[(int)key]));
    }

    /// <summary>Assigns the keys by their places on the keyboard, so that those for walking lie side by side in every layout.</summary>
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
