namespace Engine;

public sealed class PointerEvents
{
    public Action<Node>? Click { get => throw null!; set { } }
    public Action<Node>? DoubleClick { get => throw null!; set { } }
    public Action<Node, bool>? Press { get => throw null!; set { } }
    public Action<Node, bool>? Hover { get => throw null!; set { } }
    public Action<Node, bool>? Select { get => throw null!; set { } }
    public Action<Node, Vector2>? Drag { get => throw null!; set { } }
    public Action<Node, Node>? Drop { get => throw null!; set { } }
    public Action<Node, float>? Scroll { get => throw null!; set { } }
    public Action<Node, Key>? Key { get => throw null!; set { } }
}
