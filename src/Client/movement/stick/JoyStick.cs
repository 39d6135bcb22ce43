namespace Qinglan;

/// <summary>The stick on the screen by which the player walks: who holds it raises these events, the last one in every
/// frame. It points right and up, at most one unit far.</summary>
static class JoyStick
{
    public static event Action? Started, Ended;
    public static event Action<Vector2>? Moved;

    public static void Start() => Started?.Invoke();
    public static void Move(Vector2 stick) => Moved?.Invoke(stick);
    public static void End() => Ended?.Invoke();
}
