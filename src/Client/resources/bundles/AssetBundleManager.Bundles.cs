namespace Qinglan;

// Archives by name, with what they need. The engine reads an archive when an asset is taken out of it, and makes each asset
// once; here stands who still needs what.
partial class AssetBundleManager
{
    static readonly Dictionary<string, LoadedAssetBundle> m_LoadedAssetBundles = [];
    /// <summary>What is wrong with archives that were asked for in vain.</summary>
    static readonly Dictionary<string, string> m_DownloadingErrors = [];

    public static AssetBundleManifest AssetBundleManifestObject { get; set; } = AssetBundleManifest.Empty;

    /// <summary>Kinds of archives that the player's machine prefers, the best first.</summary>
    public static string[] ActiveVariants { get; set; } = [];

    /// <summary>Takes a reference of an archive and of all that it needs. Null if it is missing.</summary>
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

    /// <summary>Gives the references back. Returns how many of these archives others still need.</summary>
    public static int UnLoadAssetBundle(string paramName) =>
        AssetBundleManifestObject.GetAllDependencies(paramName).Append(paramName).Count(static name => !Release(name));

    /// <summary>An archive that is loaded with all that it needs, else null and, if it has failed, the reason.</summary>
    public static LoadedAssetBundle? GetLoadedAssetBundle(string assetBundleName, out string? error)
    {
        if (m_DownloadingErrors.TryGetValue(assetBundleName, out error)) return null;
        return AssetBundleManifestObject.GetAllDependencies(assetBundleName).TrueForAll(m_LoadedAssetBundles.ContainsKey)
            ? m_LoadedAssetBundles.GetValueOrDefault(assetBundleName)
            : null;
    }

    /// <summary>The caller gives the archive back with <see cref="UnLoadAssetBundle"/>.</summary>
    public static AssetBundleLoadAssetOperationFull LoadAssetAsync<T>(string assetBundleName, string assetName) where T : Asset
    {
        string name = RemapVariantName(assetBundleName);
        // An asset of a variant has the variant's name.
        if (name != assetBundleName) assetName = Path.ChangeExtension(ToolFunc.TrimPath(name), null);
        return new(GetAssetBundle(name)?.LoadAssetAsync<T>(assetName));
    }

    public static AssetBundleLoadLevelOperation LoadLevelAsync(string assetBundleName, string levelName) =>
        new(GetAssetBundle(assetBundleName)?.LoadAssetAsync<Template>(levelName));

    /// <summary>The archive that stands for this one on this machine; itself if there is no other.</summary>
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

    /// <summary>Null if there is no such archive.</summary>
    internal static LoadedAssetBundle? Retain(string name)
    {
        if (m_LoadedAssetBundles.TryGetValue(name, out var bundle)) bundle.ReferencedCount++;
        else if (File.Exists(PathAppend(name))) m_LoadedAssetBundles.Add(name, bundle = new(name));
        return bundle;
    }

    /// <summary>False if the archive is still needed.</summary>
    internal static bool Release(string name) =>
        !m_LoadedAssetBundles.TryGetValue(name, out var bundle) || bundle.Unload() && m_LoadedAssetBundles.Remove(name);
}
