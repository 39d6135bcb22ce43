using System.Text.Json;

namespace Qinglan;

/// <summary>Finds out what the game has to download.</summary>
[NotForScripts]
sealed class AssetBundleCompare : Singleton<AssetBundleCompare>
{
    /// <summary>Archives of scripts are never downloaded: only scripts that come with the program are run.</summary>
    const string Scripts = "luascripts";
    const string Archives = "assets/resources/";
    const int LongestPath = 200, LargestFile = 1 << 30;

    /// <summary>There is nothing to clear at a log-out.</summary>
    public override void clearData() { }

    /// <summary>Reads the list of downloadable files. Null if it is no valid list, or if it names a file outside the folder of the
    /// archives.</summary>
    public static List<bundleSet>? Read(string? list)
    {
        try
        {
            var rows = list is null ? null : JsonSerializer.Deserialize<ResourceList>(list)?.files;
            return rows?.TrueForAll(IsArchive) == true ? [.. rows.Select(row => new bundleSet(row.sha256, row.path, $"{row.size}"))] : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>Finds the files that neither came with the program nor with an earlier update.</summary>
    public static List<bundleSet> Missing(List<bundleSet> list) => list.FindAll(row => !row.IsStored() && !row.IsIn(App.ContentFolder));

    static bool IsArchive(ResourceRow? row) =>
        row is { path.Length: <= LongestPath, size: >= 0 and <= LargestFile, sha256.Length: 64 } && row.sha256.All(char.IsAsciiHexDigit)
        && row.path.StartsWith(Archives, StringComparison.Ordinal) && row.path.EndsWith(BundleMemManager.BUNDLE_SUFFIX, StringComparison.Ordinal)
        && row.path.Split('/').All(IsPlainName) && !row.path.StartsWith(Archives + Scripts, StringComparison.OrdinalIgnoreCase);

    /// <summary>True for a name that no file system changes, or takes for a path to another folder.</summary>
    static bool IsPlainName(string name) =>
        name is [not ('.' or ' '), ..] and [.., not ('.' or ' ')] && name.All(c => char.IsLetterOrDigit(c) || "_-. ".Contains(c));

    sealed record ResourceList(List<ResourceRow> files);
    sealed record ResourceRow(string path, long size, string sha256);
}
