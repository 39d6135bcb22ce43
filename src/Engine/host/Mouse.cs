using Raylib_cs;

namespace Engine;

/// <summary>Turns the state of the mouse into events. Points count from the bottom left.</summary>
sealed class Mouse
{
    static readonly (MouseButton Button, Key Key)[] buttons =
        [(MouseButton.Left, Key.Pointer), (MouseButton.Right, Key.RightButton), (MouseButton.Middle, Key.MiddleButton)];

    readonly bool[] held = new bool[buttons.Length];
    Vector2 point;

    public void Read(int windowHeight)
    {
        var now = Raylib.GetMousePosition();
        now.Y = windowHeight - now.Y;
        if (now != point) Input.Push(new(InputKind.Move, point = now));
        for (int i = 0; i < buttons.Length; i++)
        {
            bool down = Raylib.IsMouseButtonDown(buttons[i].Button);
            if (down == held[i]) continue;
            held[i] = down;
            Input.Push(new(down ? InputKind.Down : InputKind.Up, point, buttons[i].Key));
        }
        if (Raylib.GetMouseWheelMoveV() is { Y: not 0 } wheel) Input.Push(new(InputKind.Wheel, wheel));
    }
}
