namespace Play;

/// <summary>The player's own folder for the game. Whoever only shows something gets an empty one that goes afterwards.</summary>
sealed class DataFolder : IDisposable
{
    readonly bool passing;

    public DataFolder(Options options)
    {
        passing = options is { Data: null, Show: not null };
        Path = passing ? Directory.CreateTempSubdirectory("qinglan-").FullName : options.Data ?? Folders.Data();
    }

    public string Path { get; }

    public void Dispose()
    {
        if (passing) Directory.Delete(Path, recursive: true);
    }
}
