namespace Engine;

public static class Input
{
    public static Vector2 Pointer { get => throw null!; }
    public static Vector2 Delta { get => throw null!; }
    public static Vector2 Move { get => throw null!; }
    public static float Wheel { get => throw null!; }
    public static int Touches { get => throw null!; }
    public static string Composing { get => throw null!; }
    public static Node? Hovered { get => throw null!; }
    public static Node? LastHit { get => throw null!; }
    public static Node? Selected { get => throw null!; set { } }
    public static bool Down(Key key) => throw null!;
    public static bool Held(Key key) => throw null!;
    public static bool Up(Key key) => throw null!;
    public static void Push(InputEvent e) { }

    internal static bool Tap(Node target) => throw null!;
    internal static void Deliver() { }
    internal static void Reset() { }
}

public readonly record struct InputEvent(InputKind Kind, Vector2 Point = default, Key Key = default, string Text = "", int Finger = 0);

public enum InputKind { Move, Down, Up, Wheel, Text, Compose }
