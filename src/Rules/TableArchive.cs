using System.IO.Compression;

namespace Rules;

/// <summary>The archive in which the static tables travel, for programs without the game's readers:
/// <code>string? icon = tables["Item.xml"][1000001].GetValueOrDefault("Icon");</code></summary>
[NotForScripts]
public sealed class TableArchive(string file)
{
    readonly Dictionary<string, Dictionary<int, Dictionary<string, string>>> read = [];

    /// <summary>ID, column and text. A table that is not there has no rows.</summary>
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
