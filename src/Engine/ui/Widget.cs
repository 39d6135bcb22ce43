namespace Engine;

/// <summary>Something that a node of the interface shows.</summary>
public abstract class Widget : Component
{
    Box? box;
    Color color = Color.White;

    /// <summary>The widget's size in units. Without a size of its own, a widget is as large as its content.</summary>
    public Vector2 Size
    {
        get
        {
            Flow.Settle();
            return Box.Size;
        }
        set => Box.Resize(value);
    }

    /// <summary>The point of the widget that lies at the node's position: (0.5, 0.5) is the middle, (0, 1) the top left corner.</summary>
    public Vector2 Pivot { get => Box.Pivot; set => Box.Pivot = value; }
    /// <summary>Widgets of a higher depth are drawn over those of a lower depth in the same panel.</summary>
    public int Depth { get; set; }

    public virtual Color Color { get => color; set => color = value; }

    /// <summary>The alpha of the widget's colour. It also fades the widgets below this one.</summary>
    public float Alpha { get => Color.A; set => Color = Color with { A = value }; }

    /// <summary>The widget is drawn without colour, because it cannot be used at the moment.</summary>
    public bool Grey { get; set; }

    /// <summary>Whether a pixel of the screen lies in the widget's rectangle.</summary>
    public bool Covers(Vector2 screen) => UiPainter.BrushOf(this) is { } brush
        && brush.TryToLocal(screen with { Y = App.ScreenSize.Y - screen.Y }, out var at)
        && at.X >= Area.Left && at.X <= Area.Right && at.Y >= Area.Top && at.Y <= Area.Bottom;

    internal Box Box => box ??= Box.For(Node);
    /// <summary>Space to the left, top, right and bottom edge of the box.</summary>
    internal Vector4 Margin { get; set; }
    /// <summary>The box is at least as large as this widget's content.</summary>
    internal bool Sizes { get; set; } = true;

    /// <summary>Covers the whole screen, wherever its node lies.</summary>
    internal virtual bool Everywhere => false;

    public override void OnEnable()
    {
        // A widget that was made by code gets its box here, as no component may be added later, while all widgets are being gone through.
        box ??= Box.For(Node);
        LooseWidgets.Admit(this);
    }

    /// <summary>The size in units that the content needs if it may be so wide.</summary>
    internal virtual Vector2 ContentSize(float width) => default;

    internal abstract void Paint(in Brush brush);

    /// <summary>The widget's rectangle in units from the node's position, y down.</summary>
    internal virtual Frame Area
    {
        get
        {
            var (origin, size) = (Box.Origin, Box.Size);
            return new(Margin.X - origin.X, Margin.Y - origin.Y, size.X - Margin.Z - origin.X, size.Y - Margin.W - origin.Y);
        }
    }

    internal override void CopyFrom(Component source, CloneMap map)
    {
        var from = (Widget)source;
        (Depth, color, Grey, Margin, Sizes) = (from.Depth, from.color, from.Grey, from.Margin, from.Sizes);
    }
}
