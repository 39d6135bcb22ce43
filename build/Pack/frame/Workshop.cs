using System.Reflection;

namespace Pack;

/// <summary>Builds what has changed and puts the whole content together. Results are kept in one cache for all
/// checkouts of this machine.</summary>
static class Workshop
{
    /// <summary>Of this folder, only these shape what a job writes.</summary>
    static readonly string[] bundleWriters = ["build/Pack/frame/Bundle.cs", "build/Pack/frame/Output.cs"];

    static readonly TimeSpan BetweenTries = TimeSpan.FromSeconds(5);
    /// <summary>Bytes for the largest map and its copy.</summary>
    const long RoomForAPiece = 20_000_000;

    /// <summary>False if a source is at fault; every fault is told, not only the first.</summary>
    public static bool Build(Repository repository, Options options) => Guarded(faults =>
    {
        var wanted = Pieces(repository, options, faults).FindAll(piece => piece.Job.Realm || !options.Realm);
        Cache.MarkUsed(wanted.Where(static piece => piece.Exists).Select(static piece => piece.Folder));
        var missing = wanted.FindAll(piece => !piece.Exists && !(options.Start && piece.Job.MissesStart));
        new Queue(missing, faults, options.Percent, options.Start).Run();
        if (faults.Count == 0) Assemble(repository, wanted, options.Complete);
        if (options is { Complete: true, Start: false }) Cache.Clean();
    });

    /// <summary>Makes what the game has started without, as long as it runs.</summary>
    /// <param name="game">The number of its process.</param>
    public static bool BuildBeside(Repository repository, int game) => Guarded(faults =>
    {
        var coming = new Coming(repository, Pieces(repository, new(Draft: false, Only: null), faults));
        using var watch = new Timer(_ =>
        {
            // Whatever is half done is begun anew by the next start.
            if (!Runs(game)) Environment.Exit(0);
            try
            {
                coming.TellProgress();
            }
            catch (Exception e) when (Cache.IsUnusable(e))
            {
                // The piece itself will say that the disk is full.
            }
        }, null, TimeSpan.Zero, TimeSpan.FromSeconds(1));
        // One at a time: the game needs memory too, and the nearest map comes sooner.
        while (coming.Take() is { } piece) MakeOnceThereIsRoom(piece, coming, faults);
        Cache.Clean();
    });

    /// <summary>While the disk is full, it tries again now and then: whoever makes room need not start the game anew.</summary>
    static void MakeOnceThereIsRoom(Piece piece, Coming coming, List<string> faults)
    {
        while (true)
            try
            {
                // Said before the painting, which takes a while: whoever asks for the way there meanwhile would pay for nothing.
                var disk = new DriveInfo(Directory.CreateDirectory(Cache.Folder).FullName);
                if (disk.AvailableFreeSpace < RoomForAPiece) throw new IOException("The disk is full");
                new Queue([piece], faults, made: coming.Place).Run();
                coming.LacksRoom = false;
                return;
            }
            catch (IOException e) when (Cache.IsUnusable(e))
            {
                if (!coming.LacksRoom) Console.Error.WriteLine($"The content cannot be written: {e.Message}");
                coming.LacksRoom = true;
                Thread.Sleep(BetweenTries);
            }
    }

    static bool Guarded(Action<List<string>> build)
    {
        var faults = new List<string>();
        try
        {
            build(faults);
        }
        catch (Exception e) when (Cache.IsUnusable(e))
        {
            // A full disk or a folder that takes no files stops everything, and says so once.
            faults.Add($"The content cannot be written: {e.Message}");
        }
        foreach (string fault in faults.Distinct()) Console.Error.WriteLine(fault);
        return faults.Count == 0;
    }

    static bool Runs(int process)
    {
        try
        {
            using var found = System.Diagnostics.Process.GetProcessById(process);
            return !found.HasExited;
        }
        catch (ArgumentException)
        {
            return false;
        }
    }

    static List<Piece> Pieces(Repository repository, Options options, List<string> faults)
    {
        List<Piece> pieces = [.. Families().Where(f => options.Only is null || f.Name == options.Only).SelectMany(f => Pieces(f, repository, options, faults))];
        foreach (var piece in pieces) piece.DropIfSpoilt(repository.Result);
        return pieces;
    }

    /// <summary>The code that shapes what the family writes. build/Check compares it with what the compiled code calls.</summary>
    public static string[] ToolOf(Family family) => [$"build/Pack/{family.Name}", .. bundleWriters, .. family.AlsoReads];

    public static IEnumerable<Family> Families() => Assembly.GetExecutingAssembly().GetTypes()
        .Where(t => t.IsSubclassOf(typeof(Family)) && !t.IsAbstract)
        .Select(t => (Family)Activator.CreateInstance(t)!).OrderBy(f => f.Name, StringComparer.Ordinal);

    static List<Piece> Pieces(Family family, Repository repository, Options options, List<string> faults)
    {
        try
        {
            if (!family.HasDrafts) options = options with { Draft = false };
            string tool = repository.Digest(ToolOf(family), family.ReadByJobs);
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

    /// <summary>Copies the results into this checkout and removes what no source makes any more. A note stands for each piece
    /// that is still to come.</summary>
    static void Assemble(Repository repository, List<Piece> pieces, bool complete)
    {
        using var mine = repository.LockResult();
        var kept = new HashSet<string>();
        foreach (var piece in pieces)
        {
            if (!piece.Exists)
            {
                kept.Add(Coming.Announce(repository, piece));
                continue;
            }
            foreach (string target in piece.CopyTo(repository.Result))
                if (!kept.Add(target))
                    throw new InvalidOperationException($"{piece.Name} makes {Path.GetFileName(target)}, which another piece makes too");
        }
        if (!complete) return;
        Directory.CreateDirectory(repository.Result);
        foreach (string file in Directory.GetFiles(repository.Result, "*", SearchOption.AllDirectories))
            if (!kept.Contains(file)) File.Delete(file);
    }
}
