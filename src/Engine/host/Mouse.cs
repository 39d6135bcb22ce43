using Raylib_cs;

namespace Engine;

/// <summary>Turns the state of the mouse into events. Points count from the bottom left.</summary>
sealed class Mouse
{
    static readonly (MouseButton Button, Key Key)[] buttons =
        [(MouseButton.Left, Key.Pointer), (MouseButton.Middle, Key.MiddleButton), (MouseButton.Right, Key.RightButton)];

    readonly bool[] held = new bool[buttons.Length];
    /// <summary>Presses of each button that its state has not shown yet.</summary>
    readonly int[] unseen = new int[buttons.Length];
    Vector2 point;

    public void Read(int windowHeight)
    {
        var now = Raylib.GetMousePosition();
        now.Y = windowHeight - now.Y;
        if (now != point) Input.Push(new(InputKind.Move, point = now));
        for (int i = 0; i < buttons.Length; i++)
        {
            bool down = Raylib.IsMouseButtonDown(buttons[i].Button);
            if (down != held[i])
            {
                Push(i, down);
                if (down) unseen[i]--;
            }
            // Whatever was pressed before the last look and is not in the state by now was too short for it.
            for (; unseen[i] > 0; unseen[i]--)
            {
                Push(i, !held[i]);
                Push(i, !held[i]);
            }
            if (!down) unseen[i] = 0;
        }
        if (Raylib.IsCursorOnScreen()) ButtonPresses.Count(unseen);
        else Forget();
        if (Raylib.GetMouseWheelMoveV() is { Y: not 0 } wheel) Input.Push(new(InputKind.Wheel, wheel));
    }

    /// <summary>What was pressed until now is not meant for the game.</summary>
    public void Forget()
    {
        ButtonPresses.Count(unseen);
        Array.Clear(unseen);
    }

    void Push(int button, bool down)
    {
        held[button] = down;
        Input.Push(new(down ? InputKind.Down : InputKind.Up, point, buttons[button].Key));
    }
}
