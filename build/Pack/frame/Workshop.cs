using System.Diagnostics;
using System.Reflection;

namespace Pack;

/// <summary>Builds what has changed and puts the whole content together. Results are kept in one cache for all
/// checkouts of this machine; locks keep two of them from building the same thing.</summary>
static class Workshop
{
    static readonly string cache = Environment.GetEnvironmentVariable("QINGLAN_CACHE")
        ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".cache", "qinglan");

    /// <summary>Of this folder, only these shape what a job writes.</summary>
    static readonly string[] bundleWriters = ["build/Pack/frame/Bundle.cs", "build/Pack/frame/Family.cs"];

    /// <summary>False if a source is at fault; every fault is told, not only the first.</summary>
    public static bool Build(Repository repository, Options options)
    {
        var faults = new List<string>();
        var wanted = Families().Where(f => options.Only is null || f.Name == options.Only)
            .SelectMany(f => Pieces(f, repository, options, faults)).ToList();
        var missing = wanted.FindAll(static piece => !Directory.Exists(piece.Folder));
        int done = 0;
        Parallel.ForEach(missing, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, piece =>
        {
            try
            {
                var clock = Stopwatch.StartNew();
                Make(piece);
                int count = Interlocked.Increment(ref done);
                if (clock.Elapsed.TotalSeconds > 1)
                    Console.WriteLine($"[{count}/{missing.Count}] {piece.Name} built in {clock.Elapsed.TotalSeconds:0.0} s");
            }
            catch (Exception e)
            {
                string fault = e is SourceException ? e.Message : $"{piece.Name}: {e}";
                lock (faults) faults.Add(fault);
            }
        });
        foreach (string fault in faults.Distinct()) Console.Error.WriteLine(fault);
        if (faults.Count == 0) Assemble(repository, wanted, complete: options.Only is null);
        return faults.Count == 0;
    }

    sealed record Piece(string Name, string Folder, Job Job);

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
                return new Piece(name, Path.Combine(cache, name, $"{tool}-{digest}{(options.Draft ? "-draft" : "")}"), job);
            })];
        }
        catch (SourceException e)
        {
            faults.Add(e.Message);
            return [];
        }
    }

    static void Make(Piece piece)
    {
        using var mine = Lock(piece.Folder + ".lock");
        if (Directory.Exists(piece.Folder)) return;
        using var heavy = piece.Job.Heavy ? Lock(Path.Combine(cache, "heavy.lock")) : null;
        var output = new Output();
        piece.Job.Build(output);
        string draft = piece.Folder + ".new";
        if (Directory.Exists(draft)) Directory.Delete(draft, recursive: true);
        Directory.CreateDirectory(draft);
        output.Write(draft);
        Directory.Move(draft, piece.Folder);
    }

    /// <summary>Waits until no other process holds the lock; the system frees it even if that process dies.</summary>
    static FileStream Lock(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        while (true)
            try
            {
                return new FileStream(file, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
            }
            catch (IOException)
            {
                Task.Delay(200).GetAwaiter().GetResult();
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
        from.CopyTo(target, overwrite: true);
        to.LastWriteTimeUtc = from.LastWriteTimeUtc;
    }
}
