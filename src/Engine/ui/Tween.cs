namespace Engine;

public sealed class Tween : Component
{
    public static Tween Move(Node node, float seconds, Vector3 from, Vector3 to, Func<float, float>? ease = null, float delay = 0) => throw null!;
    public static Tween? On(Node node, TweenKind kind) => throw null!;
    public static void Spring(Node node, Vector3 to, float strength) => throw null!;
    public Vector4 From { get => throw null!; set { } }
    public Vector4 To { get => throw null!; set { } }
    public float Seconds { get => throw null!; set { } }
    public float Delay { get => throw null!; set { } }
    public Func<float, float> Ease { get => throw null!; set { } }
    public Action? Finished { get => throw null!; set { } }
    public void Play(bool forward = true) => throw null!;
    public void Restart() => throw null!;

    internal static void AdvanceAll() { }
}

public enum TweenKind { Move, Scale, Turn, Fade, Tint }
