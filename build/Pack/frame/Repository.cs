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

    /// <summary>A digest over names and contents of files and folders, in which a change of comments in C# code changes nothing.</summary>
    /// <param name="except">A folder that is left out.</param>
    public string Digest(IEnumerable<string> paths, string? except = null)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (string path in paths.Select(p => Path.Combine(Root, p)))
            foreach (string file in Expand(path))
            {
                if (except is not null && file.StartsWith(Path.Combine(Root, except), StringComparison.Ordinal)) continue;
                hash.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(Root, file)));
                hash.AppendData(file.EndsWith(".cs", StringComparison.Ordinal) ? Encoding.UTF8.GetBytes(Code(file)) : File.ReadAllBytes(file));
            }
        return Convert.ToHexString(hash.GetHashAndReset())[..24].ToLowerInvariant();
    }

    /// <summary>The text of a C# file without the lines that hold only a comment.</summary>
    public static string Code(string file) => string.Join('\n', File.ReadLines(file).Where(static line => !IsComment(line)));

    /// <summary>True if the line holds only a comment, wherever it stands in the code. Within /* */, a line with // may end the comment, and code may
    /// follow. The line could also belong to a text of several lines: build/Check makes sure that no text has such a line.</summary>
    public static bool IsComment(string line) => line.TrimStart() is ['/', '/', .. var words] && !words.Contains("*/");

    static IEnumerable<string> Expand(string path) => Directory.Exists(path)
        ? Directory.GetFiles(path, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
        : File.Exists(path) ? [path] : [];
}
