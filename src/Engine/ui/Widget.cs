namespace Engine;

public abstract class Widget : Component
{
    public Vector2 Size { get => throw null!; set { } }
    public Vector2 Pivot { get => throw null!; set { } }
    public int Depth { get => throw null!; set { } }
    public Color Color { get => throw null!; set { } }
    public float Alpha { get => throw null!; set { } }
    public bool Grey { get => throw null!; set { } }
}
