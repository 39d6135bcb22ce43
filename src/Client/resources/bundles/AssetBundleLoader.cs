namespace Qinglan;

/// <summary>Brings one asset out of an archive of the asset server.</summary>
[NoHook]
sealed class AssetBundleLoader
{
    /// <summary>What came last; null while the next is on its way, and if it could not be had.</summary>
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
