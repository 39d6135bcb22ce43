namespace Engine;

/// <summary>Holds widgets together: they fade, are clipped and lie above or below others as one.</summary>
public class Panel : Component
{
    Box? box;
    float alpha = 1;

    /// <summary>Higher panels are drawn over lower ones within the panel around them; inside a window, 0 stands for
    /// no layer of its own.</summary>
    public int Depth { get; set; }
    public float Alpha { get => alpha; set => alpha = Math.Clamp(value, 0, 1); }

    public Vector2 Size
    {
        get
        {
            Flow.Settle();
            return Box.Size;
        }
        set => Box.Resize(value);
    }

    /// <summary>Distance of the clipped part from the node.</summary>
    public Vector2 Offset { get; set; }
    /// <summary>Hides what reaches beyond the panel.</summary>
    public bool Clips { get; set; }

    internal Box Box => box ??= Box.For(Node);
    /// <summary>Whether the panel is a window or another part of its own. Nothing of another window is then drawn between its widgets.</summary>
    internal bool Whole { get; set; }
    /// <summary>The panel lies above all windows, whichever window it belongs to.</summary>
    public bool OverWindows { get; set; }

    public override void OnEnable() => box ??= Box.For(Node);

    internal Frame ClipArea
    {
        get
        {
            var (origin, size) = (Box.Origin, Box.Size);
            return new(Offset.X - origin.X, -Offset.Y - origin.Y, Offset.X + size.X - origin.X, size.Y - Offset.Y - origin.Y);
        }
    }

    /// <summary>What is drawn of the content of a panel that clips.</summary>
    internal virtual Frame DrawnArea => ClipArea;

    internal override void CopyFrom(Component source, CloneMap map)
    {
        var from = (Panel)source;
        (Depth, alpha, Offset, Clips, Whole, OverWindows) = (from.Depth, from.alpha, from.Offset, from.Clips, from.Whole, from.OverWindows);
    }
}
