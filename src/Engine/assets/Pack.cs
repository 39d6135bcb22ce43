namespace Engine;

/// <summary>A file of assets, or the whole content of the game. Each asset is made once as long as someone refers
/// to it; after that it frees itself.</summary>
public sealed class Pack : EngineObject
{
    static readonly List<Pack> opened = [];
    static Pack? builtIn, shipped;

    readonly Dictionary<(Type, string), AssetLoad> loads = new(new AnyCase());
    readonly PackPlace place;

    public override string Name { get; set; } = "";

    internal Pack(string name, PackPlace place)
    {
        Name = name;
        this.place = place;
        opened.Add(this);
    }

    /// <summary>The game's content, asked for by path: "UI/Prefab/ui_bag".</summary>
    public static Pack BuiltIn => builtIn.Exists ? builtIn : builtIn = new("content", new PackFolder(Host.Options.Content));

    /// <summary>The content as it came with the program, without anything that was downloaded.</summary>
    public static Pack Shipped => shipped.Exists ? shipped : shipped = new("shipped", new PackFolder(Host.Options.Content, updatable: false));

    /// <summary>A folder of downloaded files, which are used in place of those that came with the program; null for none.</summary>
    public static string? UpdateFolder { get; set; }

    /// <summary>The names of all assets, as <see cref="Load{T}"/> takes them.</summary>
    public IReadOnlyList<string> Names => place.Names;

    /// <summary>Opens a file by its full path or its path below the content folder. Null if it is missing or damaged, or lies neither in the content
    /// nor in the data folder.</summary>
    public static Pack? Open(string file)
    {
        var opening = new PackOpening(file);
        opening.FinishNow();
        return opening.Loading.Result;
    }

    public static Loading<Pack> Request(string file)
    {
        var opening = new PackOpening(file);
        Uploads.Start(opening);
        return opening.Loading;
    }

    /// <summary>The archives of a content or update folder that cannot be opened. This works without a <see cref="Host"/>.</summary>
    public static string[] FindDamaged(string folder) =>
        [.. PackFolder.ArchivesIn(folder).AsParallel().Where(file => !Archive.CanOpen(file)).Order(StringComparer.Ordinal)];

    /// <summary>These stand in place of the percentage if the disk or the memory is full. The program that makes the content then waits until there is
    /// room.</summary>
    public const int LacksRoom = -1, LacksMemory = -2;

    /// <summary>The progress of a part of the content that is still being made, as in the first minutes after the game was installed: the percentage
    /// that is done, and when it was last reported. Null if the part is complete, or will not come.</summary>
    public static (int Percent, DateTime Told)? Coming(string path)
    {
        try
        {
            string note = PackFolder.NoteOf(Host.Options.Content, path);
            if (!File.Exists(note)) return null;
            return (int.TryParse(File.ReadAllText(note).Split(' ')[^1], out int percent) ? percent : 0, File.GetLastWriteTimeUtc(note));
        }
        catch (IOException)
        {
            // The part was completed, and its note deleted, just before the note could be read.
            return null;
        }
    }

    /// <summary>Asks for a part that is still being made to be made before the others.</summary>
    public static void Hurry(string path)
    {
        try
        {
            File.Create(PackFolder.MarkOf(Host.Options.Content, path)).Dispose();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // If this fails, the part is made when its turn comes.
        }
    }

    /// <summary>Whether there is such an asset; nothing is loaded or logged.</summary>
    public bool Has<T>(string path) where T : Asset => !Gone && Has(typeof(T), path);

    /// <summary>Loads an asset. Null, and a line in the log, if there is no such asset.</summary>
    public T? Load<T>(string path) where T : Asset
    {
        App.CheckThread();
        if (Gone) return null;
        var load = LoadOf(typeof(T), path);
        load.FinishNow();
        if (!load.Done) Log.ErrorOnce($"{path} needs itself");
        if (load.Result is { } asset) RecentAssets.Keep(asset);
        return (T?)load.Result;
    }

    public Loading<T> Request<T>(string path) where T : Asset
    {
        App.CheckThread();
        if (Gone) return new(result: null);
        var load = Begin(typeof(T), path);
        var loading = new Loading<T>(load);
        load.Then(asset => loading.Finish((T?)asset));
        return loading;
    }

    /// <summary>Frees at once all assets that nobody refers to, instead of some time later.</summary>
    public static Wait ReleaseUnused()
    {
        App.CheckThread();
        return RecentAssets.Release();
    }

    internal bool Has(Type type, string path)
    {
        if (place.Find(path) is not { } found) return false;
        using var bundle = new Archive(found.File);
        return AssetKinds.Choose(type, bundle.Entries, found.Name) is not null;
    }

    /// <summary>Loads an asset from the first open pack that has it.</summary>
    internal static T? Find<T>(string path) where T : Asset => Holding(typeof(T), path).Load<T>(path);
    internal static Loading<T> FindRequest<T>(string path) where T : Asset => Holding(typeof(T), path).Request<T>(path);
    internal static AssetLoad FindLoad(Type type, string path) => Holding(type, path).Begin(type, path);

    internal static Pack? At(string file) => opened.Find(p => p.Name == file);

    /// <summary>The open pack that has the asset. If there is none, the built-in pack, which will report that the asset is missing.</summary>
    static Pack Holding(Type type, string path)
    {
        // An asset that is in memory already is found without a look at the disk.
        if (BuiltIn.loads.TryGetValue((type, path), out var load) && load.Result.Exists) return BuiltIn;
        if (BuiltIn.place.Find(path) is not null) return BuiltIn;
        foreach (var pack in opened)
            if (pack.place.Find(path) is not null) return pack;
        return BuiltIn;
    }

    AssetLoad Begin(Type type, string path)
    {
        var load = LoadOf(type, path);
        if (load is { Begun: false, Done: false }) Uploads.Start(load);
        return load;
    }

    AssetLoad LoadOf(Type type, string path)
    {
        if (loads.TryGetValue((type, path), out var load) && (!load.Done || load.Result.Exists)) return load;
        return loads[(type, path)] = new AssetLoad(place, type, path);
    }

    internal static void Reset()
    {
        foreach (var pack in opened.ToArray()) pack.Destroy();
        RecentAssets.Reset();
        UpdateFolder = null;
    }

    private protected override void Dismantle()
    {
        opened.Remove(this);
        foreach (var load in loads.Values) load.Cancel();
        loads.Clear();
    }

    sealed class AnyCase : IEqualityComparer<(Type Asset, string Path)>
    {
        public bool Equals((Type Asset, string Path) a, (Type Asset, string Path) b) =>
            a.Asset == b.Asset && a.Path.Equals(b.Path, StringComparison.OrdinalIgnoreCase);

        public int GetHashCode((Type Asset, string Path) key) => HashCode.Combine(key.Asset, key.Path.GetHashCode(StringComparison.OrdinalIgnoreCase));
    }
}

sealed class PackOpening : BackgroundJob
{
    readonly string file;
    PackFile? opened;

    public PackOpening(string file)
    {
        this.file = Path.GetFullPath(file, Path.GetFullPath(Host.Options.Content));
        Loading = new(this);
    }

    public Loading<Pack> Loading { get; }

    protected override void Work()
    {
        if ((IsBelow(Host.Options.Content) || IsBelow(Files.Folder)) && File.Exists(file)) opened = new PackFile(file);
    }

    bool IsBelow(string folder) => file.StartsWith(Path.GetFullPath(folder + Path.DirectorySeparatorChar), StringComparison.Ordinal);

    protected override void Finish(Exception? fault)
    {
        if (fault is not null) Log.ErrorOnce($"{file} cannot be read: {fault.Message}");
        else if (opened is null) Log.Missing($"no file {file}");
    }

    protected override void TellFollowers() =>
        Loading.Finish(opened is null ? null : Pack.At(file) ?? new Pack(file, opened));
}
