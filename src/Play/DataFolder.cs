namespace Play;

/// <summary>The player's own folder for the game. If the program only shows something, it gets an empty folder, which is deleted at the
/// end.</summary>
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
            // Checks that new files can be created in the folder. Opening the lock file does not prove that, as an earlier run may have left it
            // there.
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

    /// <summary>The folder of the small world. It has a lock of its own, so that a game with the same data can join a world that runs
    /// alone.</summary>
    public static DataFolder OfRealm(Options options) => new(System.IO.Path.Combine(options.Data ?? Folders.Data(), "realm"));

    public void Dispose()
    {
        held?.Dispose();
        if (passing) Directory.Delete(Path, recursive: true);
    }

    /// <summary>Locks the folder, as two games would overwrite each other's accounts and settings. The system releases the lock when the program
    /// ends.</summary>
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
