namespace Qinglan;

/// <summary>Rows that managers hold and tables fill.</summary>
static class Rows
{
    /// <summary>The row with an ID. A missing one is made if it is to be added, and then listed as well.</summary>
    public static T? Row<T>(this Dictionary<int, T> rows, int id, bool add, List<T>? list = null) where T : class, new()
    {
        if (rows.TryGetValue(id, out var row) || !add) return row;
        rows.Add(id, row = new());
        list?.Add(row);
        return row;
    }
}
