namespace Qinglan;

/// <summary>Tells what each column of a table does to a record:
/// <code>
/// static readonly Columns&lt;MapDataItem&gt; columns = new()
/// {
///     { "mapData", (map, text) => map.mapData = Int(text) },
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

    /// <summary>The columns that the record shares with others of its base class.</summary>
    public void Add(IColumns<TRecord> shared)
    {
        foreach (string name in shared) Add(name, shared[name]!);
    }

    public Action<TRecord, string>? this[string name] => setters.GetValueOrDefault(name);

    /// <summary>The names of all columns.</summary>
    public IEnumerator<string> GetEnumerator() => setters.Keys.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

/// <summary>Columns of a class, which fit the classes derived from it too.</summary>
interface IColumns<in TRecord> : IEnumerable<string>
{
    Action<TRecord, string>? this[string name] { get; }
}
