namespace Realm;

/// <summary>Finds faults in the tables: reads every table for which the realm has a row record, and lists what does not fit.</summary>
public static class TableFaults
{
    /// <param name="content">The folder of the built content.</param>
    /// <returns>The faults, each written as "file: text".</returns>
    public static List<string> Find(string content) => Find(content, Marked.Types<TableAttribute>().Select(found => found.Type));

    internal static List<string> Find(string content, IEnumerable<Type> rowTypes)
    {
        var faults = new List<string>();
        var tables = new Tables(content, faults.Add);
        var masks = new MaskRegister(faults.Add);
        foreach (var type in rowTypes)
        {
            string file = RowReader.TableOf(type) + ".xml";
            var reader = tables.ReaderOf(type);
            int before = faults.Count;
            var rows = reader.Read().ToList();
            if (rows.Count == 0 && faults.Count == before) faults.Add($"{file}: there is no such table, or it has no rows ({type.Name})");
            else faults.AddRange(reader.UnknownColumns.Select(column => $"{file}: no row has a column {column} ({type.Name})"));
            foreach (var (id, _, values) in rows)
                foreach (object? value in values.SelectMany(value => value is Array all ? all.Cast<object?>() : [value]))
                {
                    if (value is Enum number) masks.Take(number, file);
                    if (value is Goods goods && tables.Row<Item>(goods.Item) is null) faults.Add($"{file}: row {id}: there is no item {goods.Item}");
                }
        }
        return faults;
    }
}
