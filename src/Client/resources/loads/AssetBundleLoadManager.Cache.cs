namespace Qinglan;

// What is kept in memory, and for how long.
partial class AssetBundleLoadManager
{
    /// <summary>After so many assets that went, the memory is worth a clean-up; after many more it cannot wait.</summary>
    const int SomeReleased = 7, ManyReleased = 32;
    const double CleanUpSeconds = 300;

    /// <summary>By archive.</summary>
    readonly Dictionary<string, AssetLoaded> assetPool = [];
    /// <summary>The archives by the ids of their assets.</summary>
    readonly Dictionary<int, string> assetInstancePool = [];
    int releaseCount;
    double releaseTime;

    public bool CheckHasTheKey(string path) => assetPool.ContainsKey(BundleOf(path));

    /// <summary>A copy of the asset stands in the scene: as long as it does, the asset stays.</summary>
    public void IntanceAsset(Asset? asset, Node? copy)
    {
        if (copy.Exists) EntryOf(asset)?.Instances(copy);
    }

    public void RemoveRefAsset(Asset? asset, Node? copy)
    {
        if (copy is not null) EntryOf(asset)?.RemoveRef(copy);
    }

    /// <summary>Keeps the asset no longer, whoever asked for it.</summary>
    public void UnLoadAssetBundleFromPool(string assetPath) => Forget(BundleOf(assetPath));
    public void UnLoadAsset(Asset? asset)
    {
        if (asset is not null && assetInstancePool.TryGetValue(asset.Id, out string? key)) Forget(key);
    }

    /// <summary>Gives the archive back soon, and keeps the asset.</summary>
    public void UnLoadAssetBundleDelay(string assetPath) => assetPool.GetValueOrDefault(BundleOf(assetPath))?.UnLoadDelay();

    /// <summary>Lets go what has not been needed for long.</summary>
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

    /// <summary>Frees the memory of what was let go, but not for a few assets, since that is work.</summary>
    public void releaseAllBundle()
    {
        if (releaseCount < SomeReleased || releaseCount <= ManyReleased && Time.RealNow - releaseTime <= CleanUpSeconds) return;
        releaseCount = 0;
        releaseTime = Time.RealNow;
        Pack.ReleaseUnused();
    }

    /// <summary>Null unless it is in memory.</summary>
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
