namespace Qinglan;

/// <summary>An archive that is in use, and the number of its users.</summary>
[NoHook]
sealed class LoadedAssetBundle
{
    /// <summary>Archives whose names contain one of these parts are never unloaded, as many windows and figures share them.</summary>
    static readonly string[] pinned = ["ui/atlas", "conf/font", "/shader/", "/sound/"];

    readonly string name;
    AssetBundleRequest? abq;

    public LoadedAssetBundle(string name)
    {
        this.name = name;
        ReferencedCount = pinned.Any(part => name.Contains(part, StringComparison.Ordinal)) ? 2 : 1;
    }

    public int ReferencedCount { get; set; }

    /// <summary>Loads an asset from the archive. Null if the archive has no such asset.</summary>
    public T? LoadAsset<T>(string assetName) where T : Asset => Pack.BuiltIn.Load<T>(PathOf(assetName));

    /// <summary>Loads an asset in the background. The asset that was requested last stays in memory as long as the archive.</summary>
    public AssetBundleRequest LoadAssetAsync<T>(string assetName) where T : Asset => abq = AssetBundleRequest.For<T>(PathOf(assetName));

    /// <summary>Removes one user of the archive. False if the archive still has others.</summary>
    public bool Unload() => --ReferencedCount <= 0;

    /// <summary>The path of an asset in this archive. An archive that has the same name as the asset holds only this one.</summary>
    string PathOf(string assetName)
    {
        string path = AssetBundleLoadManager.ContentPath(name);
        return ToolFunc.TrimPath(path).Equals(assetName, StringComparison.OrdinalIgnoreCase) ? path : path + "/" + assetName;
    }
}
