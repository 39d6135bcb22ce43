using System.Globalization;
using System.Runtime.CompilerServices;

namespace Qinglan;

// Lists: a window holds one hidden template for a row, and a grid that gets a copy of it for each entry. The copies are
// named by their position: "0", "1" and so on.
partial class ViewHelper
{
    /// <summary>Makes a row of a list and gives it its name.</summary>
    public static Node AddItemTemplateObject(Node template, Node grid, int id)
    {
        var row = template.Clone(grid, NameOf(id));
        (row.LocalPosition, row.LocalRotation, row.LocalScale) = (default, Quaternion.Identity, Vector3.One);
        template.Active = false;
        row.Active = true;
        return row;
    }

    /// <param name="isImmediate">Has no effect. A row is always removed at once, so that it is never mistaken for a new row of the same name.</param>
    public static void DeleteItemTemplate(Node grid, int id, bool isImmediate = true) => grid.FindOrNull(NameOf(id))?.Destroy();

    /// <summary>Gives the grid one row for each entry, and fills them all.</summary>
    [OverloadResolutionPriority(1)]
    public static void FormatTemplate<T>(
        Node template, Node grid, IReadOnlyList<T>? data, Action<T, Node> fill, bool isImmediate = true) =>
        FormatTemplate(template, grid, data, (entry, _, row) => fill(entry, row), isImmediate);

    public static void FormatTemplate<T>(
        Node template, Node grid, IReadOnlyList<T>? data, Action<T, int> fill, bool isImmediate = true) =>
        FormatTemplate(template, grid, data, (entry, position, _) => fill(entry, position), isImmediate);

    /// <summary>Fills rows by a component that they hold. The component is null on a row that lacks it.</summary>
    public static void FormatTemplate<T, TRow>(
        Node template, Node grid, IReadOnlyList<T>? data, Action<T, TRow?> fill, bool isImmediate = true)
        where TRow : Component => FormatTemplate(template, grid, data, (entry, _, row) => fill(entry, row.GetOrNull<TRow>()), isImmediate);

    public static void FormatTemplate<T>(
        Node template, Node grid, IReadOnlyList<T>? data, Action<T, int, Node> fill, bool isImmediate = true)
    {
        int count = data?.Count ?? 0;
        MakeRows(template, grid, count);
        for (int i = 0; i < count; i++) fill(data![i], i, grid.Find(NameOf(i)));
    }

    /// <summary>Fills rows that show two entries each. A row is named by its first entry, and the last row may lack the second.</summary>
    public static void FormatTemplate<T>(
        Node template, Node grid, IReadOnlyList<T>? data, Action<T, T?, Node> fill, bool isImmediate = true)
        where T : class
    {
        int count = data?.Count ?? 0;
        MakeRows(template, grid, (count + 1) / 2, step: 2);
        for (int i = 0; i < count; i += 2) fill(data![i], i + 1 < count ? data[i + 1] : null, grid.Find(NameOf(i)));
    }

    /// <summary>Gives the grid one row for each entry of a table whose keys count from 1.</summary>
    [OverloadResolutionPriority(1)]
    public static void FormatTemplate<T>(
        Node template, Node grid, IReadOnlyDictionary<int, T>? data, Action<T?, Node> fill, bool isImmediate = true) =>
        FormatTemplate(template, grid, InOrder(data, 1), fill, isImmediate);

    public static void FormatTemplate<T>(
        Node template, Node grid, IReadOnlyDictionary<int, T>? data, Action<T?, int, Node> fill, bool isImmediate = true) =>
        FormatTemplate(template, grid, InOrder(data, 1), fill, isImmediate);

    /// <summary>Gives the grid one row for each entry of a table whose keys count from 0.</summary>
    public static void FormatTemplate<T, TRow>(
        Node template, Node grid, IReadOnlyDictionary<int, T>? data, Action<T?, TRow?> fill, bool isImmediate = true)
        where TRow : Component => FormatTemplate(template, grid, InOrder(data, 0), fill, isImmediate);

    public static void FormatTemplate<T>(
        Node template, Node grid, IReadOnlyDictionary<int, T>? data, Action<T?, int> fill, bool isImmediate = true) =>
        FormatTemplate(template, grid, InOrder(data, 0), fill, isImmediate);

    /// <summary>For long lists of scripts: adds the missing rows one by one while the game goes on, and fills only those. To be run by the
    /// window.</summary>
    public static IEnumerator FormatTemplateRoutine<T>(
        Node template, Node grid, IReadOnlyList<T>? data, Action<T, Node> fill, bool isImmediate = true, Action? onComplete = null)
    {
        const float pause = 0.01f;
        int before = grid.Children.Length, count = data?.Count ?? 0;
        for (int i = before; i < count; i++)
        {
            yield return WaitHelp.Instance.Wait(pause);
            var row = AddItemTemplateObject(template, grid, i);
            // The list may have become shorter meanwhile.
            if (i < data!.Count) fill(data[i], row);
            grid.GetOrNull<Grid>()?.Arrange();
        }
        for (int i = count; i < before; i++) DeleteItemTemplate(grid, i);
        onComplete?.Invoke();
    }

    public static IEnumerator FormatTemplateRoutine<T, TRow>(
        Node template, Node grid, IReadOnlyList<T>? data, Action<T, TRow?> fill, bool isImmediate = true, Action? onComplete = null)
        where TRow : Component =>
        FormatTemplateRoutine(template, grid, data, (entry, row) => fill(entry, row.GetOrNull<TRow>()), isImmediate, onComplete);

    /// <summary>Adds the rows that are missing, or removes those that are too many.</summary>
    static void MakeRows(Node template, Node grid, int count, int step = 1)
    {
        int before = grid.Children.Length;
        if (before == count) return;
        for (int i = before; i < count; i++) AddItemTemplateObject(template, grid, i * step);
        for (int i = count; i < before; i++) DeleteItemTemplate(grid, i * step);
        grid.GetOrNull<Grid>()?.Arrange();
    }

    static T?[] InOrder<T>(IReadOnlyDictionary<int, T>? table, int firstKey) =>
        [.. Enumerable.Range(firstKey, table?.Count ?? 0).Select(key => table!.GetValueOrDefault(key))];

    static string NameOf(int position) => position.ToString(CultureInfo.InvariantCulture);
}
