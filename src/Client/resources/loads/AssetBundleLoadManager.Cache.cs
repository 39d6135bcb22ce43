namespace Qinglan;

// Which assets are kept in memory, and for how long.
partial class AssetBundleLoadManager
{
    /// <summary>Numbers of unloaded assets. After the smaller number the memory is freed every few minutes, after the larger one at once.</summary>
    const int SomeReleased = 7, ManyReleased = 32;
    const double CleanUpSeconds = 300;

    /// <summary>The assets in memory, by the name of their archive.</summary>
    readonly Dictionary<string, AssetLoaded> assetPool = [];
    /// <summary>The names of the archives, by the ids of their assets.</summary>
    readonly Dictionary<int, string> assetInstancePool = [];
    int releaseCount;
    double releaseTime;

    public bool CheckHasTheKey(string path) => assetPool.ContainsKey(BundleOf(path));

    /// <summary>Notes that a copy of the asset is in the scene. The asset stays in memory as long as the copy exists.</summary>
    public void IntanceAsset(Asset? asset, Node? copy)
    {
        if (copy.Exists) EntryOf(asset)?.Instances(copy);
    }

    public void RemoveRefAsset(Asset? asset, Node? copy)
    {
        if (copy is not null) EntryOf(asset)?.RemoveRef(copy);
    }

    /// <summary>Stops keeping an asset in memory, even if several features have requested it.</summary>
    public void UnLoadAssetBundleFromPool(string assetPath) => Forget(BundleOf(assetPath));
    public void UnLoadAsset(Asset? asset)
    {
        if (asset is not null && assetInstancePool.TryGetValue(asset.Id, out string? key)) Forget(key);
    }

    /// <summary>Releases an asset's archive soon, but keeps the asset.</summary>
    public void UnLoadAssetBundleDelay(string assetPath) => assetPool.GetValueOrDefault(BundleOf(assetPath))?.UnLoadDelay();

    /// <summary>Stops keeping assets that have not been needed for long.</summary>
    public void updateAssetSerizel()
    {
        foreach (var (key, entry) in assetPool)
        {
            if (!entry.IsTime()) continue;
            Forget(key);
            releaseCount++;
        }
        releaseAllBundle();
    }

    /// <summary>Frees the memory of assets that are no longer kept. This takes time, so it happens only when there are enough of them.</summary>
    public void releaseAllBundle()
    {
        if (releaseCount < SomeReleased || releaseCount <= ManyReleased && Time.RealNow - releaseTime <= CleanUpSeconds) return;
        releaseCount = 0;
        releaseTime = Time.RealNow;
        Pack.ReleaseUnused();
    }

    /// <summary>The asset at this path if it is already in memory, else null.</summary>
    public T? Kept<T>(string path, AssetCacheType kind = AssetCacheType.ACT_TIME) where T : Asset
    {
        if (!assetPool.TryGetValue(BundleOf(path), out var entry) || entry.Template is not T { Exists: true } asset) return null;
        entry.Use(kind);
        return asset;
    }

    T? Keep<T>(string path, T? asset, AssetCacheType kind) where T : Asset
    {
        if (!asset.Exists) return null;
        string key = BundleOf(path);
        if (!assetPool.TryGetValue(key, out var entry) || entry.Template != asset)
        {
            Forget(key);
            assetPool.Add(key, entry = new(key, asset));
            assetInstancePool.TryAdd(asset.Id, key);
        }
        entry.Use(kind);
        return asset;
    }

    void Forget(string key)
    {
        if (!assetPool.Remove(key, out var entry)) return;
        entry.UnLoadAssetBundle();
        if (assetInstancePool.GetValueOrDefault(entry.Template.Id) == key) assetInstancePool.Remove(entry.Template.Id);
    }

    AssetLoaded? EntryOf(Asset? asset) =>
        asset.Exists && assetInstancePool.TryGetValue(asset.Id, out string? key) ? assetPool.GetValueOrDefault(key) : null;
}
