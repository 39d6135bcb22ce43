namespace Engine;

/// <param name="Point">Pixels from the bottom left; for the wheel, how far it turned to the right and up.</param>
/// <param name="Key">For presses of the pointer, None means its main button.</param>
/// <param name="Text">What was typed, or what an input method is composing.</param>
public readonly record struct InputEvent(InputKind Kind, Vector2 Point = default, Key Key = default, string Text = "", int Finger = 0);

/// <summary>What has happened. Leave means that another window has taken the focus.</summary>
public enum InputKind { Move, Down, Up, Wheel, Text, Compose, Leave }

/// <summary>What the player does with mouse, fingers and keys. The window and the tests report it by <see cref="Push"/>; the game hears of it at the
/// start of the next frame.</summary>
public static class Input
{
    static readonly KeyStates keys = new();
    static readonly Key[] moves = [Key.Right, Key.D, Key.Left, Key.A, Key.Up, Key.W, Key.Down, Key.S];
    static readonly List<Finger> fingers = [];
    static List<InputEvent> coming = [], current = [];
    static Node? selected;
    static bool entering;
    /// <summary>When the player last pressed Enter. Null once he has typed, clicked or pressed anything else.</summary>
    static double? lastEnter;

    public static Vector2 Pointer { get; private set; }
    /// <summary>The pointer's way since the last frame.</summary>
    public static Vector2 Delta { get; private set; }
    /// <summary>How far the wheel has turned up in this frame.</summary>
    public static float Wheel { get; private set; }
    /// <summary>How many fingers are on the screen; the mouse's main button counts as one.</summary>
    public static int Touches { get; private set; }
    /// <summary>Whether the player presses, types or turns the wheel in this frame, or holds a finger or a key of movement down.</summary>
    public static bool Used { get; private set; }
    /// <summary>Whether what happens at this moment may follow from a press of the player. What routines, timed calls and messages of the server do,
    /// happens by itself.</summary>
    internal static bool Acts => keys.Act;
    internal static void EndActs() => keys.Act = false;
    /// <summary>The text that an input method is composing. Until the text is committed, all keys belong to the input method.</summary>
    public static string Composing { get; private set; } = "";

    /// <summary>The place of the word that is being typed, in pixels from the top left of the window.</summary>
    internal static Frame Cursor { get; set; }

    /// <summary>The node under the pointer, if it can be touched.</summary>
    public static Node? Hovered { get; private set; }
    /// <summary>How often the player has pressed on the screen so far.</summary>
    public static int Presses { get; internal set; }
    /// <summary>Where the last press was made. In a long frame, the pointer may be elsewhere by now.</summary>
    public static Vector2 PressedAt { get; internal set; }
    /// <summary>The node that the last press hit, if any.</summary>
    public static Node? LastHit { get; internal set; }
    /// <summary>Whether the last press hit the interface. What it hit may have closed or moved away since.</summary>
    public static bool HitInterface { get; internal set; }
    /// <summary>Whether the last press cannot become a click any more, since it has moved a list, or since another window has taken the focus. What
    /// happens after a long press must not happen then, either.</summary>
    public static bool NoClick { get; internal set; }

    /// <summary>Whether the player has done nothing else between his last two presses of Enter.</summary>
    internal static bool EntersAgain { get; private set; }

    /// <summary>Whether this press of Enter may still be meant for the button that the last one has clicked, and not for what the key does without
    /// that button.</summary>
    public static bool MayMeanLastEnter => SecondClick.FollowsEnter;

    /// <summary>To be called when the game asks a server for something. The button that was pressed for it does not ask again before the
    /// answer.</summary>
    /// <param name="kind">The kind of the request, which <see cref="Answered"/> will name again.</param>
    public static void Asks(object kind) => OpenRequests.Add(kind);

    /// <summary>To be called when the link to the server ends: the open requests get no answer any more, and the next server may leave other requests
    /// unanswered.</summary>
    public static void EndRequests() => OpenRequests.Forget();

    /// <summary>To be called when the server has answered the oldest open request of this kind.</summary>
    public static void Answered(object kind) => OpenRequests.Remove(kind);

    /// <summary>To be called when the button that was pressed says something new without asking a server, such as the next page of a talk. A second
    /// click at once is then ignored, as it would answer what nobody has read.</summary>
    public static void ShowsNewPage() => SecondClick.NewPages++;

    /// <summary>To be called when a second click on the same button would undo the first, or do the same to the next row. Even a slow double click
    /// then counts as one click.</summary>
    public static void MeantOnce() => SecondClick.MeantOnce++;

    /// <summary>Returns the opposite state, for a click that turns something on or off, or opens or closes it. Even a slow double click then counts
    /// as one click.</summary>
    public static bool Switched(bool on)
    {
        MeantOnce();
        return !on;
    }

    /// <summary>Clicks this node, when the player has clicked another one that stands for it.</summary>
    public static void Click(Node node) => Finger.SendClick(node);

    /// <summary>The node that hears the keys: the one that was pressed last, unless the game selects another.</summary>
    public static Node? Selected
    {
        get => selected.Exists ? selected : null;
        set
        {
            var (before, now) = (Selected, value.Exists ? value : null);
            if (ReferenceEquals(before, now)) return;
            selected = now;
            if (before is not null) Guard.Call(before.EventsIfAny?.Select, before, false);
            if (now is not null) Guard.Call(now.EventsIfAny?.Select, now, true);
        }
    }

    /// <summary>The direction of the arrow keys or W, A, S and D that are held; never longer than one.</summary>
    public static Vector2 Move
    {
        get
        {
            var way = new Vector2(Side(Key.Right, Key.D) - Side(Key.Left, Key.A), Side(Key.Up, Key.W) - Side(Key.Down, Key.S));
            return way == default ? way : Vector2.Normalize(way);
        }
    }

    /// <summary>Whether an arrow key or W, A, S or D was pressed in this frame.</summary>
    public static bool MovePressed => Array.Exists(moves, Down);

    /// <summary>Whether the key was pressed in this frame. Keys that a text field has taken do not count.</summary>
    public static bool Down(Key key) => keys.Down(key);
    public static bool Held(Key key) => keys.Held(key);
    /// <summary>Whether the key was let go in this frame.</summary>
    public static bool Up(Key key) => keys.Up(key);

    /// <summary>Marks the press of this key as used, so that nothing else reacts to it in this frame.</summary>
    public static void Take(Key key) => keys.Take(key);

    /// <summary>Writes to the verbose log why a press does nothing. No key is named, as it may belong to a password.</summary>
    internal static void Ignores(string press, Node? node, string reason)
    {
        if (Log.Verbose) Log.Info($"{press}{(node is null ? "" : $" on {node.Place}")} does nothing: {reason}");
    }

    public static void Push(InputEvent e)
    {
        App.CheckThread();
        coming.Add(e);
    }

    /// <summary>Hands out the events that have arrived since the last frame. Those that handlers push meanwhile come in the next frame.</summary>
    internal static void Deliver()
    {
        keys.NextFrame();
        Wheel = 0;
        var before = Pointer;
        (coming, current) = (current, coming);
        // The key that begins a composition arrives before the composition itself, so look ahead for one.
        bool composes = current.Exists(static e => e is { Kind: InputKind.Compose, Text.Length: > 0 });
        Used = current.Exists(static e => e.Kind is not (InputKind.Move or InputKind.Up or InputKind.Leave));
        foreach (var e in current) Deliver(e, composes);
        current.Clear();
        Used |= Touches > 0 || Move != default;
        Delta = Pointer - before;
        Hover(Picking.At(Pointer));
    }

    static void Deliver(InputEvent e, bool composes)
    {
        switch (e.Kind)
        {
            case InputKind.Move:
                Point(e);
                break;
            case InputKind.Down or InputKind.Up when e.Key is Key.None or Key.Pointer:
                Touch(e);
                break;
            case InputKind.Down:
                if (!composes && Composing.Length == 0) Press(e.Key);
                else Ignores("A key", Selected, "the input method is composing");
                break;
            case InputKind.Up:
                keys.LetGo(e.Key);
                Typing.LetGo(e.Key);
                if (e.Key == Key.Enter) entering = false;
                break;
            case InputKind.Wheel:
                Turn(e.Point);
                break;
            case InputKind.Text when Takers.On(Selected) is { } taker:
                Typing.Goes();
                lastEnter = null;
                taker.Type(e.Text);
                break;
            case InputKind.Compose:
                if (e.Text.Length > 0) Typing.Goes();
                Composing = e.Text;
                break;
            case InputKind.Leave:
                EndPresses();
                break;
        }
    }

    static void Point(InputEvent e)
    {
        if (e.Finger == 0) Pointer = e.Point;
        FingerOf(e).Move(e.Point);
    }

    static void Touch(InputEvent e)
    {
        Point(e);
        var finger = FingerOf(e);
        if (e.Kind == InputKind.Down)
        {
            finger.LetGo(e.Point);
            var below = Picking.At(e.Point);
            if (SecondClick.MeetsSomethingNew(below, e.Point))
            {
                Ignores("A click", below, "the one just before it has opened or closed something there");
                return;
            }
            Typing.Ends();
            lastEnter = null;
            if (!ReferenceEquals(below, Selected)) KeepComposed();
            if (e.Finger == 0) keys.Press(Key.Pointer);
            finger.Press(e.Point);
        }
        else
        {
            if (e.Finger == 0) keys.LetGo(Key.Pointer);
            finger.LetGo(e.Point);
        }
        Touches = fingers.Count(static f => f.Down);
    }

    /// <summary>Ends all presses without a click. Once another window has the focus, the player may let go without this window hearing of it.</summary>
    static void EndPresses()
    {
        foreach (var finger in fingers) finger.BreakOff();
        Touches = 0;
        keys.LetGoAll();
    }

    /// <summary>Puts the text that is being composed into its field when the player clicks elsewhere. He may click in the middle of a word on the
    /// button that sends the text, and means what he sees there. Spaces are left out, as the input method puts them between syllables.</summary>
    static void KeepComposed()
    {
        string text = Composing.Replace(" ", "");
        Composing = "";
        if (text.Length > 0) Takers.On(Selected)?.Type(text);
    }

    static void Press(Key key)
    {
        bool repeats = key == Key.Enter && entering;
        if (key == Key.Enter && IsSecondEnter())
        {
            if (!repeats) Ignores("Enter", Selected, "it was pressed just before");
            return;
        }
        if (!keys.Held(key)) SecondClick.KeyPressed();
        if (key != Key.Enter && !keys.Held(key)) lastEnter = null;
        bool button = key is Key.RightButton or Key.MiddleButton;
        if (button) Typing.Ends();
        else if (Takers.On(Selected) is { } taker)
        {
            Typing.Goes(key);
            if (taker.Press(key)) return;
        }
        else if (Typing.Lost(key))
        {
            Ignores("A key", null, "it was meant for a field that has gone away");
            return;
        }
        keys.Press(key);
        if (!button && Selected is { } node) Guard.Call(node.EventsIfAny?.Key, node, key);
    }

    /// <summary>
    /// Whether this Enter only repeats the last one, because the key is held or was pressed again at once; it would answer what the first press has
    /// opened. If the player has pressed another key in between, he means both: he opens the chat, writes two letters and sends them.
    /// </summary>
    static bool IsSecondEnter()
    {
        bool second = entering || SecondClick.IsSoonAfter(lastEnter);
        entering = true;
        if (!second)
        {
            EntersAgain = lastEnter is not null;
            lastEnter = Time.RealNow;
        }
        return second;
    }

    /// <summary>Scrolls what lies below the pointer. Most wheels only turn up and down, so lists that lie across follow these, too.</summary>
    static void Turn(Vector2 wheel)
    {
        Wheel += wheel.Y;
        if (Picking.At(Pointer) is not { } node) return;
        bool across = MathF.Abs(wheel.X) > MathF.Abs(wheel.Y);
        var taker = Takers.Above(node, wheel) ?? (across ? null : Takers.Above(node, new(wheel.Y, 0)));
        taker?.Turn(across ? -wheel.X : wheel.Y);
    }

    static void Hover(Node? node)
    {
        var before = Hovered;
        if (ReferenceEquals(before, node)) return;
        Hovered = node;
        if (before.Exists) Guard.Call(before.EventsIfAny?.Hover, before, false);
        if (node.Exists) Guard.Call(node.EventsIfAny?.Hover, node, true);
    }

    static Finger FingerOf(InputEvent e)
    {
        foreach (var finger in fingers)
            if (finger.Number == e.Finger) return finger;
        fingers.Add(new Finger(e.Finger));
        return fingers[^1];
    }

    static int Side(Key arrow, Key letter) => Held(arrow) || Held(letter) ? 1 : 0;

    internal static void Reset()
    {
        keys.Clear();
        fingers.Clear();
        coming.Clear();
        current.Clear();
        selected = Hovered = LastHit = null;
        (entering, lastEnter) = (false, null);
        OpenRequests.Reset();
        SecondClick.Reset();
        Typing.Ends();
        (Pointer, PressedAt, Delta, HitInterface, NoClick) = (default, default, default, false, false);
        (Wheel, Touches, Presses, Used, Composing) = (0, 0, 0, false, "");
    }
}
