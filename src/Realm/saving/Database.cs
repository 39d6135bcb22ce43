using Microsoft.Data.Sqlite;

namespace Realm;

/// <param name="Owner">"world", or a kind and an ID like "role/10001".</param>
/// <param name="Json">Null deletes the row.</param>
sealed record StoredRow(string Owner, string Feature, int Version, byte[]? Json);

/// <summary>The SQLite file of a world, and the backup copy that is made at each start.</summary>
sealed class Database : IDisposable
{
    public const string FileName = "realm.db", BackupName = "realm.backup.db";
    const int Schema = 1, Corrupt = 11, NotADatabase = 26;

    readonly SqliteConnection connection;
    readonly string file;

    Database(string file)
    {
        this.file = file;
        var settings = new SqliteConnectionStringBuilder { DataSource = file, Pooling = false, DefaultTimeout = 2 };
        connection = new(settings.ToString());
    }

    /// <summary>False if somebody has deleted the file of the running world. Whatever is written after that is lost.</summary>
    public bool HasFile => File.Exists(file);

    string Folder => Path.GetDirectoryName(file)!;

    /// <summary>Opens the world's file. If it is damaged, the backup copy is used instead. If it cannot be opened for another reason, this throws an
    /// <see cref="IOException"/> and changes nothing.</summary>
    public static Database Open(string folder, Action<string> warn, out List<StoredRow> rows)
    {
        KeepPrivate(Directory.CreateDirectory(folder));
        string file = Path.Combine(folder, FileName), backup = Path.Combine(folder, BackupName);
        // An empty file counts as lost too, as SQLite would take it for a new database.
        bool lost = File.Exists(backup) && new FileInfo(file) is { Exists: false } or { Length: 0 };
        if ((lost ? null : TryOpen(file)) is not { } opened)
        {
            string what = File.Exists(file) ? $"存档已损坏，原文件保留为 {SetAside(file)}。" : "存档已丢失。";
            var copy = File.Exists(backup) ? TryOpen(backup) : null;
            copy?.Database.Dispose();
            if (copy is not null) File.Copy(backup, file);
            else if (File.Exists(backup)) SetAside(backup);
            warn(what + (copy is null ? "没有可用的备份，世界将重新开始。" : "已恢复到上次启动时的备份。"));
            opened = TryOpen(file) ?? throw new IOException($"{file} cannot be restored");
        }
        rows = opened.Rows;
        return opened.Database;
    }

    /// <summary>Makes the backup copy for the next start. The old copy stays until the new one is complete.</summary>
    public void Copy(Action<string> warn)
    {
        string backup = Path.Combine(Folder, BackupName), unfinished = backup + ".new";
        try
        {
            File.Delete(unfinished);
            using (var copy = new Database(unfinished)) connection.BackupDatabase(copy.connection);
            File.Move(unfinished, backup, overwrite: true);
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            warn($"无法备份存档：{e.Message}");
        }
    }

    /// <summary>Returns the rows of the backup copy that was made at the last start.</summary>
    public List<StoredRow> ReadCopy()
    {
        string backup = Path.Combine(Folder, BackupName);
        try
        {
            if (!File.Exists(backup) || TryOpen(backup) is not { } copy) return [];
            copy.Database.Dispose();
            return copy.Rows;
        }
        catch (IOException)
        {
            return [];
        }
    }

    /// <summary>Copies the present file to a name with the date, and returns that name.</summary>
    public string KeepDamaged()
    {
        string kept = DamagedName(file);
        File.Copy(file, kept);
        return Path.GetFileName(kept);
    }

    /// <summary>Begins a new file after the old one has been deleted.</summary>
    public void BeginAnew()
    {
        connection.Close();
        KeepPrivate(Directory.CreateDirectory(Folder));
        connection.Open();
    }

    /// <summary>Renames a damaged file to a name with the date, and returns that name.</summary>
    public static string SetAside(string file)
    {
        string kept = DamagedName(file);
        File.Move(file, kept);
        if (File.Exists(file + "-journal")) File.Move(file + "-journal", kept + "-journal");
        return Path.GetFileName(kept);
    }

    /// <summary>Writes all of these rows or, if that fails, none.</summary>
    public void Write(IEnumerable<StoredRow> rows)
    {
        using var transaction = connection.BeginTransaction();
        // The table is created here and not when the file is opened, so that a world also starts on a full disk.
        Execute($"""
            CREATE TABLE IF NOT EXISTS state (owner TEXT, feature TEXT, version INTEGER, json TEXT, PRIMARY KEY (owner, feature));
            PRAGMA user_version = {Schema}
            """);
        using var put = Command("REPLACE INTO state VALUES ($owner, $feature, $version, CAST($json AS TEXT))");
        using var delete = Command("DELETE FROM state WHERE owner = $owner AND feature = $feature");
        foreach (var row in rows)
        {
            var command = row.Json is null ? delete : put;
            command.Parameters.Clear();
            command.Parameters.AddWithValue("$owner", row.Owner);
            command.Parameters.AddWithValue("$feature", row.Feature);
            command.Parameters.AddWithValue("$version", row.Version);
            command.Parameters.AddWithValue("$json", row.Json ?? []);
            command.ExecuteNonQuery();
        }
        transaction.Commit();
    }

    public object? Execute(string sql)
    {
        using var command = Command(sql);
        return command.ExecuteScalar();
    }

    public void Dispose() => connection.Dispose();

    static string DamagedName(string file) => $"{file}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss-fff}";

    /// <summary>Lets only the owner of the folder look into it, as its files, copies and journals hold the hashes of all passwords.</summary>
    static void KeepPrivate(DirectoryInfo folder)
    {
        const UnixFileMode owner = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
        if (!OperatingSystem.IsWindows() && (folder.UnixFileMode & ~owner) != 0) folder.UnixFileMode &= owner;
    }

    /// <summary>Opens the file and reads its rows; null if it is damaged.</summary>
    static (Database Database, List<StoredRow> Rows)? TryOpen(string file)
    {
        var database = new Database(file);
        List<StoredRow>? rows = null;
        try
        {
            rows = database.ReadAll();
        }
        catch (SqliteException e)
        {
            if (e.SqliteErrorCode is not (Corrupt or NotADatabase)) throw new IOException($"{file} cannot be opened: {e.Message}", e);
        }
        finally
        {
            if (rows is null) database.Dispose();
        }
        return rows is null ? null : (database, rows);
    }

    List<StoredRow>? ReadAll()
    {
        connection.Open();
        if (Execute("PRAGMA integrity_check(1)") is not "ok") return null;
        long schema = (long)Execute("PRAGMA user_version")!;
        if (schema > Schema) throw new IOException($"{connection.DataSource} was written by a newer program");
        var rows = new List<StoredRow>();
        if (schema == 0) return rows;
        using var command = Command("""
            SELECT owner, feature, IFNULL(version, 0), CAST(IFNULL(json, '') AS BLOB) FROM state WHERE owner IS NOT NULL AND feature IS NOT NULL
            """);
        using var reader = command.ExecuteReader();
        while (reader.Read()) rows.Add(new(reader.GetString(0), reader.GetString(1), reader.GetInt32(2), reader.GetFieldValue<byte[]>(3)));
        return rows;
    }

    SqliteCommand Command(string sql)
    {
        var command = connection.CreateCommand();
        command.CommandText = sql;
        return command;
    }
}
