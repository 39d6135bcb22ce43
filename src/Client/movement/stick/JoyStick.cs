namespace Qinglan;

/// <summary>The events of the stick on the screen with which the player walks. The keys raise them, too. Moved comes in every frame in which the
/// stick points somewhere: x is to the right, y up, and the length is 1.</summary>
static class JoyStick
{
    public static event Action? Started, Ended;
    public static event Action<Vector2>? Moved;

    public static void Start() => Started?.Invoke();
    public static void Move(Vector2 stick) => Moved?.Invoke(stick);
    public static void End() => Ended?.Invoke();
}
