namespace Qinglan;

/// <summary>Lists what the columns of a table do to a record. A column that only copies its cell into the field of the same name needs no entry.
/// <code>
/// static readonly Columns&lt;MapDataItem&gt; columns = new()
/// {
///     { "mapName", (map, text) => map.name = text },
///     { "transferPoint#", 1, 6, (map, n, text) => map.transferMapIDs[n - 1] = Int(text) },
///     MapBase.Columns, // those of a base class
/// };
/// </code></summary>
sealed class Columns<TRecord> : IColumns<TRecord>
{
    readonly Dictionary<string, Action<TRecord, string>> setters = [];

    public void Add(string name, Action<TRecord, string> set) => setters.Add(name, set);

    /// <summary>A family of columns: "transferPoint#" stands for "transferPoint1", "transferPoint2" and so on.</summary>
    public void Add(string pattern, int first, int last, Action<TRecord, int, string> set)
    {
        for (int i = first; i <= last; i++)
        {
            int n = i;
            Add(pattern.Replace("#", $"{n}"), (record, text) => set(record, n, text));
        }
    }

    /// <summary>Adds the columns that the record shares with other records of its base class.</summary>
    public void Add(IColumns<TRecord> shared)
    {
        foreach (string name in shared) Add(name, shared[name]!);
    }

    /// <summary>Finds what a column does to the record: what its entry says or, without an entry, filling the field of the same name. Null if there
    /// is neither.</summary>
    public Action<TRecord, string>? this[string name] => Line(name) ?? FieldColumns<TRecord>.Find(name);

    public Action<TRecord, string>? Line(string name) => setters.GetValueOrDefault(name);

    /// <summary>Lists the names of the columns that have an entry.</summary>
    public IEnumerator<string> GetEnumerator() => setters.Keys.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

/// <summary>The columns of a class. They also fit the classes that are derived from it.</summary>
interface IColumns<in TRecord> : IEnumerable<string>
{
    Action<TRecord, string>? this[string name] { get; }
}
