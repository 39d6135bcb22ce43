namespace Qinglan;

/// <summary>Finds and creates rows in the dictionaries in which managers hold them.</summary>
static class Rows
{
    /// <summary>Finds the row with an ID. A missing row is created if <paramref name="add"/> is set, and is then also appended to
    /// <paramref name="list"/>.</summary>
    public static T? Row<T>(this Dictionary<int, T> rows, int id, bool add, List<T>? list = null) where T : class, new()
    {
        if (rows.TryGetValue(id, out var row) || !add) return row;
        rows.Add(id, row = new());
        list?.Add(row);
        return row;
    }
}
