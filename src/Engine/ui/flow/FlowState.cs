namespace Engine;

/// <summary>What the flow works out for a box and keeps for the next time.</summary>
sealed class FlowState
{
    /// <summary>Children that share the room, in order.</summary>
    public readonly List<Box> Children = [];
    public readonly List<FlowLine> Lines = [];

    /// <summary>The pass and the width for which the rest was found.</summary>
    public int Pass;
    public float Available;

    /// <summary>Size that the box needs.</summary>
    public Vector2 Natural;
    public bool Small, FillsWidth, FillsHeight;

    /// <summary>Units by which the lines are higher than the box.</summary>
    public float Excess;

    /// <summary>From the top left corner to the middle of a grid's first cell.</summary>
    public Vector2 FirstCell;

    public void Copy(FlowState from) =>
        (Natural, FirstCell, Small, FillsWidth, FillsHeight, Excess) =
        (from.Natural, from.FirstCell, from.Small, from.FillsWidth, from.FillsHeight, from.Excess);
}

/// <summary>A line of the flow: some of the children, from First on.</summary>
readonly record struct FlowLine(int First, int Count, float Width, float Height, float Gap);
