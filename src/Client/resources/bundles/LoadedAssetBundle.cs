namespace Qinglan;

/// <summary>An archive that someone needs, and by how many it is needed.</summary>
[NoHook]
sealed class LoadedAssetBundle
{
    /// <summary>What many windows and figures share is never let go.</summary>
    static readonly string[] pinned = ["ui/atlas", "conf/font", "/shader/", "/sound/"];

    readonly string name;
    AssetBundleRequest? abq;

    public LoadedAssetBundle(string name)
    {
        this.name = name;
        ReferencedCount = pinned.Any(part => name.Contains(part, StringComparison.Ordinal)) ? 2 : 1;
    }

    public int ReferencedCount { get; set; }

    /// <summary>Null if the archive has no such asset.</summary>
    public T? LoadAsset<T>(string assetName) where T : Asset => Pack.BuiltIn.Load<T>(PathOf(assetName));

    /// <summary>The archive holds the asset that was asked for last.</summary>
    public AssetBundleRequest LoadAssetAsync<T>(string assetName) where T : Asset => abq = AssetBundleRequest.For<T>(PathOf(assetName));

    /// <summary>Gives one reference back. False if others need the archive.</summary>
    public bool Unload() => --ReferencedCount <= 0;

    /// <summary>An archive with one asset has the asset's name.</summary>
    string PathOf(string assetName)
    {
        string path = AssetBundleLoadManager.ContentPath(name);
        return ToolFunc.TrimPath(path).Equals(assetName, StringComparison.OrdinalIgnoreCase) ? path : path + "/" + assetName;
    }
}
