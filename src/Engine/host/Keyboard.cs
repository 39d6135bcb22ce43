using System.Text;
using Raylib_cs;

namespace Engine;

/// <summary>Turns key presses and characters into events, in the order in which they were typed.
/// The window library tells what an input method has committed, but not what is being composed: a letter key without
/// a character is taken for the beginning of a composition. On X11 the method tells by itself what is for the game.</summary>
sealed class Keyboard
{
    static readonly Key[] keys = MapKeys();

    readonly List<KeyboardKey> pressed = [], held = [];
    /// <summary>The input method has told of them, but the window library perhaps not yet.</summary>
    readonly List<KeyboardKey> early = [];
    readonly StringBuilder typed = new(), composing = new();
    /// <summary>For each key that writes, whether its character is meant.</summary>
    readonly List<bool> written = [];

    public void Read()
    {
        var taker = Takers.On(Input.Selected);
        bool writes = taker is not null;
        InputMethod.Follow(taker is { Secret: false } && Raylib.IsWindowFocused());
        ReadMethod();
        bool had = InputMethod.HasKeys;
        ReadLibrary();
        if (!InputMethod.HasKeys && pressed.Count > 0)
        {
            InputMethod.AwaitLast();
            ReadMethod();
        }
        if (had && !InputMethod.HasKeys && !writes) ReadWalk();
        // Without a place to write in, keys belong to the game, whatever an input method makes of them.
        if (!writes) Compose("");
        // The order of a press and a release within one reading is not told. A letter that wrote nothing came while Control was held.
        bool wrote = typed.Length > 0;
        if (wrote) ReadReleases();
        if (!InputMethod.HasKeys) ReadRepeats();
        if (pressed.Count > 0 || wrote) ReadPresses(writes);
        if (!wrote) ReadReleases();
        ReadMethod();
    }

    /// <summary>Leaves out what the input method has got.</summary>
    void ReadLibrary()
    {
        pressed.Clear();
        typed.Clear();
        written.Clear();
        for (int key; (key = Raylib.GetKeyPressed()) != 0;)
        {
            if (InputMethod.Passes((KeyboardKey)key)) continue;
            if (!InputMethod.HasKeys) pressed.Add((KeyboardKey)key);
            if (Writes((KeyboardKey)key)) written.Add(!InputMethod.HasKeys);
        }
        if (written.Count == 0) written.Add(!InputMethod.HasKeys);
        for (int rune, i = 0; (rune = Raylib.GetCharPressed()) != 0; i++)
            if (written[Math.Min(i, written.Count - 1)] && Rune.IsValid(rune)) typed.Append(new Rune(rune).ToString());
    }

    /// <summary>Whoever closes a field and walks on at once holds a letter that the input method may have kept for itself.</summary>
    void ReadWalk()
    {
        for (var key = KeyboardKey.A; key <= KeyboardKey.Z; key++)
            if (Raylib.IsKeyDown(key) && !held.Contains(key) && !pressed.Contains(key)) pressed.Add(key);
    }

    /// <summary>What the input method has written or left to the game, in its order.</summary>
    void ReadMethod()
    {
        while (InputMethod.Take(out var press))
        {
            if (press.Key != KeyboardKey.Null)
            {
                Hold(KeyboardKey.LeftShift, KeyboardKey.RightShift, press.Shift);
                Hold(KeyboardKey.LeftControl, KeyboardKey.RightControl, press.Control);
                Press(press.Key);
                early.Add(press.Key);
            }
            if (press.Text.Length > 0 && !char.IsControl(press.Text[0])) Input.Push(new(InputKind.Text, Text: press.Text));
        }
    }

    /// <summary>A quick hand may have let go again, or have pressed anew, since the key was pressed.</summary>
    void Hold(KeyboardKey left, KeyboardKey right, bool down)
    {
        if (Holds(left, right) == down) return;
        if (down) Press(left);
        foreach (var key in down ? [] : (KeyboardKey[])[left, right])
            if (held.Remove(key)) Push(InputKind.Up, key);
    }

    /// <summary>Lets go of everything, for example when another window takes the keyboard.</summary>
    public void Release()
    {
        foreach (var key in held) Push(InputKind.Up, key);
        held.Clear();
        Compose("");
    }

    void ReadReleases()
    {
        for (int i = held.Count - 1; i >= 0; i--)
        {
            if (Raylib.IsKeyDown(held[i]) || pressed.Contains(held[i]) || early.Contains(held[i])) continue;
            Push(InputKind.Up, held[i]);
            held.RemoveAt(i);
        }
        early.Clear();
    }

    /// <summary>A held key repeats for those who edit text: as further presses without a release.</summary>
    void ReadRepeats()
    {
        foreach (var key in held)
            if (Raylib.IsKeyPressedRepeat(key)) Push(InputKind.Down, key);
    }

    void ReadPresses(bool writes)
    {
        bool letters = writes && typed.Length == 0;
        int writing = pressed.Count(Writes), taken = 0;
        if (writing == 0) Commit(typed.Length, ref taken);
        foreach (var key in pressed)
        {
            if (!Press(key)) continue;
            // One character for each key; what an input method commits comes with the last one.
            if (Writes(key)) Commit(--writing > 0 ? 1 : typed.Length, ref taken);
            if (letters && !Holds(KeyboardKey.LeftControl, KeyboardKey.RightControl) && !Holds(KeyboardKey.LeftAlt, KeyboardKey.RightAlt))
                FollowComposition(key);
        }
    }

    /// <summary>False if it was not meant for the game itself.</summary>
    bool Press(KeyboardKey key)
    {
        if (key == KeyboardKey.Enter && Holds(KeyboardKey.LeftAlt, KeyboardKey.RightAlt))
        {
            App.FullScreen = !App.FullScreen;
            return false;
        }
        if (!held.Contains(key)) held.Add(key);
        Push(InputKind.Down, key);
        return true;
    }

    void Commit(int count, ref int taken)
    {
        int end = Math.Min(taken + count, typed.Length);
        if (end < typed.Length && char.IsLowSurrogate(typed[end])) end++;
        if (end == taken) return;
        Compose("");
        Input.Push(new(InputKind.Text, Text: typed.ToString(taken, end - taken)));
        taken = end;
    }

    void FollowComposition(KeyboardKey key)
    {
        if (key is >= KeyboardKey.A and <= KeyboardKey.Z) Compose(composing.ToString() + (char)(key - KeyboardKey.A + 'a'));
        else if (key == KeyboardKey.Backspace && composing.Length > 0) Compose(composing.ToString(0, composing.Length - 1));
        else if (key is KeyboardKey.Escape or KeyboardKey.Enter) Compose("");
    }

    void Compose(string text)
    {
        if (composing.Equals(text)) return;
        composing.Clear().Append(text);
        Input.Push(new(InputKind.Compose, Text: text));
    }

    /// <summary>Looks at what was pressed up to now, as a quick hand may have let go again already.</summary>
    bool Holds(KeyboardKey left, KeyboardKey right) => held.Contains(left) || held.Contains(right);

    static bool Writes(KeyboardKey key) =>
        key is >= KeyboardKey.Space and <= KeyboardKey.Grave or >= KeyboardKey.Kp0 and <= KeyboardKey.KpAdd;

    static void Push(InputKind kind, KeyboardKey key)
    {
        if ((int)key < keys.Length && keys[(int)key] != Key.None) Input.Push(new(kind, Key: keys[(int)key]));
    }

    static Key[] MapKeys()
    {
        var map = new Key[(int)KeyboardKey.KeyboardMenu + 1];
        void Row(KeyboardKey first, Key from, Key to)
        {
            for (var key = from; key <= to; key++) map[(int)first + (key - from)] = key;
        }

        Row(KeyboardKey.A, Key.A, Key.Z);
        Row(KeyboardKey.Zero, Key.D0, Key.D9);
        Row(KeyboardKey.Kp0, Key.D0, Key.D9);
        Row(KeyboardKey.F1, Key.F1, Key.F12);
        foreach (var (theirs, ours) in ((KeyboardKey, Key)[])
                 [
                     (KeyboardKey.Up, Key.Up), (KeyboardKey.Down, Key.Down),
                     (KeyboardKey.Left, Key.Left), (KeyboardKey.Right, Key.Right),
                     (KeyboardKey.Home, Key.Home), (KeyboardKey.End, Key.End), (KeyboardKey.PageUp, Key.PageUp),
                     (KeyboardKey.PageDown, Key.PageDown), (KeyboardKey.Insert, Key.Insert), (KeyboardKey.Delete, Key.Delete),
                     (KeyboardKey.Escape, Key.Escape), (KeyboardKey.Enter, Key.Enter), (KeyboardKey.KpEnter, Key.Enter),
                     (KeyboardKey.Space, Key.Space), (KeyboardKey.Tab, Key.Tab), (KeyboardKey.Backspace, Key.Backspace),
                     (KeyboardKey.LeftShift, Key.Shift), (KeyboardKey.RightShift, Key.Shift),
                     (KeyboardKey.LeftControl, Key.Control), (KeyboardKey.RightControl, Key.Control),
                     (KeyboardKey.LeftAlt, Key.Alt), (KeyboardKey.RightAlt, Key.Alt),
                     (KeyboardKey.Minus, Key.Minus), (KeyboardKey.Equal, Key.Equal), (KeyboardKey.Slash, Key.Slash),
                     (KeyboardKey.Grave, Key.BackQuote),
                 ])
            map[(int)theirs] = ours;
        return map;
    }
}
