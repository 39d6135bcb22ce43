using System.Reflection;

namespace Qinglan;

/// <summary>The fields of a record, for the columns that only copy their cell into the field of the same name.</summary>
static class FieldColumns<TRecord>
{
    static readonly Dictionary<string, Action<TRecord, string>> setters = [];

    static FieldColumns()
    {
        foreach (var field in typeof(TRecord).GetFields(BindingFlags.Instance | BindingFlags.Public))
            if (!field.IsInitOnly && Cells.ParserOf(field.FieldType) is { } parse)
                setters.TryAdd(field.Name, (row, text) => field.SetValue(row, parse(text)));
    }

    public static IEnumerable<string> Names => setters.Keys;

    public static Action<TRecord, string>? Find(string column) => setters.GetValueOrDefault(column);
}
