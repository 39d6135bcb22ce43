namespace Engine;

/// <summary>What a layout says about a node's size, its place and the flow of its children.</summary>
sealed record Wishes
{
    public static readonly Wishes None = new();

    /// <summary>The wanted size in units. NaN means as large as the content, infinity all the room there is.</summary>
    public Vector2 Size { get; init; } = new(float.NaN);
    /// <summary>The greatest height of a node that is as high as its content.</summary>
    public float MostHeight { get; init; } = float.PositiveInfinity;
    /// <summary>The node's own place; null for nodes in the flow of their parent.</summary>
    public Place? Place { get; init; }
    public FlowKind Flow { get; init; }
    public Side Side { get; init; }
    /// <summary>Gap between the children.</summary>
    public float Gap { get; init; } = 8;
    /// <summary>Cells in a line of a grid; 0: as many as fit.</summary>
    public int PerLine { get; init; }
    /// <summary>Space between the edges and the children: left, top, right, bottom.</summary>
    public Vector4 Padding { get; init; }
    public Role Role { get; init; }
    /// <summary>The node shares its line with other small nodes.</summary>
    public bool Small { get; init; }
    /// <summary>The group gets a line of its own, even if all its children are small.</summary>
    public bool Apart { get; init; }

    /// <summary>No layout surrounds the node: it is a window, or another part of the screen.</summary>
    public bool Top { get; init; }
}

/// <summary>The kinds of nodes that the flow treats in ways of their own.</summary>
enum Role
{
    Other,
    /// <summary>A group: as wide and high as its content needs it to be.</summary>
    Node,
    Window,
    /// <summary>A surface that grows with what it holds.</summary>
    Sheet,
    Text,
    Picture,
    Button,
    /// <summary>A check box with its text.</summary>
    Toggle,
    /// <summary>A grid, whose first cell lies at the node's position, as code that places cells expects.</summary>
    Grid,
}
