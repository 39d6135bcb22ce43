namespace Realm;

/// <summary>The game's static tables, the same that the client reads. Without built content all of them are empty.</summary>
/// <param name="log">Hears of rows that cannot be read; these do not exist for the realm.</param>
sealed class Tables(string? content, Action<string> log)
{
    readonly TableFile? file = TableFile.Of(content);
    readonly Dictionary<Type, object> read = [];

    /// <summary>By their ID, in the order of the table. Nobody may write into a row: other worlds read it too.</summary>
    public IReadOnlyDictionary<int, T> Rows<T>() where T : class
    {
        if (!read.TryGetValue(typeof(T), out object? rows)) read[typeof(T)] = rows = file?.Rows<T>(log) ?? [];
        return (IReadOnlyDictionary<int, T>)rows;
    }

    /// <summary>Null if there is none.</summary>
    public T? Row<T>(long id) where T : class => id == (int)id ? Rows<T>().GetValueOrDefault((int)id) : null;

    /// <summary>One of the numbers in a row of PublicData.xml, the table of single settings.</summary>
    public double Setting(int id, double without, int index = 0) =>
        Row<SettingRow>(id) is { } row && Cells.Parse(row.Value, typeof(double[])) is double[] numbers && index < numbers.Length
            ? numbers[index] : without;

    public RowReader ReaderOf(Type row) => TableFile.ReaderOf(row, file, log);
}

[Table("PublicData")]
sealed record SettingRow(string Value);
