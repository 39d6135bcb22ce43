using SDL;
using static SDL.SDL_Scancode;

namespace Engine;

/// <summary>Turns SDL's keys and texts into events for the game, in the order in which they were typed.</summary>
sealed class Keyboard
{
    static readonly Key[] keys = MapKeys();

    readonly List<SDL_Scancode> held = [];

    /// <summary>Before the events of a frame.</summary>
    public void Begin()
    {
    }

    public void Take(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                if (e.key.scancode == SDL_SCANCODE_RETURN && (e.key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0)
                {
                    if (!e.key.repeat) App.FullScreen = !App.FullScreen;
                    break;
                }
                if (!held.Contains(e.key.scancode)) held.Add(e.key.scancode);
                Push(InputKind.Down, e.key.scancode);
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP:
                if (held.Remove(e.key.scancode)) Push(InputKind.Up, e.key.scancode);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Input.Push(new(InputKind.Text, Text: e.text.GetText() ?? ""));
                break;
        }
    }

    /// <summary>Behind the events of a frame.</summary>
    public void End()
    {
    }

    /// <summary>Lets go of everything, for example when another window takes the keyboard.</summary>
    public void Release()
    {
        foreach (var key in held) Push(InputKind.Up, key);
        held.Clear();
    }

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
}
