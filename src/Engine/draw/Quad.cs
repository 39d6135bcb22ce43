namespace Engine;

public sealed class Quad : Visual
{
    public Texture? Texture { get => throw null!; set { } }
    public Color Color { get => throw null!; set { } }
    public Vector2 Size { get => throw null!; set { } }
    public bool Additive { get => throw null!; set { } }
    public Facing Facing { get => throw null!; set { } }
}

public enum Facing { Node, Camera, Ground }
