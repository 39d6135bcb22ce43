namespace Pack;

/// <summary>A job with the place of its result, whose name changes with everything that the result depends on.</summary>
sealed record Piece(string Name, string Folder, Job Job)
{
    Output? output;
    /// <summary>It was made while the disk was full.</summary>
    Output? unwritten;

    public bool Exists => Directory.Exists(Folder);
    /// <summary>From 0 to 1.</summary>
    public float Part => Exists ? 1 : output?.Part ?? 0;

    /// <summary>The folder appears in one step, when it is complete: whatever ends the program, the next run goes on from there.</summary>
    public void Make()
    {
        using var mine = Cache.Lock(Folder + ".lock");
        if (Exists) return;
        using var heavy = Job.Heavy is { } kind ? Cache.Lock(Path.Combine(Cache.Folder, kind + ".lock")) : null;
        if (unwritten is null)
        {
            output = new Output();
            Job.Build(output);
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
            // Half a result would keep a full disk full.
            if (Directory.Exists(draft)) Directory.Delete(draft, recursive: true);
            throw;
        }
        output = null;
        unwritten = null;
    }

    /// <summary>Since it was made, a power cut may have emptied files of it, or somebody who cleans up may have deleted them. Then it
    /// is to be made anew.</summary>
    /// <param name="target">What was copied from it into this folder is not looked at again.</param>
    public void DropIfSpoilt(string target)
    {
        if (!IsSpoilt(target)) return;
        using var mine = Cache.Lock(Folder + ".lock");
        // Another process may have made it anew already.
        if (IsSpoilt(target)) Cache.Delete(Folder);
    }

    bool IsSpoilt(string target) => Exists
        && (Directory.GetDirectories(Folder, "*", SearchOption.AllDirectories).Any(static place => !Directory.EnumerateFileSystemEntries(place).Any())
            || Files(target).Any(static pair => !IsCopied(pair.File, pair.Target) && !Engine.Archive.CanOpen(pair.File)));

    /// <summary>Copies the result into a folder, and names the files there.</summary>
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
        // A game that runs meanwhile reads the old file or the new one, never a part.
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
