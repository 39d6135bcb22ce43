namespace Engine;

public sealed class ClipPlayer : Component
{
    public string? Playing { get => throw null!; }
    public bool WhenHidden { get => throw null!; set { } }
    public ClipState? this[string name] { get => throw null!; }
    public ClipState Add(string name, Clip clip) => throw null!;
    public void Remove(string name) => throw null!;
    public bool Play(string name, float fade = 0) => throw null!;
    public void Stop() => throw null!;

    internal static void AdvanceAll() { }
}

public sealed class ClipState
{
    public float Length { get => throw null!; }
    public float Time { get => throw null!; set { } }
    public float Speed { get => throw null!; set { } }
    public bool Loop { get => throw null!; set { } }
    public void At(float seconds, Action call) => throw null!;
}
