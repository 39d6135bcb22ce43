namespace Engine;

/// <summary>What the flow works out for a box and keeps for the next time.</summary>
sealed class FlowState
{
    static readonly List<Box> noChildren = [];
    static readonly List<FlowLine> noLines = [];

    /// <summary>Children that share the room, in order. Most boxes have none: <see cref="Add(Box)"/> makes the list.</summary>
    public List<Box> Children { get; private set; } = noChildren;
    public List<FlowLine> Lines { get; private set; } = noLines;

    /// <summary>The pass of the flow, and the width that was available in it, for which the values below were found.</summary>
    public int Pass;
    public float Available;

    /// <summary>Size that the box needs.</summary>
    public Vector2 Natural;
    public bool Small, FillsWidth, FillsHeight;

    /// <summary>Units by which the lines are higher than the box.</summary>
    public float Excess;

    /// <summary>The way from the top left corner to the middle of a grid's first cell.</summary>
    public Vector2 FirstCell;

    public void Add(Box child)
    {
        if (Children == noChildren) Children = [];
        Children.Add(child);
    }

    public void Add(FlowLine line)
    {
        if (Lines == noLines) Lines = [];
        Lines.Add(line);
    }

    public void Copy(FlowState from) =>
        (Natural, FirstCell, Small, FillsWidth, FillsHeight, Excess) =
        (from.Natural, from.FirstCell, from.Small, from.FillsWidth, from.FillsHeight, from.Excess);
}

/// <summary>A line of the flow: some of the children, from First on.</summary>
readonly record struct FlowLine(int First, int Count, float Width, float Height, float Gap);
