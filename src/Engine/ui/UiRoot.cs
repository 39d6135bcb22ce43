namespace Engine;

public sealed class UiRoot : Component
{
    public Vector2 Design { get => throw null!; set { } }
    public Vector2 Size { get => throw null!; }
    public float PixelsPerUnit { get => throw null!; }
    public void Arrange() => throw null!;

    internal static void ArrangeAll() { }

    /// <summary>Draws the widgets on the layers of this camera straight into the window, back to front.</summary>
    internal static void Draw(View view) { }
}
