namespace Qinglan;

/// <summary>Tells what the columns of a table do to a record. One that only copies its cell into the field of the same name needs no line.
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

    /// <summary>The columns that the record shares with others of its base class.</summary>
    public void Add(IColumns<TRecord> shared)
    {
        foreach (string name in shared) Add(name, shared[name]!);
    }

    /// <summary>What the column does, also without a line.</summary>
    public Action<TRecord, string>? this[string name] => Line(name) ?? FieldColumns<TRecord>.Find(name);

    public Action<TRecord, string>? Line(string name) => setters.GetValueOrDefault(name);

    /// <summary>The names of the columns that have a line.</summary>
    public IEnumerator<string> GetEnumerator() => setters.Keys.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

/// <summary>Columns of a class, which fit the classes derived from it too.</summary>
interface IColumns<in TRecord> : IEnumerable<string>
{
    Action<TRecord, string>? this[string name] { get; }
}
