using System.Reflection;
using TextRows = System.Collections.Generic.Dictionary<int, System.Collections.Generic.Dictionary<string, string>>;

namespace Realm;

/// <summary>Makes the records of one <see cref="TableAttribute">table</see> from its rows of text.</summary>
/// <param name="fault">Called with a text for each cell that is missing or cannot be read. The row of such a cell is left out.</param>
sealed class RowReader(Type type, TextRows rows, Action<string> fault)
{
    const int MostNumbered = 64;

    readonly ConstructorInfo constructor = type.GetConstructors().Single();
    readonly HashSet<string> columns = [.. rows.Values.SelectMany(row => row.Keys)];

    public ParameterInfo[] Parameters => constructor.GetParameters();

    /// <summary>The columns of the table that the record asks for.</summary>
    public IEnumerable<string> KnownColumns => Parameters.SelectMany(ColumnsOf);

    /// <summary>The columns that the record asks for but no row has. Most likely they are misspelt.</summary>
    public IEnumerable<string> UnknownColumns => Parameters.Where(parameter => ColumnsOf(parameter).Length == 0).Select(NameOf);

    public static string TableOf(Type type) =>
        type.GetCustomAttribute<TableAttribute>()?.Name ?? throw new InvalidOperationException($"{type.Name} is not marked [Table]");

    public IEnumerable<(int Id, object Row, object?[] Values)> Read()
    {
        var wanted = Array.ConvertAll(Parameters, parameter => (Parameter: parameter, Columns: ColumnsOf(parameter), Name: NameOf(parameter)));
        foreach (var (id, row) in rows)
        {
            bool sound = true;
            object?[] values = Array.ConvertAll(wanted, one =>
            {
                try
                {
                    return ValueOf(one.Parameter, one.Name, one.Columns, row);
                }
                catch (Exception e) when (e is FormatException or OverflowException or KeyNotFoundException)
                {
                    string what = e is KeyNotFoundException ? "is missing" : $"is no {one.Parameter.ParameterType.Name}";
                    fault($"{TableOf(type)}.xml: row {id}: {one.Name} {what} ({type.Name})");
                    sound = false;
                    return null;
                }
            });
            if (sound) yield return (id, constructor.Invoke(values), values);
        }
    }

    static object? ValueOf(ParameterInfo parameter, string name, string[] columns, Dictionary<string, string> row)
    {
        var kind = parameter.ParameterType;
        if (name.Contains('#'))
        {
            var element = kind.GetElementType()!;
            return Cells.ArrayOf(element, [.. columns.Select(column => row.TryGetValue(column, out string? one) ? Cells.Parse(one, element) : null)]);
        }
        if (columns is [var only] && row.TryGetValue(only, out string? text)) return Cells.Parse(text, kind);
        if (!parameter.HasDefaultValue) throw new KeyNotFoundException();
        // An optional array has the default value null, but the record gets an empty array.
        return kind.IsArray ? Cells.ArrayOf(kind.GetElementType()!, []) : parameter.DefaultValue;
    }

    string[] ColumnsOf(ParameterInfo parameter)
    {
        string name = NameOf(parameter);
        if (name.Contains('#'))
        {
            string[] numbered = [.. Enumerable.Range(1, MostNumbered).Select(n => name.Replace("#", $"{n}"))];
            return numbered[..(Array.FindLastIndex(numbered, columns.Contains) + 1)];
        }
        if (name == "Id") return ["ID"];
        return columns.Contains(name) ? [name] : [.. columns.Where(column => Plain(column) == Plain(name)).Take(1)];
    }

    static string NameOf(ParameterInfo parameter) => parameter.GetCustomAttribute<ColumnAttribute>()?.Name ?? parameter.Name!;

    static string Plain(string name) => name.Replace("_", "").ToLowerInvariant();
}
