namespace Realm;

/// <summary>The game's static tables, the same that the client reads. Without built content all of them are empty.</summary>
/// <param name="log">Called with a text for each row that cannot be read. For the realm such a row does not exist.</param>
sealed class Tables(string? content, Action<string> log)
{
    readonly TableFile? file = TableFile.Of(content);
    readonly Dictionary<Type, object> read = [];

    /// <summary>Returns the rows of a table by their ID, in the order of the table. They must never be changed, as other worlds in this process use
    /// them too.</summary>
    public IReadOnlyDictionary<int, T> Rows<T>() where T : class
    {
        if (!read.TryGetValue(typeof(T), out object? rows)) read[typeof(T)] = rows = file?.Rows<T>(log) ?? [];
        return (IReadOnlyDictionary<int, T>)rows;
    }

    /// <summary>Returns the row with this ID; null if there is none.</summary>
    public T? Row<T>(long id) where T : class => id == (int)id ? Rows<T>().GetValueOrDefault((int)id) : null;

    /// <summary>Returns one of the numbers in a row of PublicData.xml, the table of single settings.</summary>
    public double Setting(int id, double without, int index = 0) =>
        Row<SettingRow>(id) is { } row && Cells.Parse(row.Value, typeof(double[])) is double[] numbers && index < numbers.Length
            ? numbers[index] : without;

    public RowReader ReaderOf(Type row) => TableFile.ReaderOf(row, file, log);
}

[Table("PublicData")]
sealed record SettingRow(string Value);
