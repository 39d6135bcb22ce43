namespace Qinglan;

/// <summary>Lists whose rows are named after what they show, so that a click can tell it and code can find them again.</summary>
static class NamedRows
{
    public static void Fill<T>(Node template, Node grid, IReadOnlyList<T> entries, Func<T, long> nameOf, Action<T, Node> fill)
    {
        foreach (var (i, row) in grid.Children.ToArray().Index()) row.Name = $"{i}";
        ViewHelper.FormatTemplate(template, grid, entries, fill);
        foreach (var (entry, row) in entries.Zip(grid.Children.ToArray())) row.Name = $"{nameOf(entry)}";
    }
}
