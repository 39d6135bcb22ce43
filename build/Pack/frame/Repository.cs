using System.Security.Cryptography;
using System.Text;

namespace Pack;

/// <summary>The checkout: where the sources lie, and digests over them.</summary>
sealed record Repository(string Root)
{
    public string Content => Path.Combine(Root, "content");
    public string Result => Path.Combine(Root, ".build", "content");

    /// <summary>Locks the finished content of this checkout, so that no other process changes it meanwhile.</summary>
    public FileStream LockResult() => Cache.Lock(Result + ".lock");

    public static Repository Find() => new(Rules.Checkout.Root);

    /// <summary>All files of a folder below content, in a fixed order; none if there is no such folder.</summary>
    public string[] Files(string folder, string pattern = "*")
    {
        string path = Path.Combine(Content, folder);
        return Directory.Exists(path)
            ? [.. Directory.GetFiles(path, pattern, SearchOption.AllDirectories).Order(StringComparer.Ordinal)]
            : [];
    }

    /// <summary>A digest over names and bytes of files and folders.</summary>
    /// <param name="except">A folder that is left out.</param>
    public string Digest(IEnumerable<string> paths, string? except = null)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (string path in paths.Select(p => Path.Combine(Root, p)))
            foreach (string file in Expand(path))
            {
                if (except is not null && file.StartsWith(Path.Combine(Root, except), StringComparison.Ordinal)) continue;
                hash.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(Root, file)));
                hash.AppendData(File.ReadAllBytes(file));
            }
        return Convert.ToHexString(hash.GetHashAndReset())[..24].ToLowerInvariant();
    }

    static IEnumerable<string> Expand(string path) => Directory.Exists(path)
        ? Directory.GetFiles(path, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
        : File.Exists(path) ? [path] : [];
}
