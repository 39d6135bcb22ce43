using System.Text.Json;

namespace Qinglan;

/// <summary>Finds out what the game has to download.</summary>
[NotForScripts]
sealed class AssetBundleCompare : Singleton<AssetBundleCompare>
{
    /// <summary>Scripts come with the program only: nothing that was downloaded is run.</summary>
    const string Scripts = "luascripts";
    const string Archives = "assets/resources/";
    const int LongestPath = 200, LargestFile = 1 << 30;

    /// <summary>Stays between logins.</summary>
    public override void clearData() { }

    /// <summary>The rows of a list; null if it is none, or wants to put something elsewhere than among the archives.</summary>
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

    /// <summary>Those that neither the program brought nor an earlier update.</summary>
    public static List<bundleSet> Missing(List<bundleSet> list) => list.FindAll(row => !row.IsStored() && !row.IsIn(App.ContentFolder));

    static bool IsArchive(ResourceRow? row) =>
        row is { path.Length: <= LongestPath, size: >= 0 and <= LargestFile, sha256.Length: 64 } && row.sha256.All(char.IsAsciiHexDigit)
        && row.path.StartsWith(Archives, StringComparison.Ordinal) && row.path.EndsWith(BundleMemManager.BUNDLE_SUFFIX, StringComparison.Ordinal)
        && row.path.Split('/').All(IsPlainName) && !row.path.StartsWith(Archives + Scripts, StringComparison.OrdinalIgnoreCase);

    /// <summary>One that no file system takes for another name, or for a way to another folder.</summary>
    static bool IsPlainName(string name) =>
        name is [not ('.' or ' '), ..] and [.., not ('.' or ' ')] && name.All(c => char.IsLetterOrDigit(c) || "_-. ".Contains(c));

    sealed record ResourceList(List<ResourceRow> files);
    sealed record ResourceRow(string path, long size, string sha256);
}
