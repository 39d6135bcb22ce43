namespace Engine;

/// <summary>A line of text with a cursor and a marked part, edited as players know it from everywhere.</summary>
sealed class TextEdit
{
    int anchor;

    public string Text { get; private set; } = "";
    public int Cursor { get; private set; }
    /// <summary>The most characters that the text can have; 0 means any number.</summary>
    public int Limit { get; set; }
    public (int First, int End) Selection => (Math.Min(anchor, Cursor), Math.Max(anchor, Cursor));

    /// <summary>Sets a new text, with the cursor at its end.</summary>
    public void Replace(string text)
    {
        Text = Fitting(text, 0);
        anchor = Cursor = Text.Length;
    }

    /// <summary>Inserts a text in place of the marked part. False if nothing changes, because no character fits.</summary>
    public bool Insert(string text)
    {
        var (first, end) = Selection;
        text = Fitting(string.Concat(text.Where(c => !char.IsControl(c))), Text.Length - (end - first));
        if (text.Length == 0 && first == end) return false;
        Text = Text[..first] + text + Text[end..];
        anchor = Cursor = first + text.Length;
        return true;
    }

    public void MoveTo(int index, bool select)
    {
        Cursor = Math.Clamp(index, 0, Text.Length);
        if (!select) anchor = Cursor;
    }

    public void SelectAll() => (anchor, Cursor) = (0, Text.Length);

    /// <summary>Handles a key. True if the key edits or writes, or moves the cursor.</summary>
    public bool Press(Key key, bool shift, bool control, bool secret)
    {
        var (first, end) = Selection;
        bool marked = first != end;
        switch (key)
        {
            case Key.Left: MoveTo(marked && !shift ? first : Step(-1, control), shift); return true;
            case Key.Right: MoveTo(marked && !shift ? end : Step(1, control), shift); return true;
            case Key.Home or Key.Up: MoveTo(0, shift); return true;
            case Key.End or Key.Down: MoveTo(Text.Length, shift); return true;
            case Key.Backspace: Erase(marked ? first : Step(-1, control), end); return true;
            case Key.Delete: Erase(first, marked ? end : Step(1, control)); return true;
            case Key.A when control: SelectAll(); return true;
            case Key.V when control: Insert(Clipboard.Text); return true;
            case Key.C or Key.X when control:
                // Text that the screen hides, such as a password, must not get into the clipboard.
                if (marked && !secret) Clipboard.Text = Text[first..end];
                if (marked && !secret && key == Key.X) Erase(first, end);
                return true;
            // Keys that write belong to the text as well. Function keys and the like are left to the game.
            default: return !control && Writes(key);
        }
    }

    static bool Writes(Key key) =>
        key is (>= Key.A and <= Key.D9) or Key.Space or Key.Minus or Key.Equal or Key.Slash or Key.BackQuote;

    void Erase(int first, int end)
    {
        Text = Text.Remove(first, end - first);
        anchor = Cursor = first;
    }

    /// <summary>The next place for the cursor, which never stands inside of a character that takes two places.</summary>
    int Step(int way, bool word)
    {
        int at = Cursor;
        do
        {
            at += way;
            if (at > 0 && at < Text.Length && char.IsLowSurrogate(Text[at])) at += way;
        }
        while (word && at > 0 && at < Text.Length && !(char.IsWhiteSpace(Text[at - 1]) && !char.IsWhiteSpace(Text[at])));
        return Math.Clamp(at, 0, Text.Length);
    }

    string Fitting(string text, int used)
    {
        int room = Limit > 0 ? Math.Max(Limit - used, 0) : int.MaxValue;
        if (text.Length <= room) return text;
        if (room > 0 && char.IsHighSurrogate(text[room - 1])) room--;
        return text[..room];
    }
}
