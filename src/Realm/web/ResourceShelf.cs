using System.Security.Cryptography;

namespace Realm;

/// <param name="path">The file's path below the client's content folder.</param>
/// <param name="sha256">The hash of the whole file, in hexadecimal digits.</param>
sealed record Resource(string path, long size, string sha256);

/// <summary>The archives that clients download. Only files on this list can be fetched.</summary>
sealed class ResourceShelf(string? folder)
{
    readonly Lazy<Resource[]> files = new(() => folder is null ? [] : [.. Directory.GetFiles(folder, "*.trove", SearchOption.AllDirectories)
        .Order(StringComparer.Ordinal).Select(file => Describe(folder, file))]);

    public Resource[] Files => files.Value;

    /// <summary>Returns the file's full path; null if it is not on the list.</summary>
    public string? Find(string path) => Array.Exists(Files, f => f.path == path) ? Path.GetFullPath(Path.Combine(folder!, path)) : null;

    static Resource Describe(string folder, string file)
    {
        using var content = File.OpenRead(file);
        return new(Path.GetRelativePath(folder, file).Replace('\\', '/'), content.Length, Convert.ToHexStringLower(SHA256.HashData(content)));
    }
}
