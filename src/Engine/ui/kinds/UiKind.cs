using System.Collections.Frozen;

namespace Engine;

/// <summary>A kind of node that takes part in the flow of a window: how it looks and behaves when the layout says
/// nothing else. Sizes are units; NaN stands for "as large as the content", infinity for "all there is".</summary>
sealed record UiKind(string Name, string Keys = "", Action<Node, LayoutPart>? More = null)
    : LayoutKind(Name, Keys, UiBuilder.Build, UiBuilder.Need)
{
    static readonly FrozenSet<string> flags = FrozenSet.Create(
        "row", "col", "stack", "grid", "gap", "pad", "left", "center", "right",
        "alpha", "tint", "skin", "depth", "panel", "grey",
        "color", "size", "style", "head", "big", "small", "num", "hudtext", "top", "nowrap", "touch", "key", "silent");

    public float Width { get; init; } = float.NaN;
    public float Height { get; init; } = float.NaN;
    public Role Role { get; init; }
    /// <summary>Nodes of this kind share their line with others.</summary>
    public bool Small { get; init; }
    public FlowKind Flow { get; init; }
    /// <summary>Space between the edges and the children: left, top, right, bottom.</summary>
    public Vector4 Padding { get; init; }
    public Place? Place { get; init; }

    /// <summary>The sprite that is drawn behind everything else of the node.</summary>
    public string? Skin { get; init; }
    /// <summary>The style of the node's text.</summary>
    public string Text { get; init; } = "body";
    /// <summary>Text becomes a child named "Label", which is where code looks for it.</summary>
    public bool TextInside { get; init; }
    /// <summary>The ground on which the texts of the node's children stand; null means the same ground as around the node.</summary>
    public Ground? Ground { get; init; }
    public bool Touch { get; init; }
    /// <summary>The node lights up under the pointer, and becomes smaller and darker when pressed.</summary>
    public bool Button { get; init; }

    public override bool Knows(string key) => flags.Contains(key) || base.Knows(key);
}
