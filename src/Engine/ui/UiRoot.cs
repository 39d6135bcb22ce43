namespace Engine;

public sealed class UiRoot : Component
{
    public Vector2 Design { get => throw null!; set { } }
    public Vector2 Size { get => throw null!; }
    public float PixelsPerUnit { get => throw null!; }
    public void Arrange() => throw null!;

    internal static void ArrangeAll() { }
}
