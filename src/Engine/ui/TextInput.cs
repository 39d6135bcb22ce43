namespace Engine;

/// <summary>One line that the player can write in. Text comes through the system's input method: while that is
/// composing, the keys belong to it. Fields beside a button for Enter are a form: the first gets the focus when it appears, Tab
/// leads to the next, and Enter presses the button.</summary>
public sealed class TextInput : Component, ITakesKeys
{
    const char Dot = '●';
    const float CursorWidth = 1.5f, LineHeight = 1.5f, HintAlpha = 0.42f;
    const double DoubleClickSeconds = 0.3;

    readonly TextEdit edit = new();
    string composing = "", hint = "";
    Label? label;
    bool secret, focused, appeared;
    double lastPress = -1;

    public string Text
    {
        get => edit.Text;
        set
        {
            if (Gone || edit.Text == (value ?? "")) return;
            edit.Replace(value ?? "");
            Tell();
        }
    }

    /// <summary>Most characters; 0: any number.</summary>
    public int Limit { get => edit.Limit; set => edit.Limit = value; }

    /// <summary>Whether this field gets what is typed.</summary>
    public bool Focused
    {
        get => ReferenceEquals(Input.Selected, Node);
        set
        {
            if (value) Input.Selected = Node;
            else if (Focused) Input.Selected = null;
        }
    }

    /// <summary>Shows dots instead of what was typed.</summary>
    public bool Secret
    {
        get => secret;
        set
        {
            secret = value;
            Show();
        }
    }

    public Action<string>? Changed { get; set; }
    /// <summary>Called when the player presses Enter.</summary>
    public Action<string>? Submitted { get; set; }

    /// <summary>A text that is shown while nothing is written.</summary>
    public string Hint
    {
        get => hint;
        set
        {
            hint = value;
            Show();
        }
    }

    internal string? Call { get; set; }

    public override void OnPress(bool down)
    {
        if (!down) return;
        bool again = Time.RealNow - lastPress < DoubleClickSeconds;
        lastPress = Time.RealNow;
        if (again) edit.SelectAll();
        else edit.MoveTo(CharacterAt(Input.Pointer), select: Input.Held(Key.Shift));
    }

    public override void OnDrag(Vector2 delta) => edit.MoveTo(CharacterAt(Input.Pointer), select: true);

    public override void OnEnable() => appeared = true;

    public override void LateUpdate()
    {
        if (appeared)
        {
            appeared = false;
            if (Fields is [var first, ..] fields && first == this && !Array.Exists(fields, static f => f.Focused)) Focused = true;
            Show();
        }
        if (focused == Focused && composing == (focused ? Input.Composing : "")) return;
        focused = Focused;
        composing = focused ? Input.Composing : "";
        Show();
    }

    void ITakesKeys.Type(string text)
    {
        if (edit.Insert(text)) Tell();
        else Show();
    }

    bool ITakesKeys.Press(Key key)
    {
        if (key == Key.Enter)
        {
            if (Submitted is null && ButtonKeys.FormOf(Node) is { } form) ButtonKeys.Press(form, Key.Enter);
            else Guard.Call(Submitted, edit.Text);
            return true;
        }
        if (key == Key.Escape)
        {
            Focused = false;
            // A field of a form gets the focus by itself, so the player means the window when he presses Escape.
            return ButtonKeys.FormOf(Node) is null;
        }
        if (key == Key.Tab)
        {
            PassFocus(Input.Held(Key.Shift) ? -1 : 1);
            return true;
        }
        string before = edit.Text;
        bool taken = edit.Press(key, shift: Input.Held(Key.Shift), control: Input.Held(Key.Control), secret);
        if (before != edit.Text) Tell();
        else if (taken) Show();
        return taken;
    }

    internal override void CopyFrom(Component source, CloneMap map)
    {
        var from = (TextInput)source;
        (Limit, secret, hint, Call) = (from.Limit, from.secret, from.hint, from.Call);
        edit.Replace(from.edit.Text);
    }

    /// <summary>The marked part, the line below what is being composed, and the cursor, in units from the node; null while others have the
    /// focus.</summary>
    internal (Frame Marked, Frame Composed, Frame Cursor)? Marks
    {
        get
        {
            if (!focused || Label is not { } shown) return null;
            var (first, last) = edit.Selection;
            // What is composed stands at the cursor, and so before or behind the marked part, which it will replace.
            int moved = first == edit.Cursor ? composing.Length : 0;
            var area = shown.Area;
            float left = shown.Start(area).X - (shown.Scrolled?.X ?? 0);
            float from = Seen(first + moved), to = Seen(last + moved), begin = Seen(edit.Cursor), at = Seen(edit.Cursor + composing.Length);
            float middle = (area.Top + area.Bottom) / 2, half = shown.FontSize * 0.62f;
            return (new(from, middle - half, to, middle + half), new(begin, middle + half - LineHeight, at, middle + half),
                new(at, middle - half, at + CursorWidth, middle + half));

            // Marks on text that has scrolled out of the field end at the field's edge.
            float Seen(int index) => MathF.Min(MathF.Max(left + CursorX(shown, index), area.Left), area.Right);
        }
    }

    Label? Label => label ??= Node.GetOrNull<Label>("Label") ?? Node.GetOrNull<Label>();

    /// <summary>All fields of the form to which this one belongs, in their order.</summary>
    TextInput[] Fields => ButtonKeys.FormOf(Node) is { } form ? [.. form.All<TextInput>()] : [];

    void PassFocus(int step)
    {
        if (Fields is not { Length: > 1 } fields) return;
        var next = fields[(Array.IndexOf(fields, this) + step + fields.Length) % fields.Length];
        next.Focused = true;
        next.edit.SelectAll();
    }

    static float CursorX(Label shown, int index) => shown.Placed.Cursor(index).X / shown.TextScale;

    void Tell()
    {
        Show();
        Guard.Call(Changed, edit.Text);
        LayoutCall.Send(Node, Call, edit.Text);
    }

    void Show()
    {
        if (Label is not { } shown) return;
        string written = edit.Text.Insert(edit.Cursor, composing);
        if (secret) written = new(Dot, written.Length);
        bool empty = written.Length == 0;
        shown.Raw = true;
        shown.Text = empty ? hint : written;
        shown.Alpha = empty ? HintAlpha : 1;
        // A text that scrolls keeps the size of its letters, however long it is.
        float out0 = (shown.Scrolled ??= default).X;
        shown.SetFor(shown.Area.Width);
        // The cursor stays in sight. While others have the focus, the text shows its beginning.
        float width = shown.Area.Width - 2, cursor = focused ? CursorX(shown, edit.Cursor + composing.Length) : 0;
        float printed = shown.Placed.Width / shown.TextScale;
        out0 = Math.Clamp(out0, cursor - width, cursor);
        shown.Scrolled = new(empty ? 0 : Math.Clamp(out0, 0, MathF.Max(0, printed - width)), 0);
    }

    int CharacterAt(Vector2 screen)
    {
        if (edit.Text.Length == 0 || Label is not { } shown || shown.ToText(screen) is not { } point) return 0;
        return shown.Placed.IndexAt(point.X, shown.Placed.LineHeight / 2f, edit.Text.Length);
    }
}
