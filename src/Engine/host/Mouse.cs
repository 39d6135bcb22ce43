using Raylib_cs;

namespace Engine;

/// <summary>Turns the state of the mouse into events. Points count from the bottom left.</summary>
sealed class Mouse
{
    static readonly (MouseButton Button, Key Key)[] buttons =
        [(MouseButton.Left, Key.Pointer), (MouseButton.Middle, Key.MiddleButton), (MouseButton.Right, Key.RightButton)];

    readonly bool[] held = new bool[buttons.Length];
    /// <summary>When the presses began that hold the buttons now; 0 if nobody has told.</summary>
    readonly long[] since = new long[buttons.Length];
    /// <summary>Times of each button's presses that its state has not shown yet: those told before the last look, and later ones.</summary>
    Queue<long>[] unseen = NoPresses(), fresh = NoPresses();
    /// <summary>Presses that the state has shown before they were told.</summary>
    readonly int[] early = new int[buttons.Length];
    /// <summary>Where the pointer is, and where the input believes it to be.</summary>
    Vector2 point, told;

    public void Read(int windowHeight)
    {
        point = Raylib.GetMousePosition();
        point.Y = windowHeight - point.Y;
        ButtonPresses.Take(fresh);
        for (int i = 0; i < buttons.Length; i++)
        {
            for (; early[i] > 0 && fresh[i].TryDequeue(out _); early[i]--) { }
            bool down = Raylib.IsMouseButtonDown(buttons[i].Button);
            if (down && !held[i])
            {
                if (!unseen[i].TryDequeue(out long time) && !fresh[i].TryDequeue(out time)) early[i]++;
                Press(i, time, PlaceOf(time));
            }
            else if (!down && held[i]) Push(i, false, InWindow(ButtonPresses.ReleaseOf(i, since[i])) ?? point);
            // Whatever was pressed before the last look and is not in the state by now was too short for it.
            while (unseen[i].TryDequeue(out long time))
            {
                var at = PlaceOf(time);
                // Another window may have lain there.
                if (!Raylib.CheckCollisionPointRec(at, new(0, 0, Raylib.GetScreenWidth(), windowHeight))) continue;
                if (held[i]) Push(i, false, told);
                Press(i, time, at);
                if (!down) Push(i, false, told);
            }
            if (!down) early[i] = 0;
        }
        (unseen, fresh) = (fresh, unseen);
        if (!Raylib.IsCursorOnScreen()) Forget();
        if (point != told) Input.Push(new(InputKind.Move, told = point));
        if (Raylib.GetMouseWheelMoveV() is { Y: not 0 } wheel) Input.Push(new(InputKind.Wheel, wheel));

        Vector2? InWindow(Vector2? onScreen) => onScreen is { } at && at - Raylib.GetWindowPosition() is var inside
            ? new(inside.X, windowHeight - inside.Y) : null;

        Vector2 PlaceOf(long time) => InWindow(ButtonPresses.PlaceOf(time)) ?? point;
    }

    /// <summary>What was pressed until now is not meant for the game.</summary>
    public void Forget()
    {
        ButtonPresses.Take(unseen);
        foreach (var presses in unseen) presses.Clear();
    }

    void Press(int button, long time, Vector2 at)
    {
        since[button] = time;
        Push(button, true, at);
    }

    static Queue<long>[] NoPresses() => [.. buttons.Select(static _ => new Queue<long>())];

    void Push(int button, bool down, Vector2 at)
    {
        (held[button], told) = (down, at);
        Input.Push(new(down ? InputKind.Down : InputKind.Up, at, buttons[button].Key));
    }
}
