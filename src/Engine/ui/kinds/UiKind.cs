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
        "color", "size", "style", "head", "big", "small", "num", "hudtext", "top", "nowrap", "touch", "key");

    public float Width { get; init; } = float.NaN;
    public float Height { get; init; } = float.NaN;
    public Role Role { get; init; }
    /// <summary>Shares its line with others.</summary>
    public bool Small { get; init; }
    public FlowKind Flow { get; init; }
    /// <summary>Left, top, right, bottom.</summary>
    public Vector4 Padding { get; init; }
    public Place? Place { get; init; }

    /// <summary>Sprite behind everything.</summary>
    public string? Skin { get; init; }
    /// <summary>Style of its text.</summary>
    public string Text { get; init; } = "body";
    /// <summary>Text becomes a child named "Label", which is where code looks for it.</summary>
    public bool TextInside { get; init; }
    /// <summary>What its children's texts stand on; null: the same as around it.</summary>
    public Ground? Ground { get; init; }
    public bool Touch { get; init; }
    /// <summary>Lights up and gives way under the pointer.</summary>
    public bool Button { get; init; }

    public override bool Knows(string key) => flags.Contains(key) || base.Knows(key);
}
