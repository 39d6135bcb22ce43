namespace Engine;

/// <summary>Puts its active children side by side. The first one lies at the node's own position.</summary>
public sealed class Grid : Component
{
    Vector2? cell;

    /// <summary>Distance from one cell to the next. With 0, each line is spaced as its own cells need.</summary>
    public Vector2 Cell { get => cell ?? default; set => cell = value; }
    /// <summary>How many cells a line has; 0 means as many as fit.</summary>
    public int PerLine { get; set; }

    /// <summary>Puts the active children in their places at once.</summary>
    public void Arrange()
    {
        if (!Gone) Flow.ArrangeCells(Box.For(Node), this);
    }

    internal override void CopyFrom(Component source, CloneMap map)
    {
        var from = (Grid)source;
        (cell, PerLine) = (from.cell, from.PerLine);
    }
}
