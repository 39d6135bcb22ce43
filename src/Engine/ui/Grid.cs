namespace Engine;

public sealed class Grid : Component
{
    public Vector2 Cell { get => throw null!; set { } }
    public int PerLine { get => throw null!; set { } }
    public void Arrange() => throw null!;
}
