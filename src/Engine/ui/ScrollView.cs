namespace Engine;

public sealed class ScrollView : Panel
{
    public bool Horizontal { get => throw null!; set { } }
    public Vector2 Position { get => throw null!; set { } }
    public Action? DragStarted { get => throw null!; set { } }
    public Action? DragEnded { get => throw null!; set { } }
    public void Reset() => throw null!;
    public void ScrollTo(Vector2 position, float strength = 8) => throw null!;
}
