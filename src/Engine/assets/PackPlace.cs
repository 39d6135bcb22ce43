namespace Engine;

/// <summary>Where a pack's files lie.</summary>
abstract class PackPlace
{
    /// <summary>The names of the assets, without extensions, since several files may make up one asset.</summary>
    public abstract IReadOnlyList<string> Names { get; }

    /// <summary>The archive that holds an asset, and its name in there if the archive may hold others too;
    /// null if there is none. Any thread may ask.</summary>
    public abstract (string File, string? Name)? Find(string path);

    protected static string Stem(string entry) => Path.ChangeExtension(entry, null);
}

/// <summary>One archive, whose assets are asked for by their names.</summary>
sealed class PackFile : PackPlace
{
    readonly string file;

    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public PackFile(string file)
    {
        this.file = file;
        using var archive = new Archive(file);
        Names = [.. archive.Entries.Select(Stem).Distinct(StringComparer.OrdinalIgnoreCase)];
    }

    public override IReadOnlyList<string> Names { get; }

    public override (string File, string? Name)? Find(string path)
    {
        string? name = Named(path, static n => n) ?? Named(path, Path.GetFileName);
        return name is null ? null : (file, name);
    }

    string? Named(string path, Func<string, string?> part)
    {
        foreach (string name in Names)
            if (string.Equals(part(name), part(path), StringComparison.OrdinalIgnoreCase)) return name;
        return null;
    }
}

/// <summary>The content folder: an archive for each asset, at the asset's path in lower case. Assets that belong together may share one archive,
/// which is named like their folder.</summary>
sealed class PackFolder(string content, bool updatable = true) : PackPlace
{
    const string Extension = ".trove";
    readonly string root = Below(Path.GetFullPath(content));

    public override IReadOnlyList<string> Names => field ??=
        [.. ArchivesIn(Path.GetFullPath(content)).Select(f => Stem(f[root.Length..]).Replace('\\', '/')).Order(StringComparer.Ordinal)];

    public static string[] ArchivesIn(string folder) =>
        Directory.Exists(Below(folder)) ? Directory.GetFiles(Below(folder), "*" + Extension, SearchOption.AllDirectories) : [];

    /// <summary>A file that lies in the place of an archive while that is still being made, and tells how far it is.</summary>
    public static string NoteOf(string folder, string path) => Below(folder) + path.ToLowerInvariant() + ".coming";
    /// <summary>A file by which the game asks for an archive to be made before the others.</summary>
    public static string MarkOf(string folder, string path) => Path.ChangeExtension(NoteOf(folder, path), ".awaited");

    public override (string File, string? Name)? Find(string path)
    {
        if (FileAt(path) is { } own) return (own, null);
        int slash = path.LastIndexOf('/');
        return slash > 0 && FileAt(path[..slash]) is { } shared ? (shared, path[(slash + 1)..]) : null;
    }

    string? FileAt(string path) =>
        (updatable && Pack.UpdateFolder is { } updates ? FileAt(Below(updates), path) : null) ?? FileAt(root, path);

    static string? FileAt(string root, string path)
    {
        string file = Path.GetFullPath(root + path.ToLowerInvariant() + Extension);
        return file.StartsWith(root, StringComparison.Ordinal) && File.Exists(file) ? file : null;
    }

    static string Below(string folder) => Path.Combine(folder, "assets", "resources") + Path.DirectorySeparatorChar;
}
