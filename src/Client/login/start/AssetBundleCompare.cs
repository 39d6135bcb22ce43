using System.Text.Json;

namespace Qinglan;

/// <summary>Finds out what the game has to download.</summary>
sealed class AssetBundleCompare : Singleton<AssetBundleCompare>
{
    /// <summary>Scripts come with the program only: nothing that was downloaded is run.</summary>
    const string Scripts = "luascripts";
    const string Archives = "assets/resources/";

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

    static bool IsArchive(ResourceRow row) =>
        row.path.StartsWith(Archives, StringComparison.Ordinal) && row.path.EndsWith(BundleMemManager.BUNDLE_SUFFIX, StringComparison.Ordinal)
        && !row.path.Contains("..") && !row.path.StartsWith(Archives + Scripts, StringComparison.OrdinalIgnoreCase)
        && row.size >= 0 && row.sha256.Length == 64 && row.sha256.All(char.IsAsciiHexDigit);

    sealed record ResourceList(List<ResourceRow> files);
    sealed record ResourceRow(string path, long size, string sha256);
}
