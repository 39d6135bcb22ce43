namespace Pack;

/// <summary>A job with the place of its result, whose name changes with everything that the result depends on.</summary>
sealed record Piece(string Name, string Folder, Job Job)
{
    Output? output;

    public bool Exists => Directory.Exists(Folder);
    /// <summary>From 0 to 1.</summary>
    public float Part => Exists ? 1 : output?.Part ?? 0;

    /// <summary>The folder appears in one step, when it is complete: whatever ends the program, the next run goes on from there.</summary>
    public void Make()
    {
        using var mine = Cache.Lock(Folder + ".lock");
        if (Exists) return;
        using var heavy = Job.Heavy is { } kind ? Cache.Lock(Path.Combine(Cache.Folder, kind + ".lock")) : null;
        output = new Output();
        Job.Build(output);
        string draft = Folder + ".new";
        if (Directory.Exists(draft)) Directory.Delete(draft, recursive: true);
        Directory.CreateDirectory(draft);
        output.Write(draft);
        Directory.Move(draft, Folder);
        output = null;
    }

    /// <summary>Copies the result into a folder, and names the files there.</summary>
    public List<string> CopyTo(string folder)
    {
        var targets = new List<string>();
        foreach (string file in Directory.GetFiles(Folder, "*", SearchOption.AllDirectories))
        {
            targets.Add(Path.Combine(folder, Path.GetRelativePath(Folder, file)));
            Copy(file, targets[^1]);
        }
        return targets;
    }

    static void Copy(string file, string target)
    {
        var (from, to) = (new FileInfo(file), new FileInfo(target));
        if (to.Exists && to.Length == from.Length && to.LastWriteTimeUtc == from.LastWriteTimeUtc) return;
        to.Directory!.Create();
        // A game that runs meanwhile reads the old file or the new one, never a part.
        var draft = from.CopyTo(target + ".new", overwrite: true);
        draft.LastWriteTimeUtc = from.LastWriteTimeUtc;
        draft.MoveTo(target, overwrite: true);
    }
}
