namespace Showcase;

static class BuiltContent
{
    /// <summary>It lies in the checkout from which the program runs; null until it is built.</summary>
    public static string? Folder { get; } = Find(new(AppContext.BaseDirectory));

    /// <summary>No file is being read in the background afterwards.</summary>
    public static void FinishLoads() => Uploads.Advance(all: true);

    static string? Find(DirectoryInfo? folder) => folder is null ? null
        : Path.Combine(folder.FullName, ".build", "content") is var content && Directory.Exists(content) ? content : Find(folder.Parent);
}
