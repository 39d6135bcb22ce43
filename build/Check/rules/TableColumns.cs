using Engine;
using Mono.Cecil.Rocks;
using Qinglan;
using Realm;

namespace Check;

/// <summary>Checks that each cell is read: by the client's reader of its table, by a record of the realm, or by the check of references. If none of
/// them reads it, its column is misspelt. It also checks that the client's readers don't misspell the name of a column.</summary>
sealed class TableColumns : Rule
{
    static readonly ILookup<string, string> clientWords = WordsOf(typeof(DataReadBase)), checkWords = WordsOf(typeof(TableColumns));
    static readonly HashSet<string> allClientWords = [.. clientWords.SelectMany(words => words)];

    public override void Check(Report report)
    {
        var tables = new Realm.Tables(Host.Options.Content, static _ => { });
        var records = Marked.Types<TableAttribute>().ToLookup(found => found.Mark.Name, found => tables.ReaderOf(found.Type));
        string[] references = [.. All<TableReferences>().SelectMany(one => NamedBy(checkWords, one.GetType())).SelectMany(word => word.Split(' '))];
        var readers = GameTables.Manager.GetDataBase.ToLookup(reader => Path.GetFileNameWithoutExtension(reader.path));
        foreach (string table in GameTables.Names)
        {
            HashSet<string> columns = [.. GameTables.Table(table).Rows.SelectMany(row => row.Cells.Attributes()).Select(cell => cell.Name.LocalName)];
            foreach (var reader in readers[table])
            {
                HashSet<string> names = [.. reader.ColumnNames, .. NamedBy(clientWords, reader.GetType())];
                foreach (string column in columns.Where(column => !names.Contains(column) && !IsNumbered(column)))
                    if (names.FirstOrDefault(name => !columns.Contains(name) && IsSlip(name, column)) is { } written)
                        report.Add($"{table}.xml: {reader.GetType().Name} reads {written}, but the column is called {column}");
            }

            HashSet<string> known = [.. readers[table].SelectMany(reader => NamedBy(clientWords, reader.GetType())),
                .. records[table].SelectMany(record => record.KnownColumns)];
            // The client loads some tables without reading any column. These tables are not checked.
            if (known.Count == 0 && !readers[table].Any(reader => reader.ColumnNames.Any())) continue;
            known.UnionWith(references);
            foreach (var (id, cells) in GameTables.Table(table).Rows)
            {
                // If an element within a row has only one cell, this cell is read whatever its name.
                if (cells.IsWithin && cells.Attributes().Count() == 1) continue;
                foreach (var cell in cells.Attributes())
                    if (cell.Name.LocalName is var name && !IsNumbered(name) && known.Add(name) && !readers[table].Any(reader => reader.Reads(name)))
                        report.Add($"{table}.xml: row {id}: nobody reads {cell.Name}");
            }
        }
    }

    /// <summary>True if two names differ by at most two letters. Short names are left out, as they are alike by chance.</summary>
    static bool IsSlip(string name, string column) => name.Length > 5 &&
        SameAtFirst(name, column) + SameAtFirst(name.Reverse(), column.Reverse()) >= Math.Max(name.Length, column.Length) - 2;

    static int SameAtFirst(IEnumerable<char> a, IEnumerable<char> b) => a.Zip(b).TakeWhile(pair => pair.First == pair.Second).Count();

    /// <summary>Finds the names of columns in the code of a class, as some readers ask for a column in the middle of their code.</summary>
    static IEnumerable<string> NamedBy(ILookup<string, string> words, Type? type) =>
        type is null || type == typeof(DataReadBase) ? [] : words[type.FullName!.Split('`')[0]].Concat(NamedBy(words, type.BaseType));

    /// <summary>True for a column whose name ends in a number. Helper methods read such columns, and name them without the number.</summary>
    static bool IsNumbered(string column) => char.IsDigit(column[^1]) && allClientWords.Contains(column.TrimEnd([.. "0123456789"]));

    /// <summary>Finds the strings in the code of an assembly, by the class in which they stand.</summary>
    static ILookup<string, string> WordsOf(Type within) =>
        (from type in Programs.With(within).GetTypes()
         from method in type.Methods.Where(method => method.HasBody)
         from at in method.Body.Instructions
         where at.Operand is string
         select (Class: type.FullName.Split('/', '`')[0], Word: (string)at.Operand)).ToLookup(found => found.Class, found => found.Word);
}
