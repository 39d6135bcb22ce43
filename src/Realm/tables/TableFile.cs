using System.Runtime.CompilerServices;

namespace Realm;

/// <summary>The archive of all tables. PERF: a process that opens one world after the other, as tests do, reads each table once.</summary>
sealed class TableFile(string path, DateTime written)
{
    /// <summary>The file that was read last. It is wrapped in an object of its own, since tests reset static fields.</summary>
    static readonly StrongBox<TableFile?> latest = new();

    readonly TableArchive archive = new(path);
    readonly Dictionary<Type, (object Rows, List<string> Faults)> read = [];

    /// <summary>Returns the archive of the built content; null if there is none.</summary>
    public static TableFile? Of(string? content)
    {
        var file = new FileInfo(Path.Combine(content ?? "", "assets", "resources", "config.trove"));
        if (content is null || !file.Exists) return null;
        file = file.ResolveLinkTarget(returnFinalTarget: true) as FileInfo ?? file;
        lock (latest)
        {
            if (latest.Value?.IsOf(file) != true) latest.Value = new(file.FullName, file.LastWriteTimeUtc);
            return latest.Value;
        }
    }

    public static RowReader ReaderOf(Type row, TableFile? file, Action<string> fault) =>
        new(row, file?.archive[RowReader.TableOf(row)] ?? [], fault);

    /// <param name="fault">Called with a text for each fault in the table, even if another world has already read this table.</param>
    public Dictionary<int, T> Rows<T>(Action<string> fault) where T : class
    {
        lock (read)
        {
            if (!read.TryGetValue(typeof(T), out var table))
            {
                var faults = new List<string>();
                read[typeof(T)] = table = (ReaderOf(typeof(T), this, faults.Add).Read().ToDictionary(row => row.Id, row => (T)row.Row), faults);
            }
            table.Faults.ForEach(fault);
            return (Dictionary<int, T>)table.Rows;
        }
    }

    bool IsOf(FileInfo file) => file.FullName == path && file.LastWriteTimeUtc == written;
}
