namespace Engine;

public sealed class Particles : Visual
{
    public bool Emitting { get => throw null!; set { } }
    public bool RealTime { get => throw null!; set { } }
    public float Size { get => throw null!; set { } }
    public Node? Space { get => throw null!; set { } }
    public void Play() => throw null!;
    public void Stop() => throw null!;
    public void Simulate(float seconds) => throw null!;
}
