namespace Qinglan;

/// <summary>For scripts: loads one asset from an archive of the asset server.</summary>
[NoHook]
sealed class AssetBundleLoader
{
    /// <summary>The asset that was loaded last. Null while the next one is loading, or if loading has failed.</summary>
    public Asset? Obj { get; private set; }

    /// <param name="assetName">Empty for the first asset of the archive.</param>
    public IEnumerator LoadBundle<T>(string url, int version, string? assetName) where T : Asset
    {
        Obj = null;
        yield return WebCache.Open(url, version, archive =>
        {
            if (archive is { Names: [var first, ..] }) Obj = archive.Load<T>(string.IsNullOrEmpty(assetName) ? first : assetName);
        });
    }
}
