using System.IO.Compression;

namespace Rules;

/// <summary>The archive in which the static tables travel, for programs without the game's readers:
/// <code>string? icon = tables["Item.xml"][1000001].GetValueOrDefault("Icon");</code></summary>
[NotForScripts]
public sealed class TableArchive(string file)
{
    readonly Dictionary<string, Dictionary<int, Dictionary<string, string>>> read = [];

    /// <summary>A table's rows by their IDs, and in each row the texts by their columns. A table that does not exist has no rows.</summary>
    public Dictionary<int, Dictionary<string, string>> this[string table]
    {
        get
        {
            lock (read) return read.TryGetValue(table, out var rows) ? rows : read[table] = Read(table);
        }
    }

    Dictionary<int, Dictionary<string, string>> Read(string table)
    {
        using var archive = ZipFile.OpenRead(file);
        if (archive.GetEntry(Path.ChangeExtension(table, ".xml")) is not { } entry) return [];
        using var text = new StreamReader(entry.Open());
        return RawTable.Read(text);
    }
}
