namespace Qinglan;

/// <summary>Turns the rows of a table into records.</summary>
/// <param name="columns">What the columns do to a record; null if each column fills the field of its name.</param>
/// <param name="home">The dictionary of a manager that holds the rows; null if the reader itself holds them.</param>
abstract class TableReader<TRecord>(Columns<TRecord>? columns = null, Dictionary<int, TRecord>? home = null) : DataReadBase
    where TRecord : class, new()
{
    readonly Columns<TRecord> columns = columns ?? [];
    protected readonly Dictionary<int, TRecord> data = [];

    public override IEnumerable<string> ColumnNames => columns.Union(FieldColumns<TRecord>.Names);
    public override bool Reads(string column) => columns[column] is not null;

    public override Dictionary<int, TRecord> getData() => data;
    public override bool HasRecord(int key) => data.ContainsKey(key);

    public override void appendAttribute(int key, string name, string value)
    {
        var row = Row(key);
        if (columns.Line(name) is { } set) set(row, value);
        else Other(row, name, value);
    }

    /// <summary>Finds the record of a row, which is created when the row's first cell is read. A second row with the same ID fills the same
    /// record.</summary>
    protected virtual TRecord Row(int key) => GetOrAdd(home ?? data, key);

    /// <summary>Called once for each new record, before its first cell is read.</summary>
    protected virtual void Added(TRecord row) { }

    /// <summary>Takes the cells of the columns that are not listed in the reader's <see cref="Columns{TRecord}"/>.</summary>
    protected virtual void Other(TRecord row, string name, string value) => FieldColumns<TRecord>.Find(name)?.Invoke(row, value);

    protected TRecord GetOrAdd<TKey>(Dictionary<TKey, TRecord> rows, TKey key) where TKey : notnull
    {
        if (rows.TryGetValue(key, out var row)) return row;
        rows.Add(key, row = new());
        Added(row);
        return row;
    }

    protected TRecord? RowOrNull(int key) => data.GetValueOrDefault(key);

    /// <summary>Finds the record of a row. For a missing row it gives a new record that is not stored, so the caller may change it.</summary>
    protected TRecord RowOrNew(int key) => data.TryGetValue(key, out var row) ? row : new();
}
