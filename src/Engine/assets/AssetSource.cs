namespace Engine;

/// <summary>What a decoder gets: a file of a pack, and a way to its neighbours.</summary>
sealed class AssetSource(string path, string entry, byte[] bytes, Func<string, byte[]?> neighbour)
{
    readonly List<(Type Asset, string Path)> needed = [];

    /// <summary>The path by which the game asked for the asset.</summary>
    public string Path { get; } = path;
    /// <summary>The file's own name with its extension.</summary>
    public string Entry { get; } = entry;
    public byte[] Bytes { get; } = bytes;

    /// <summary>Another file of the same pack; null if there is none.</summary>
    public byte[]? Read(string entry) => neighbour(entry);

    /// <summary>Names another asset without which this one cannot be finished: a request then loads it first,
    /// in the background, and a <see cref="Pack.Find{T}"/> while finishing has it at once.</summary>
    public void Needs<T>(string path) where T : Asset => needed.Add((typeof(T), path));

    internal IReadOnlyList<(Type Asset, string Path)> Needed => needed;
}
