namespace Engine;

public class Panel : Component
{
    public int Depth { get => throw null!; set { } }
    public float Alpha { get => throw null!; set { } }
    public Vector2 Size { get => throw null!; set { } }
    public Vector2 Offset { get => throw null!; set { } }
    public bool Clips { get => throw null!; set { } }
}
