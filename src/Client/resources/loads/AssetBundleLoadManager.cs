namespace Qinglan;

/// <summary>Loads assets by their paths, and keeps those in memory that will be needed again soon. The memory of the others is freed once nothing
/// shows them any more.</summary>
[NoHook]
sealed partial class AssetBundleLoadManager
{
    public static AssetBundleLoadManager Instance => One<AssetBundleLoadManager>.Instance;

    readonly List<AsyncAssetLoadHelp> asyncLoadList = [];

    /// <summary>Loads an asset and keeps it in memory for a while. Null if the asset is missing and has no substitute.</summary>
    public T? loadTemplateSyn<T>(string path, AssetCacheType kind = AssetCacheType.ACT_TIME) where T : Asset =>
        Keep(path, loadAssetSyn<T>(path), kind);

    /// <summary>Loads an asset that is needed only once and not kept in memory. Null if the asset is missing and has no substitute.</summary>
    public static T? loadAssetSyn<T>(string path) where T : Asset =>
        path.Length == 0 ? null : Pack.BuiltIn.Load<T>(SourceOf(path)) ?? Substitutes.For<T>(path);
    public static Texture? loadPictureSyn(string path) => loadAssetSyn<Texture>(path);
    /// <summary>Loads a picture in the background, for <see cref="Image.ShowWhenLoaded"/>.</summary>
    public static Loading<Texture> requestPicture(string path) => Pack.BuiltIn.Request<Texture>(SourceOf(path));

    /// <summary>A copy of a template. Null if the template is missing and has no substitute.</summary>
    /// <param name="bDestroy">True if the copy must be destroyed when the map changes.</param>
    public Node? loadTemplateInstantiate(string path, bool bDestroy) =>
        loadTemplateSyn<Template>(path) is { } template ? BundleMemManager.Instance.instantiateObj(template, bDestroy) : null;

    /// <summary>Loads an asset in the background. The callback is called at once if the asset is in memory, else in a later frame, and with null if
    /// the asset is missing and has no substitute. Nothing happens for an empty path.</summary>
    public void loadTemplateAsy<T>(string url, Action<T?> loadFunc, AssetCacheType kind = AssetCacheType.ACT_TIME) where T : Asset
    {
        if (url.Length == 0) return;
        if (bSameLoadUrl<T>(url) is { } underWay)
        {
            underWay.loadFuncCom = Delegate.Combine(underWay.loadFuncCom, loadFunc);
            return;
        }
        if (Kept<T>(url, kind) is { } asset)
        {
            Tell(loadFunc, asset);
            return;
        }
        Load(url, loadFunc, kind);
    }

    /// <summary>PERF: this is a method of its own, as its closure would otherwise be created even for assets that are already in memory.</summary>
    void Load<T>(string url, Action<T?> loadFunc, AssetCacheType kind) where T : Asset
    {
        var request = new AsyncAssetLoadHelp(url, typeof(T)) { loadFuncCom = loadFunc, assetType = kind };
        asyncLoadList.Add(request);
        Pack.BuiltIn.Request<T>(SourceOf(url)).Then(asset => Arrive(request, Keep(url, asset ?? Substitutes.For<T>(url), kind)));
    }

    /// <summary>Takes back one request for an asset, so that its callback is not called. Others who wait for the same asset still get it.</summary>
    public void StopLoadAsy<T>(string url, Action<T?> loadFunc) where T : Asset
    {
        if (bSameLoadUrl<T>(url) is { } request) request.loadFuncCom = Delegate.Remove(request.loadFuncCom, loadFunc);
    }

    /// <summary>The request that is loading the asset at this path; null if there is none.</summary>
    public AsyncAssetLoadHelp? bSameLoadUrl<T>(string url) where T : Asset
    {
        foreach (var request in asyncLoadList)
            if (request.baseName == url && request.type == typeof(T)) return request;
        return null;
    }

    void Arrive<T>(AsyncAssetLoadHelp request, T? asset) where T : Asset
    {
        asyncLoadList.Remove(request);
        Tell((Action<T?>?)request.loadFuncCom, asset);
    }

    static void Tell<T>(Action<T?>? calls, T? asset) where T : Asset
    {
        foreach (var call in Delegate.EnumerateInvocationList(calls))
            try
            {
                call(asset);
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
    }

    /// <summary>The path from which an asset is really loaded, as some machines prefer another variant of its archive.</summary>
    static string SourceOf(string path)
    {
        string own = BundleOf(path), chosen = AssetBundleManager.RemapVariantName(own);
        return ContentPath(chosen == own ? path : chosen);
    }
}
