using System.Security.Cryptography;

namespace Realm;

/// <param name="path">Below the content folder of a client.</param>
/// <param name="sha256">Of the whole file, in hexadecimal digits.</param>
sealed record Resource(string path, long size, string sha256);

/// <summary>The archives that clients shall have. Only what is on the list can be fetched.</summary>
sealed class ResourceShelf(string? folder)
{
    readonly Lazy<Resource[]> files = new(() => folder is null ? [] : [.. Directory.GetFiles(folder, "*.trove", SearchOption.AllDirectories)
        .Order(StringComparer.Ordinal).Select(file => Describe(folder, file))]);

    public Resource[] Files => files.Value;

    /// <summary>Null if it is not on the list.</summary>
    public string? Find(string path) => Array.Exists(Files, f => f.path == path) ? Path.GetFullPath(Path.Combine(folder!, path)) : null;

    static Resource Describe(string folder, string file)
    {
        using var content = File.OpenRead(file);
        return new(Path.GetRelativePath(folder, file).Replace('\\', '/'), content.Length, Convert.ToHexStringLower(SHA256.HashData(content)));
    }
}
