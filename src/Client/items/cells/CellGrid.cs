using System.Globalization;

namespace Qinglan;

/// <summary>The numbered cells of the bag, the warehouse or the recycling list. Each cell's node is named by its number. A tap marks a cell only if
/// the window does so.</summary>
sealed class CellGrid<TCell> where TCell : ItemCell
{
    /// <summary>The name to select if no cell is to be marked.</summary>
    public const string NOTSELECT = "-1";

    readonly Dictionary<int, TCell> cells = [];

    /// <param name="tapped">Called with the cell when the cell or its icon is tapped.</param>
    public CellGrid(Node template, Node grid, int first, int count, Action<TCell>? tapped = null)
    {
        for (int number = first; number < first + count; number++)
        {
            var cell = cells[number] = ViewHelper.AddItemTemplateObject(template, grid, number).Get<TCell>();
            cell.Node.Events.Click += _ => tapped?.Invoke(cell);
            cell.Node.Find(cell.Icon).Events.Click += _ => tapped?.Invoke(cell);
        }
        grid.Get<Grid>().Arrange();
    }

    public IReadOnlyDictionary<int, TCell> All => cells;

    /// <summary>The cell with this number; null if there is none.</summary>
    public TCell? this[int number] => cells.GetValueOrDefault(number);

    /// <summary>Shows a stack in the cell with this number; null empties the cell. If another kind of item, or none, lies there now, the cell loses
    /// its mark, as the player has not chosen that.</summary>
    public void Show(int number, ItemStruct? stack)
    {
        if (this[number] is not { } cell) return;
        if (stack?.tempId != cell.Item?.id) cell.Node.Find("select").Active = false;
        cell.Show(stack);
    }

    /// <summary>Marks the cell of this name and no other.</summary>
    public void Select(string name)
    {
        foreach (var cell in cells.Values) cell.Node.Find("select").Active = cell.Node.Name == name;
    }
}

static class CellNumbers
{
    /// <summary>The number by which a cell or a row is named; -1 for any other node.</summary>
    public static int Number(this Node? node) => int.TryParse(node?.Name, CultureInfo.InvariantCulture, out int number) ? number : -1;
}
