namespace Engine;

/// <summary>What a layout says about a node's size, its place and the flow of its children.</summary>
sealed record Wishes
{
    public static readonly Wishes None = new();

    /// <summary>Units; NaN: as large as the content, infinity: all there is.</summary>
    public Vector2 Size { get; init; } = new(float.NaN);
    /// <summary>What is as high as its content grows no further than this.</summary>
    public float MostHeight { get; init; } = float.PositiveInfinity;
    /// <summary>Null for nodes in the flow of their parent.</summary>
    public Place? Place { get; init; }
    public FlowKind Flow { get; init; }
    public Side Side { get; init; }
    /// <summary>Between children.</summary>
    public float Gap { get; init; } = 8;
    /// <summary>Cells in a line of a grid; 0: as many as fit.</summary>
    public int PerLine { get; init; }
    /// <summary>Left, top, right, bottom.</summary>
    public Vector4 Padding { get; init; }
    public Role Role { get; init; }
    /// <summary>Shares its line with other small nodes.</summary>
    public bool Small { get; init; }
    /// <summary>Keeps its children together even if all are small.</summary>
    public bool Apart { get; init; }

    /// <summary>No layout surrounds it: a window, or another part of the screen.</summary>
    public bool Top { get; init; }
}

/// <summary>What the flow treats in its own way.</summary>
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
    /// <summary>Its first cell lies at the node's position, as code that places cells expects.</summary>
    Grid,
}
