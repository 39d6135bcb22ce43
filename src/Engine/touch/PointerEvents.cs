namespace Engine;

/// <summary>Handlers for what happens to one node. The first argument is always that node.</summary>
public sealed class PointerEvents
{
    public Action<Node>? Click { get; set; }
    public Action<Node>? DoubleClick { get; set; }
    public Action<Node, bool>? Press { get; set; }
    public Action<Node, bool>? Hover { get; set; }
    public Action<Node, bool>? Select { get; set; }
    /// <summary>Called while the node is dragged, with the pointer's way in pixels since the last call.</summary>
    public Action<Node, Vector2>? Drag { get; set; }
    /// <summary>Called when another node is dropped on this one; the second argument is the other node.</summary>
    public Action<Node, Node>? Drop { get; set; }
    /// <summary>Called when a key is pressed, or repeats because it is held, while the node is selected.</summary>
    public Action<Node, Key>? Key { get; set; }
}
