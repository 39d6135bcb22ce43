namespace Qinglan;

/// <summary>Turns the rows of a table into records.</summary>
/// <param name="columns">What the columns do to a record, unless each fills the field of its name.</param>
/// <param name="home">The manager's map that holds the rows; without one the reader holds them itself.</param>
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

    /// <summary>The record of a row, made when its first cell arrives. A second row with the same ID goes on filling it.</summary>
    protected virtual TRecord Row(int key) => GetOrAdd(home ?? data, key);

    /// <summary>Called once for each new record, before its first cell is read.</summary>
    protected virtual void Added(TRecord row) { }

    /// <summary>Takes the cells of columns that have no line.</summary>
    protected virtual void Other(TRecord row, string name, string value) => FieldColumns<TRecord>.Find(name)?.Invoke(row, value);

    protected TRecord GetOrAdd<TKey>(Dictionary<TKey, TRecord> rows, TKey key) where TKey : notnull
    {
        if (rows.TryGetValue(key, out var row)) return row;
        rows.Add(key, row = new());
        Added(row);
        return row;
    }

    protected TRecord? RowOrNull(int key) => data.GetValueOrDefault(key);

    /// <summary>A missing row gives a new record that is not kept: the caller may change it.</summary>
    protected TRecord RowOrNew(int key) => data.TryGetValue(key, out var row) ? row : new();
}
