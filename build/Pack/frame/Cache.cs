namespace Pack;

/// <summary>The folder in which all checkouts of this machine keep what they have built; locks keep two of them from
/// building the same thing.</summary>
static class Cache
{
    static readonly TimeSpan kept = TimeSpan.FromDays(30);

    public static readonly string Folder = Environment.GetEnvironmentVariable("QINGLAN_CACHE")
        ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".cache", "qinglan");

    /// <summary>The disk is full, or the folder takes no files: each further piece would fail in the same way. A source that
    /// is missing has a type of its own.</summary>
    public static bool IsUnusable(Exception fault) => fault is UnauthorizedAccessException || fault.GetType() == typeof(IOException);

    /// <summary>Waits until no other process holds the lock; the system frees it even if that process dies.</summary>
    public static FileStream Lock(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        while (true)
        {
            if (TryLock(file) is { } mine) return mine;
            Task.Delay(200).GetAwaiter().GetResult();
        }
    }

    /// <summary>Null if another process holds it.</summary>
    static FileStream? TryLock(string file)
    {
        // What the systems answer if a file is locked. Any other fault would stay for ever.
        const int locked = 11, lockedOnWindows = unchecked((int)0x80070020);
        try
        {
            return new FileStream(file, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
        }
        catch (IOException e) when (e.HResult is locked or lockedOnWindows)
        {
            return null;
        }
    }

    /// <summary>The time of a result's folder tells when it was used last.</summary>
    public static void MarkUsed(IEnumerable<string> folders)
    {
        var now = DateTime.UtcNow;
        foreach (string folder in folders)
            if (now - Directory.GetLastWriteTimeUtc(folder) > TimeSpan.FromDays(1)) Directory.SetLastWriteTimeUtc(folder, now);
    }

    /// <summary>Deletes what no checkout has used for a month.</summary>
    public static void Clean()
    {
        var oldest = DateTime.UtcNow - kept;
        foreach (string family in Directory.GetDirectories(Folder))
            foreach (string job in Directory.GetDirectories(family))
                foreach (string result in Directory.GetDirectories(job))
                {
                    if (Directory.GetLastWriteTimeUtc(result) > oldest) continue;
                    using var mine = TryLock(result + ".lock");
                    if (mine is null) continue;
                    // Another process may have cleaned here, too.
                    if (Directory.Exists(result)) Delete(result);
                    File.Delete(result + ".lock");
                }
    }

    /// <summary>The game may end meanwhile, and the painter with it: half a result must not look like a whole one.</summary>
    public static void Delete(string result)
    {
        string nameless = Path.Combine(Path.GetDirectoryName(result)!, Path.GetRandomFileName());
        Directory.Move(result, nameless);
        Directory.Delete(nameless, recursive: true);
    }
}
