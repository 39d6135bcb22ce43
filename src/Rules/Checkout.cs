namespace Rules;

/// <summary>The checkout within which a program runs. The game finds its content there, tests and tools find their sources.</summary>
[NotForScripts]
public static class Checkout
{
    /// <summary>An environment variable that the build scripts set for the programs they start. These programs then accept the content even if its
    /// sources have been edited meanwhile.</summary>
    const string IsBuilt = "CONTENT_IS_BUILT";

    static readonly Lazy<string> root = new(() => Find(new(AppContext.BaseDirectory)));
    static readonly Lazy<string?> fault = new(FindFault);

    public static string Root => root.Value;
    public static string Content => Path.Combine(Root, ".build", "content");

    /// <summary>Why the built content cannot be used; null if it can.</summary>
    public static string? FaultOfContent => fault.Value;

    static string Find(DirectoryInfo? folder) => folder is null ? throw new DirectoryNotFoundException("The program must run within its checkout")
        : File.Exists(Path.Combine(folder.FullName, "Qinglan.slnx")) ? folder.FullName : Find(folder.Parent);

    static string? FindFault()
    {
        if (!Directory.Exists(Content)) return "The content is not built yet: start the game with ./play, or use ./test content.";
        if (Environment.GetEnvironmentVariable(IsBuilt) is not null) return null;
        string[] stamps = [.. ((string[])["content", "content-draft"]).Select(stamp => Path.Combine(Root, ".build", "stamps", stamp)).Where(File.Exists)];
        // Without a stamp the build is not finished: some maps are only made after the first start of the game.
        if (stamps.Length == 0) return "The content is not complete yet: ./test content builds the rest.";
        var built = stamps.Max(File.GetLastWriteTimeUtc);
        var newest = new DirectoryInfo(Path.Combine(Root, "content")).EnumerateFileSystemInfos("*", SearchOption.AllDirectories)
            .MaxBy(source => source.LastWriteTimeUtc)!;
        return newest.LastWriteTimeUtc <= built ? null
            : $"The content is older than {Path.GetRelativePath(Root, newest.FullName)}: ./test content builds it anew.";
    }
}
