namespace Qinglan;

/// <summary>Loads assets by their paths, and keeps those in memory that will be needed again soon. What it lets go frees
/// itself as soon as nothing shows it.</summary>
sealed partial class AssetBundleLoadManager
{
    const string Assets = "Assets/", Resources = "Resources/";

    public static AssetBundleLoadManager Instance => One<AssetBundleLoadManager>.Instance;

    /// <summary>By the asset's id.</summary>
    readonly Dictionary<int, AssetLoaded> assetPool = [];
    /// <summary>Who waits for what is being loaded.</summary>
    readonly Dictionary<(Type, string), Delegate?> asyncLoadList = [];

    /// <summary>The path below the resources: some features write it with the folders above.</summary>
    public static string getResourcePath(string path)
    {
        if (path.StartsWith(Assets + Resources, StringComparison.Ordinal)) return path[(Assets + Resources).Length..];
        return path.StartsWith(Resources, StringComparison.Ordinal) ? path[Resources.Length..] : path;
    }

    /// <summary>Null if there is no such asset and nothing can stand for it.</summary>
    public T? loadTemplateSyn<T>(string path, AssetCacheType kind = AssetCacheType.ACT_TIME) where T : Asset =>
        path.Length == 0 ? null : Keep(Pack.BuiltIn.Load<T>(getResourcePath(path)) ?? Substitutes.For<T>(path), kind);

    /// <summary>Calls back at once if the asset is there, else in a later frame; with null if there is none.
    /// Nothing happens for an empty path.</summary>
    public void loadTemplateAsy<T>(string url, Action<T?> loadFunc, AssetCacheType kind = AssetCacheType.ACT_TIME) where T : Asset
    {
        if (url.Length == 0) return;
        var key = (typeof(T), url);
        bool underWay = asyncLoadList.TryGetValue(key, out var others);
        asyncLoadList[key] = Delegate.Combine(others, loadFunc);
        if (!underWay) Pack.BuiltIn.Request<T>(getResourcePath(url)).Then(asset => Arrive(key, Keep(asset ?? Substitutes.For<T>(url), kind)));
    }

    /// <summary>This one does not wait any longer.</summary>
    public void StopLoadAsy<T>(string url, Action<T?> loadFunc) where T : Asset
    {
        if (asyncLoadList.TryGetValue((typeof(T), url), out var all)) asyncLoadList[(typeof(T), url)] = Delegate.Remove(all, loadFunc);
    }

    /// <summary>A copy of the asset stands in the scene: as long as it does, the asset stays.</summary>
    public void IntanceAsset(Asset? asset, Node? copy)
    {
        if (asset.Exists && copy.Exists && assetPool.TryGetValue(asset.Id, out var entry)) entry.Instances(copy);
    }

    public void RemoveRefAsset(Asset? asset, Node? copy)
    {
        if (asset is not null && copy is not null && assetPool.TryGetValue(asset.Id, out var entry)) entry.RemoveRef(copy);
    }

    /// <summary>Lets go what has not been needed for long.</summary>
    public void updateAssetSerizel()
    {
        foreach (var (id, entry) in assetPool)
            if (entry.IsTime()) assetPool.Remove(id);
    }

    void Arrive<T>((Type, string) key, T? asset) where T : Asset
    {
        asyncLoadList.Remove(key, out var waiting);
        foreach (var call in Delegate.EnumerateInvocationList((Action<T?>?)waiting))
            try
            {
                call(asset);
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
    }

    T? Keep<T>(T? asset, AssetCacheType kind) where T : Asset
    {
        if (!asset.Exists) return null;
        if (!assetPool.TryGetValue(asset.Id, out var entry)) assetPool.Add(asset.Id, entry = new(asset));
        entry.Use(kind);
        return asset;
    }
}
