namespace Qinglan;

// Finds the name of an asset's archive. Features name assets by paths, in capital or small letters, and with or without the folders above.
partial class AssetBundleLoadManager
{
    const string Assets = "Assets/", Resources = "Resources/", Scenery = "Scenes/";

    /// <summary>The archive of tables and texts.</summary>
    public const string ConfigBundle = Assets + Resources + "config";

    /// <summary>The names that were found before, as the same paths are looked up again and again.</summary>
    static readonly Dictionary<(string Prefix, string Origin, string Suffix), string> names = [];
    static readonly Dictionary<string, string> bundles = [];

    /// <summary>Completes a path, so that it begins with "Assets/Resources/".</summary>
    public static void getResourcePath(ref string path)
    {
        if (path.StartsWith(Resources, StringComparison.Ordinal)) path = Assets + path;
        else if (!path.StartsWith(Assets + Resources, StringComparison.Ordinal)) path = Assets + Resources + path;
    }

    /// <summary>The archive of a complete path.</summary>
    public static string ToLowerWithOne(string origin, string suffix) => ToLowerWithTwo(origin, "", suffix);

    /// <summary>The archive of a path below the folder <paramref name="prefix"/>.</summary>
    [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(origin))]
    public static string? ToLowerWithTwo(string? origin, string prefix, string suffix)
    {
        if (origin is null) return null;
        return names.TryGetValue((prefix, origin, suffix), out string? name)
            ? name
            : names[(prefix, origin, suffix)] = (prefix + origin + suffix).ToLowerInvariant();
    }

    public static string getScencePath(string name) => Assets + Resources + Scenery + name;

    /// <summary>The archive of any path.</summary>
    internal static string BundleOf(string path)
    {
        if (bundles.TryGetValue(path, out string? bundle)) return bundle;
        string whole = path;
        getResourcePath(ref whole);
        return bundles[path] = ToLowerWithOne(whole, BundleMemManager.BUNDLE_SUFFIX);
    }

    /// <summary>What the engine calls an asset or an archive: its path below the resources.</summary>
    internal static string ContentPath(string path)
    {
        if (path.EndsWith(BundleMemManager.BUNDLE_SUFFIX, StringComparison.Ordinal)) path = path[..^BundleMemManager.BUNDLE_SUFFIX.Length];
        if (path.StartsWith(Assets + Resources, StringComparison.OrdinalIgnoreCase)) return path[(Assets + Resources).Length..];
        return path.StartsWith(Resources, StringComparison.Ordinal) ? path[Resources.Length..] : path;
    }
}
