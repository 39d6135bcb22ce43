namespace Engine;

/// <summary>The folder that the game may write to. Any thread may use it.</summary>
public static class Files
{
    public static string Folder { get; private set; } = "";

    /// <summary>Whether the file exists; false also for a file outside the folder.</summary>
    public static bool Exists(string path) => !path.Contains('\0') && FullPathOf(path) is { } file && File.Exists(file);

    /// <summary>The contents of a file; null if there is no such file.</summary>
    public static byte[]? Read(string path)
    {
        string file = Inside(path);
        return File.Exists(file) ? File.ReadAllBytes(file) : null;
    }

    /// <summary>Writes a file. An old one is replaced whole or not at all.</summary>
    public static void Write(string path, ReadOnlySpan<byte> data)
    {
        string file = Inside(path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        string draft = $"{file}.{Environment.ProcessId}-{Environment.CurrentManagedThreadId}.new";
        using (var stream = File.Create(draft))
        {
            stream.Write(data);
            stream.Flush(flushToDisk: true);
        }
        File.Move(draft, file, overwrite: true);
    }

    public static void Delete(string path) => File.Delete(Inside(path));

    /// <summary>Puts a damaged file aside, so that defaults can take its place and nothing is lost.</summary>
    public static void SetAside(string path)
    {
        string file = Inside(path), kept = $"{file}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss-fff}";
        File.Move(file, kept, overwrite: true);
        Log.Warn($"{path} is damaged: it is kept as {Path.GetFileName(kept)}, and defaults are used");
    }

    internal static void Open(string folder) => Folder = Directory.CreateDirectory(folder).FullName;

    /// <summary>The full path of a file in the folder.</summary>
    /// <exception cref="ArgumentException">The file lies outside the folder.</exception>
    public static string Inside(string path) => FullPathOf(path) ?? throw new ArgumentException($"\"{path}\" leaves the data folder");

    static string? FullPathOf(string path)
    {
        string full = Path.GetFullPath(Path.Combine(Folder, path));
        return Folder.Length > 0 && full.StartsWith(Folder + Path.DirectorySeparatorChar, StringComparison.Ordinal) ? full : null;
    }
}
