using System.Xml.Linq;
using Engine;
using Qinglan;

namespace Check;

/// <summary>The tables of the packed content.</summary>
static class GameTables
{
    static readonly Dictionary<string, byte[]> files = Files();
    static readonly Dictionary<string, Table> tables = [];
    static ConfigDataManager? manager;

    /// <summary>The client's manager of the tables, with all its readers.</summary>
    public static ConfigDataManager Manager
    {
        get
        {
            if (manager is not null) return manager;
            manager = ConfigDataManager.GetInstance();
            manager.Source = Bytes;
            manager.init();
            return manager;
        }
    }

    public static IEnumerable<string> Names => files.Keys.Where(name => name.EndsWith(".xml", StringComparison.Ordinal)).Select(name => name[..^4]);

    public static byte[]? Bytes(string name) => files.GetValueOrDefault(name) ?? files.GetValueOrDefault(name + ".xml");

    public static Table Table(string name)
    {
        if (tables.TryGetValue(name, out var table)) return table;
        byte[] bytes = Bytes(name) ?? throw new InvalidDataException($"There is no table {name}");
        return tables[name] = new(name, XDocument.Load(new MemoryStream(bytes)).Root!);
    }

    /// <summary>Lists the columns that rules have asked for since the last call although no row has them. Without this, a rule would find no more
    /// faults after a column has been renamed.</summary>
    public static IEnumerable<string> TakeUnknown() => tables.Values.SelectMany(table => table.TakeUnknown());

    static Dictionary<string, byte[]> Files()
    {
        using var config = new Archive(new PackFolder(Host.Options.Content).Find("config")!.Value.File);
        return config.Entries.ToDictionary(entry => entry, entry => config.Read(entry)!);
    }
}

/// <summary>A table with its rows in the order of the file. Elements within a row count as further rows with the same ID.</summary>
sealed class Table
{
    readonly string name;
    readonly HashSet<string> columns, asked = [];

    public Table(string name, XElement root)
    {
        this.name = name;
        Join(root);
        columns = [.. root.Descendants().Attributes().Select(cell => cell.Name.LocalName)];
        Rows = [.. from row in root.Elements()
                   from cells in row.DescendantsAndSelf()
                   select (row.Attribute("ID")?.Value ?? "", new Row(cells, asked))];
    }

    public (string Id, Row Cells)[] Rows { get; }
    public HashSet<string> Ids => field ??= [.. Rows.Select(row => row.Id)];

    public bool Has(string column) => columns.Contains(column);

    public IEnumerable<string> TakeUnknown()
    {
        string[] unknown = [.. asked.Except(columns).Select(column => $"no row of {name} has the column {column}")];
        asked.Clear();
        return unknown;
    }

    /// <summary>Joins the rows with the same ID, as in the game a second row changes the first one.</summary>
    static void Join(XElement root)
    {
        Dictionary<string, XElement> rows = [];
        foreach (var row in root.Elements().ToList())
        {
            if (row.Attribute("ID") is not { Value: var id } || rows.TryAdd(id, row)) continue;
            foreach (var cell in row.Attributes()) rows[id].SetAttributeValue(cell.Name, cell.Value);
            rows[id].Add(row.Elements());
            row.Remove();
        }
    }
}

/// <param name="asked">Collects the names of the columns that rules ask for.</param>
sealed class Row(XElement cells, HashSet<string> asked)
{
    /// <summary>True if this row is an element within another row.</summary>
    public bool IsWithin => cells.Parent!.Parent is not null;

    public IEnumerable<XAttribute> Attributes() => cells.Attributes();

    public XAttribute? Attribute(string column)
    {
        asked.Add(column);
        return cells.Attribute(column);
    }
}
