namespace Qinglan;

// Counts who uses which archive, and with it the archives that it needs. The engine itself reads an archive when an asset is taken from it, and
// creates each asset only once.
partial class AssetBundleManager
{
    static readonly Dictionary<string, LoadedAssetBundle> m_LoadedAssetBundles = [];
    /// <summary>Why archives could not be loaded, by the archives' names.</summary>
    static readonly Dictionary<string, string> m_DownloadingErrors = [];

    public static AssetBundleManifest AssetBundleManifestObject { get; set; } = AssetBundleManifest.Empty;

    /// <summary>For scripts: the variants of archives that suit the player's machine, the best first.</summary>
    public static string[] ActiveVariants { get; set; } = [];

    /// <summary>Adds a user to an archive, and to all archives that it needs. Null if the archive is missing.</summary>
    public static LoadedAssetBundle? GetAssetBundle(string? paramName)
    {
        if (paramName is null) return null;
        if (Retain(paramName) is not { } bundle)
        {
            m_DownloadingErrors[paramName] = paramName + " is not a valid asset bundle.";
            Log.Missing("assetBundlePath=" + PathAppend(paramName));
            return null;
        }
        m_DownloadingErrors.Remove(paramName);
        foreach (string needed in AssetBundleManifestObject.GetAllDependencies(paramName))
            if (Retain(needed) is null) Log.Missing("GetAssetBundle:::" + PathAppend(needed));
        return bundle;
    }

    /// <summary>Removes a user from an archive, and from all archives that it needs. Returns how many of these archives still have other
    /// users.</summary>
    public static int UnLoadAssetBundle(string paramName) =>
        AssetBundleManifestObject.GetAllDependencies(paramName).Append(paramName).Count(static name => !Release(name));

    /// <summary>An archive, if it is loaded together with all archives that it needs, else null. The error tells why an archive could not be
    /// loaded.</summary>
    public static LoadedAssetBundle? GetLoadedAssetBundle(string assetBundleName, out string? error)
    {
        if (m_DownloadingErrors.TryGetValue(assetBundleName, out error)) return null;
        return AssetBundleManifestObject.GetAllDependencies(assetBundleName).TrueForAll(m_LoadedAssetBundles.ContainsKey)
            ? m_LoadedAssetBundles.GetValueOrDefault(assetBundleName)
            : null;
    }

    /// <summary>Loads an asset from an archive, which the caller must release with <see cref="UnLoadAssetBundle"/>.</summary>
    public static AssetBundleLoadAssetOperationFull LoadAssetAsync<T>(string assetBundleName, string assetName) where T : Asset
    {
        string name = RemapVariantName(assetBundleName);
        // The asset in a variant's archive has the variant's name.
        if (name != assetBundleName) assetName = Path.ChangeExtension(ToolFunc.TrimPath(name), null);
        return new(GetAssetBundle(name)?.LoadAssetAsync<T>(assetName));
    }

    public static AssetBundleLoadLevelOperation LoadLevelAsync(string assetBundleName, string levelName) =>
        new(GetAssetBundle(assetBundleName)?.LoadAssetAsync<Template>(levelName));

    /// <summary>The variant of an archive that suits this machine best, or the archive itself if it has no variants.</summary>
    public static string RemapVariantName(string assetBundleName)
    {
        if (AssetBundleManifestObject.GetAllAssetBundlesWithVariant.Length == 0) return assetBundleName;
        string wanted = AssetBundleManifest.BaseOf(assetBundleName), chosen = assetBundleName;
        int best = int.MaxValue;
        foreach (string name in AssetBundleManifestObject.GetAllAssetBundlesWithVariant)
        {
            if (AssetBundleManifest.BaseOf(name) != wanted) continue;
            int place = Array.IndexOf(ActiveVariants, AssetBundleManifest.VariantOf(name));
            if (place < 0) place = int.MaxValue - 1;
            if (place < best) (best, chosen) = (place, name);
        }
        if (best == int.MaxValue - 1)
            Log.Warn("Ambigious asset bundle variant chosen because there was no matching active variant: " + chosen);
        return chosen;
    }

    /// <summary>Adds a user to an archive. Null if there is no such archive.</summary>
    internal static LoadedAssetBundle? Retain(string name)
    {
        if (m_LoadedAssetBundles.TryGetValue(name, out var bundle)) bundle.ReferencedCount++;
        else if (File.Exists(PathAppend(name))) m_LoadedAssetBundles.Add(name, bundle = new(name));
        return bundle;
    }

    /// <summary>Removes a user from an archive. False if the archive still has other users.</summary>
    internal static bool Release(string name) =>
        !m_LoadedAssetBundles.TryGetValue(name, out var bundle) || bundle.Unload() && m_LoadedAssetBundles.Remove(name);
}
