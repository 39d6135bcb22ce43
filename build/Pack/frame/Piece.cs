namespace Pack;

/// <summary>A job and the folder of its result. The folder's name contains digests of everything on which the result depends.</summary>
sealed record Piece(string Name, string Folder, Job Job)
{
    Output? output;
    /// <summary>The finished assets, while they cannot be written because the disk is full.</summary>
    Output? unwritten;

    public bool Exists => Directory.Exists(Folder);
    /// <summary>How much of the piece is done, from 0 to 1.</summary>
    public float Part => Exists ? 1 : output?.Part ?? 0;

    /// <summary>Makes the result, unless it exists. Its folder appears in one step, when it is complete: so the next run can continue the work,
    /// wherever this one is stopped.</summary>
    /// <param name="careful">True if the work must not begin while other programs have taken too much memory.</param>
    /// <exception cref="OutOfMemoryException">There is not enough memory now.</exception>
    public void Make(bool careful = false)
    {
        using var mine = Cache.Lock(Folder + ".lock");
        if (Exists) return;
        using var heavy = Job.Heavy is { } kind ? Cache.Lock(Path.Combine(Cache.Folder, kind + ".lock")) : null;
        if (unwritten is null)
        {
            // This is asked behind the locks, where no painter of a second game is at work on the same piece.
            if (careful && !Memory.HasRoom()) throw new OutOfMemoryException();
            output = new Output();
            try
            {
                Job.Build(output);
            }
            finally
            {
                if (Job.Heavy is not null) Memory.GiveBack();
            }
            unwritten = output;
        }
        string draft = Folder + ".new";
        if (Directory.Exists(draft)) Directory.Delete(draft, recursive: true);
        try
        {
            Directory.CreateDirectory(draft);
            unwritten.Write(draft);
            Directory.Move(draft, Folder);
        }
        catch (IOException)
        {
            // Half a result would only take room on a full disk.
            if (Directory.Exists(draft)) Directory.Delete(draft, recursive: true);
            throw;
        }
        output = null;
        unwritten = null;
    }

    /// <summary>Deletes a damaged result, so that it is made anew: a power cut may have emptied some of its files, or somebody may have deleted
    /// them.</summary>
    /// <param name="target">The folder into which results are copied. A file that has already been copied there is not checked again.</param>
    public void DropIfSpoilt(string target)
    {
        if (!IsSpoilt(target)) return;
        using var mine = Cache.Lock(Folder + ".lock");
        // Another process may have made the result anew already.
        if (IsSpoilt(target)) Cache.Delete(Folder);
    }

    bool IsSpoilt(string target) => Exists
        && (Directory.GetDirectories(Folder, "*", SearchOption.AllDirectories).Any(static place => !Directory.EnumerateFileSystemEntries(place).Any())
            || Files(target).Any(static pair => !IsCopied(pair.File, pair.Target) && !Engine.Archive.CanOpen(pair.File)));

    /// <summary>Copies the result into a folder, and returns the paths of the copies.</summary>
    public List<string> CopyTo(string folder)
    {
        var targets = new List<string>();
        foreach (var (file, target) in Files(folder))
        {
            if (!IsCopied(file, target)) Copy(file, target);
            targets.Add(target);
        }
        return targets;
    }

    IEnumerable<(string File, string Target)> Files(string folder) => Directory.GetFiles(Folder, "*", SearchOption.AllDirectories)
        .Select(file => (file, Path.Combine(folder, Path.GetRelativePath(Folder, file))));

    static bool IsCopied(string file, string target)
    {
        var (from, to) = (new FileInfo(file), new FileInfo(target));
        return to.Exists && to.Length == from.Length && to.LastWriteTimeUtc == from.LastWriteTimeUtc;
    }

    static void Copy(string file, string target)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(target)!);
        // Writes the copy beside the target and then renames it: a running game reads the old file or the new one, never a part.
        string draft = target + ".new";
        try
        {
            File.Copy(file, draft, overwrite: true);
            File.SetLastWriteTimeUtc(draft, File.GetLastWriteTimeUtc(file));
            File.Move(draft, target, overwrite: true);
        }
        catch (IOException)
        {
            File.Delete(draft);
            throw;
        }
    }
}
