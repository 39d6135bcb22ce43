namespace Engine;

/// <summary>Puts its active children side by side. The first one lies at the node's own position.</summary>
public sealed class Grid : Component
{
    Vector2? cell;

    /// <summary>From one cell to the next; 0 stands for "as the cells need", each line for itself.</summary>
    public Vector2 Cell { get => cell ?? default; set => cell = value; }
    /// <summary>0: as many as fit.</summary>
    public int PerLine { get; set; }

    /// <summary>Acts at once and skips inactive children.</summary>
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
