namespace Engine;

/// <summary>What a decoder gets: one file of a bundle, and a way to its neighbours.</summary>
sealed class AssetSource(string path, string entry, Archive bundle)
{
    readonly List<(Type Asset, string Path)> needed = [];

    /// <summary>The path by which the game asked for the asset.</summary>
    public string Path { get; } = path;
    /// <summary>The file's own name with its extension.</summary>
    public string Entry { get; } = entry;
    public byte[] Bytes => field ??= bundle.Read(Entry)!;
    public int Length => bundle.Length(Entry)!.Value;

    public (uint Checksum, int Length) Digest => bundle.DigestOf(Entry);

    /// <summary>Reads the file into memory that the decoder provides, which must be as long as the file. Meant for large files.</summary>
    public void Read(Span<byte> bytes) => bundle.Read(Entry, bytes);

    /// <summary>Names of all files in the bundle.</summary>
    public IReadOnlyList<string> Entries => bundle.Entries;
    /// <summary>Another file of the bundle; null if there is none.</summary>
    public byte[]? Read(string entry) => bundle.Read(entry);

    /// <summary>Names another asset without which this one cannot be finished: a request then loads it first,
    /// in the background, and <see cref="Pack.Find{T}"/> has it at once while finishing.</summary>
    public void Needs<T>(string path) where T : Asset => needed.Add((typeof(T), path));

    internal IReadOnlyList<(Type Asset, string Path)> Needed => needed;
}
