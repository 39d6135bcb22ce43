namespace Pack;

/// <summary>The folder in which all checkouts of this machine keep what they have built; locks keep two of them from
/// building the same thing.</summary>
static class Cache
{
    static readonly TimeSpan kept = TimeSpan.FromDays(30);

    public static readonly string Folder = Environment.GetEnvironmentVariable("QINGLAN_CACHE")
        ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".cache", "qinglan");

    /// <summary>True if the disk is full or the cache's folder cannot be written: every further piece would fail in the same way. A missing source
    /// file throws an exception of another type.</summary>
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

    /// <summary>Takes the lock, or returns null if another process holds it.</summary>
    static FileStream? TryLock(string file)
    {
        // The error codes of Linux and Windows for a locked file. Waiting would not help against any other error.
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

    /// <summary>Notes that these results are in use: the time of a result's folder tells when it was used last.</summary>
    public static void MarkUsed(IEnumerable<string> folders)
    {
        var now = DateTime.UtcNow;
        foreach (string folder in folders)
            if (now - Directory.GetLastWriteTimeUtc(folder) > TimeSpan.FromDays(1)) Directory.SetLastWriteTimeUtc(folder, now);
    }

    /// <summary>Deletes the results that no checkout has used for a month.</summary>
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
                    // Another process may have deleted this result meanwhile.
                    if (Directory.Exists(result)) Delete(result);
                    File.Delete(result + ".lock");
                }
    }

    /// <summary>Renames the result's folder before it is deleted: if the program is stopped halfway, half a result must not look like a whole
    /// one.</summary>
    public static void Delete(string result)
    {
        string nameless = Path.Combine(Path.GetDirectoryName(result)!, Path.GetRandomFileName());
        Directory.Move(result, nameless);
        Directory.Delete(nameless, recursive: true);
    }
}
