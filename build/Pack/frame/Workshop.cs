using System.Reflection;

namespace Pack;

/// <summary>Builds what has changed and puts the whole content together. Results are kept in one cache for all
/// checkouts of this machine.</summary>
static class Workshop
{
    /// <summary>Of this folder, only these shape what a job writes.</summary>
    static readonly string[] bundleWriters = ["build/Pack/frame/Bundle.cs", "build/Pack/frame/Output.cs"];

    /// <summary>False if a source is at fault; every fault is told, not only the first.</summary>
    public static bool Build(Repository repository, Options options)
    {
        var faults = new List<string>();
        var wanted = Families().Where(f => options.Only is null || f.Name == options.Only)
            .SelectMany(f => Pieces(f, repository, options, faults)).ToList();
        var missing = wanted.FindAll(static piece => !Directory.Exists(piece.Folder));
        try
        {
            Cache.MarkUsed(wanted.Except(missing).Select(static piece => piece.Folder));
            new Queue(missing, faults, options.Percent).Run();
            if (faults.Count == 0) Assemble(repository, wanted, complete: options.Only is null);
            if (options.Only is null) Cache.Clean();
        }
        catch (Exception e) when (Cache.IsUnusable(e))
        {
            // A full disk or a folder that takes no files stops everything, and says so once.
            faults.Add($"The content cannot be written: {e.Message}");
        }
        foreach (string fault in faults.Distinct()) Console.Error.WriteLine(fault);
        return faults.Count == 0;
    }

    static IEnumerable<Family> Families() => Assembly.GetExecutingAssembly().GetTypes()
        .Where(t => t.IsSubclassOf(typeof(Family)) && !t.IsAbstract)
        .Select(t => (Family)Activator.CreateInstance(t)!).OrderBy(f => f.Name, StringComparer.Ordinal);

    static List<Piece> Pieces(Family family, Repository repository, Options options, List<string> faults)
    {
        try
        {
            if (!family.HasDrafts) options = options with { Draft = false };
            string tool = repository.Digest([$"build/Pack/{family.Name}", .. bundleWriters, .. family.AlsoReads], family.ReadByJobs);
            return [.. family.Jobs(repository, options).Select(job =>
            {
                string name = $"{family.Name}/{job.Name}";
                string digest = repository.Digest(job.Sources);
                return new Piece(name, Path.Combine(Cache.Folder, name, $"{tool}-{digest}{(options.Draft ? "-draft" : "")}"), job);
            })];
        }
        catch (SourceException e)
        {
            faults.Add(e.Message);
            return [];
        }
    }

    /// <summary>Links the results into this checkout and removes what no source makes any more.</summary>
    static void Assemble(Repository repository, List<Piece> pieces, bool complete)
    {
        var kept = new HashSet<string>();
        foreach (var piece in pieces)
            foreach (string file in Directory.GetFiles(piece.Folder, "*", SearchOption.AllDirectories))
            {
                string target = Path.Combine(repository.Result, Path.GetRelativePath(piece.Folder, file));
                if (!kept.Add(target))
                    throw new InvalidOperationException($"{piece.Name} makes {Path.GetFileName(target)}, which another piece makes too");
                Place(file, target);
            }
        if (!complete) return;
        Directory.CreateDirectory(repository.Result);
        foreach (string file in Directory.GetFiles(repository.Result, "*", SearchOption.AllDirectories))
            if (!kept.Contains(file)) File.Delete(file);
    }

    static void Place(string file, string target)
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
