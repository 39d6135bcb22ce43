namespace Play;

/// <summary>The player's own folder for the game. Whoever only shows something gets an empty one that goes afterwards.</summary>
sealed class DataFolder : IDisposable
{
    readonly bool passing;
    readonly FileStream? held;

    DataFolder(string? path)
    {
        passing = path is null;
        try
        {
            Path = (path is null ? Directory.CreateTempSubdirectory("qinglan-") : Directory.CreateDirectory(path)).FullName;
            // The lock file of an earlier run can be opened also in a folder that takes no new files.
            File.Create(System.IO.Path.Combine(Path, $"probe-{Environment.ProcessId}"), 1, FileOptions.DeleteOnClose).Dispose();
            if (!passing) held = Hold();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new Refusal($"The game cannot write to {path}: {e.Message} --data FOLDER names another place.", Refusal.Failure);
        }
    }

    public string Path { get; }

    public static DataFolder OfGame(Options options) => new(options is { Data: null, Show: not null } ? null : options.Data ?? Folders.Data());

    /// <summary>Held by itself, so that a world that runs alone can be joined with the same data.</summary>
    public static DataFolder OfRealm(Options options) => new(System.IO.Path.Combine(options.Data ?? Folders.Data(), "realm"));

    public void Dispose()
    {
        held?.Dispose();
        if (passing) Directory.Delete(Path, recursive: true);
    }

    /// <summary>Two games would overwrite each other's accounts and settings. The system lets go of the file when the program ends.</summary>
    FileStream Hold()
    {
        try
        {
            return new FileStream(System.IO.Path.Combine(Path, "lock"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
        }
        catch (IOException)
        {
            throw new Refusal($"The game is running already with the data in {Path}; --data FOLDER starts another one.", Refusal.Failure);
        }
    }
}
