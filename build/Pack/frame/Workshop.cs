using System.Diagnostics;
using System.Reflection;

namespace Pack;

/// <summary>Builds what has changed and puts the whole content together. Results are kept in one cache for all
/// checkouts of this machine.</summary>
static class Workshop
{
    /// <summary>The only files of build/Pack/frame that affect the bytes of a result.</summary>
    static readonly string[] bundleWriters = ["build/Pack/frame/Bundle.cs", "build/Pack/frame/Output.cs"];

    static readonly TimeSpan BetweenTries = TimeSpan.FromSeconds(5), AfterAKill = TimeSpan.FromSeconds(30);
    /// <summary>The free bytes on the disk that a piece needs: enough for the largest map and its copy.</summary>
    const long RoomForAPiece = 20_000_000;

    /// <summary>Builds the content and reports all faults, not only the first. Returns false if there are any.</summary>
    public static bool Build(Repository repository, Options options) => Guarded(faults =>
    {
        var wanted = Pieces(repository, options, faults).FindAll(piece => piece.Job.Realm || !options.Realm);
        Cache.MarkUsed(wanted.Where(static piece => piece.Exists).Select(static piece => piece.Folder));
        var missing = wanted.FindAll(piece => !piece.Exists && !(options.Start && piece.Job.MissesStart));
        new Queue(missing, faults, options.Percent, options.Start).Run();
        if (faults.Count == 0) Assemble(repository, wanted, options.Complete);
        if (options is { Complete: true, Start: false }) Cache.Clean();
    });

    /// <summary>Makes the content that was still missing when the game started, as long as the game runs.</summary>
    /// <param name="game">The ID of the game's process.</param>
    /// <param name="again">True if the system has killed this program, as it does when the memory is full, and it was started again.</param>
    public static bool BuildBeside(Repository repository, int game, bool again) => Guarded(faults =>
    {
        var coming = new Coming(repository, Pieces(repository, new(Draft: false, Only: null), faults));
        using var watch = new Timer(_ =>
        {
            // Once the game has ended, the work stops at once. The next start makes a half-finished piece anew.
            if (!Runs(game)) Environment.Exit(0);
            try
            {
                coming.TellProgress();
            }
            catch (Exception e) when (Cache.IsUnusable(e))
            {
                // A full disk is reported when the piece itself is written.
            }
        }, null, TimeSpan.Zero, TimeSpan.FromSeconds(1));
        if (again)
        {
            coming.Lack = Engine.Pack.LacksMemory;
            Thread.Sleep(AfterAKill);
        }
        // One piece at a time: the game needs memory too, and the map that the player needs next is finished sooner.
        while (coming.Take() is { } piece)
        {
            var clock = Stopwatch.StartNew();
            if (Make(piece, coming, faults)) continue;
            // It is tried again every few seconds, so that the player need not restart the game once he has made room. Work that has failed after
            // minutes waits as long again, or it would keep a core busy all the time.
            coming.PutBack();
            Thread.Sleep(BetweenTries + clock.Elapsed);
        }
        Cache.Clean();
    });

    /// <summary>Makes a piece. Returns false if the disk or the memory is full.</summary>
    static bool Make(Piece piece, Coming coming, List<string> faults)
    {
        int before = coming.Lack;
        // Once there is memory, the player can wait at the loading screen again while the map is painted.
        if (before == Engine.Pack.LacksMemory && Memory.HasRoom()) coming.Lack = 0;
        string reason = "The memory is full. The other maps are painted once there is room: close other programs.";
        try
        {
            // The room is checked before the long painting, so that the game knows at once that the disk is full. Otherwise a player could pay
            // for an instance whose map cannot be written.
            var disk = new DriveInfo(Directory.CreateDirectory(Cache.Folder).FullName);
            if (disk.AvailableFreeSpace < RoomForAPiece) throw new IOException("The disk is full");
            coming.Lack = new Queue([piece], faults, postpones: true, made: coming.Place).Run() ? 0 : Engine.Pack.LacksMemory;
        }
        catch (IOException e) when (Cache.IsUnusable(e))
        {
            reason = $"The content cannot be written: {e.Message}";
            coming.Lack = Engine.Pack.LacksRoom;
        }
        if (coming.Lack != 0 && coming.Lack != before) Console.Error.WriteLine(reason);
        return coming.Lack == 0;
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
            // A full disk, or a folder that cannot be written, stops the whole build and is reported only once.
            faults.Add($"The content cannot be written: {e.Message}");
        }
        foreach (string fault in faults.Distinct()) Console.Error.WriteLine(fault);
        return faults.Count == 0;
    }

    static bool Runs(int process)
    {
        try
        {
            using var found = Process.GetProcessById(process);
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

    /// <summary>The files and folders of code on which a family's results depend. build/Check compares them with the code that the family
    /// calls.</summary>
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

    /// <summary>Copies the results into this checkout, and deletes files that no source makes any more. A piece that is still to be made gets a note
    /// in its place, see <see cref="Coming"/>.</summary>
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
