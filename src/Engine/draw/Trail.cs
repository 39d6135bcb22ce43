namespace Engine;

public sealed class Trail : Visual
{
    public Texture? Texture { get => throw null!; set { } }
    public Color Color { get => throw null!; set { } }
    public float Seconds { get => throw null!; set { } }
    public float Width { get => throw null!; set { } }
}
