namespace Pack;

/// <summary>One kind of content, such as maps or sounds. Its sources lie in content/NAME, its generator in
/// build/Pack/NAME: a change in either builds it anew. Families are found by reflection.</summary>
abstract class Family
{
    /// <summary>Name of both folders.</summary>
    public abstract string Name { get; }

    /// <summary>Further folders or files, from the repository's root, on which the result depends.</summary>
    public virtual string[] AlsoReads => [];

    /// <summary>A folder of the generator whose files count only for the jobs that name them among their sources.</summary>
    public virtual string? ReadByJobs => null;

    /// <summary>Makes something quicker and coarser for tests. Otherwise tests and players share one result.</summary>
    public virtual bool HasDrafts => false;

    /// <summary>The work, cut into pieces that can be built and cached each by itself.</summary>
    public abstract IEnumerable<Job> Jobs(Repository repository, Options options);
}

/// <param name="Name">Unique in its family.</param>
/// <param name="Sources">The files that this piece is made from; folders stand for all files in them.</param>
/// <param name="Build">Writes the assets; may run beside other jobs.</param>
/// <param name="Heavy">Takes so much memory that only one such job runs on the machine at a time.</param>
sealed record Job(string Name, string[] Sources, Action<Output> Build, bool Heavy = false);

sealed record Options(bool Draft, string? Only);

/// <summary>A fault in a source file, told with its place.</summary>
sealed class SourceException(string message) : Exception(message)
{
    public SourceException(string file, int line, string fault) : this($"{file}:{line}: {fault}") { }
}

/// <summary>Takes the assets of one job. A bundle is a zip file that the game asks for by path: most hold one asset.</summary>
sealed class Output
{
    readonly Dictionary<string, List<(string Entry, byte[] Bytes)>> bundles = [];

    public IEnumerable<string> Bundles => bundles.Keys;

    /// <summary>Adds an asset in a bundle of its own: Add("UI/Prefab/ui_bag.layout", …) is asked for as "UI/Prefab/ui_bag".</summary>
    public void Add(string path, byte[] bytes) =>
        Add(Path.ChangeExtension(path, null), Path.GetFileName(path), bytes);

    /// <summary>Adds one of several assets that travel together.</summary>
    public void Add(string bundle, string entry, byte[] bytes)
    {
        string name = $"assets/resources/{bundle.ToLowerInvariant()}.trove";
        if (!bundles.TryGetValue(name, out var entries)) bundles[name] = entries = [];
        entries.Add((entry, bytes));
    }

    public void Write(string folder)
    {
        foreach (var (name, entries) in bundles)
        {
            string file = Path.Combine(folder, name);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            Bundle.Write(file, entries);
        }
    }
}
