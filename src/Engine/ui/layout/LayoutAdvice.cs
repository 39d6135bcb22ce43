namespace Engine;

/// <summary>Warns about lines of a layout that are allowed but hardly meant as they stand.</summary>
static class LayoutAdvice
{
    public static void Check(LayoutPart part)
    {
        foreach (var child in part.Children) Check(child);
        if (part.Parent is not { } parent) return;
        if (part.Has("demo") && parent.Kind.Name == "grid")
            part.Warn($"{part.Name} would be a cell of its own grid: put the template beside the grid, inactive");
        if (part.Place?.Edge is { } edge && edge != "c" && Collapses(parent))
            part.Warn($"{parent.Name} has no size, so {part.Name} has no edge to hang at");
    }

    /// <summary>Whether the node has no size at all, because nothing gives it one: neither the layout nor a text, a place in the flow or a child in
    /// the flow.</summary>
    static bool Collapses(LayoutPart part) =>
        part.Parent is not null && part.Kind.Name == "node" && part.Place is not null && part.Text is null
        && float.IsNaN(part.Size.X) && float.IsNaN(part.Size.Y) && part.Children.All(c => c.Place is not null);
}
