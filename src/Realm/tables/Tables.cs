namespace Realm;

/// <summary>The game's static tables, the same that the client reads. Without built content all of them are empty.</summary>
/// <param name="log">Hears of rows that cannot be read; these do not exist for the realm.</param>
sealed class Tables(string? content, Action<string> log)
{
    readonly TableArchive? archive = Open(content);
    readonly Dictionary<Type, object> read = [];

    /// <summary>By their ID, in the order of the table.</summary>
    public IReadOnlyDictionary<int, T> Rows<T>() where T : class
    {
        if (!read.TryGetValue(typeof(T), out object? rows))
            read[typeof(T)] = rows = ReaderOf(typeof(T)).Read().ToDictionary(row => row.Id, row => (T)row.Row);
        return (IReadOnlyDictionary<int, T>)rows;
    }

    /// <summary>Null if there is none.</summary>
    public T? Row<T>(long id) where T : class => id == (int)id ? Rows<T>().GetValueOrDefault((int)id) : null;

    /// <summary>One of the numbers in a row of PublicData.xml, the table of single settings.</summary>
    public double Setting(int id, double without, int index = 0) =>
        Row<SettingRow>(id) is { } row && Cells.Parse(row.Value, typeof(double[])) is double[] numbers && index < numbers.Length
            ? numbers[index] : without;

    public RowReader ReaderOf(Type row) => new(row, archive?[RowReader.TableOf(row)] ?? [], log);

    static TableArchive? Open(string? content)
    {
        string file = Path.Combine(content ?? "", "assets", "resources", "config.trove");
        return content is not null && File.Exists(file) ? new(file) : null;
    }
}

[Table("PublicData")]
sealed record SettingRow(string Value);
