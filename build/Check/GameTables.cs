using System.Xml.Linq;
using Engine;
using Qinglan;

namespace Check;

/// <summary>The tables as they are packed.</summary>
static class GameTables
{
    static readonly Dictionary<string, byte[]> files = Files();
    static readonly Dictionary<string, Table> tables = [];
    static ConfigDataManager? manager;

    /// <summary>The client's, with all its readers.</summary>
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
        return tables[name] = new(name, Bytes(name) is { } bytes ? XDocument.Load(new MemoryStream(bytes)).Root! : new("RECORDS"));
    }

    static Dictionary<string, byte[]> Files()
    {
        using var config = new Archive(new PackFolder(Host.Options.Content).Find("config")!.Value.File);
        return config.Entries.ToDictionary(entry => entry, entry => config.Read(entry)!);
    }
}

/// <summary>Rows in the order of the file. Elements in a row count as further rows with the same ID.</summary>
sealed class Table(string name, XElement root)
{
    public string Name => name;
    public (string Id, XElement Cells)[] Rows { get; } = [.. from row in root.Elements()
        from cells in row.DescendantsAndSelf()
        select (row.Attribute("ID")?.Value ?? "", cells)];

    public HashSet<string> Ids => field ??= [.. Rows.Select(row => row.Id)];
}
