namespace Qinglan;

/// <summary>Loads assets by their paths, and keeps those in memory that will be needed again soon. What it lets go frees
/// itself as soon as nothing shows it.</summary>
[NoHook]
sealed partial class AssetBundleLoadManager
{
    public static AssetBundleLoadManager Instance => One<AssetBundleLoadManager>.Instance;

    readonly List<AsyncAssetLoadHelp> asyncLoadList = [];

    /// <summary>Null if there is no such asset and nothing can stand for it.</summary>
    public T? loadTemplateSyn<T>(string path, AssetCacheType kind = AssetCacheType.ACT_TIME) where T : Asset =>
        Keep(path, loadAssetSyn<T>(path), kind);

    /// <summary>Loads what is needed once and not kept. Null if there is no such asset and nothing can stand for it.</summary>
    public static T? loadAssetSyn<T>(string path) where T : Asset =>
        path.Length == 0 ? null : Pack.BuiltIn.Load<T>(SourceOf(path)) ?? Substitutes.For<T>(path);
    public static Texture? loadPictureSyn(string path) => loadAssetSyn<Texture>(path);
    /// <summary>For <see cref="Image.ShowWhenLoaded"/>.</summary>
    public static Loading<Texture> requestPicture(string path) => Pack.BuiltIn.Request<Texture>(SourceOf(path));

    /// <summary>A copy of a template; null if there is none.</summary>
    /// <param name="bDestroy">The copy belongs to the map.</param>
    public Node? loadTemplateInstantiate(string path, bool bDestroy) =>
        loadTemplateSyn<Template>(path) is { } template ? BundleMemManager.Instance.instantiateObj(template, bDestroy) : null;

    /// <summary>Calls back at once if the asset is there, else in a later frame; with null if there is none.
    /// Nothing happens for an empty path.</summary>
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

    /// <summary>PERF: apart from its caller, which would make the closure also for what is there.</summary>
    void Load<T>(string url, Action<T?> loadFunc, AssetCacheType kind) where T : Asset
    {
        var request = new AsyncAssetLoadHelp(url, typeof(T)) { loadFuncCom = loadFunc, assetType = kind };
        asyncLoadList.Add(request);
        Pack.BuiltIn.Request<T>(SourceOf(url)).Then(asset => Arrive(request, Keep(url, asset ?? Substitutes.For<T>(url), kind)));
    }

    /// <summary>This one does not wait any longer.</summary>
    public void StopLoadAsy<T>(string url, Action<T?> loadFunc) where T : Asset
    {
        if (bSameLoadUrl<T>(url) is { } request) request.loadFuncCom = Delegate.Remove(request.loadFuncCom, loadFunc);
    }

    /// <summary>Null if nobody waits for this path.</summary>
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

    /// <summary>Some machines prefer archives of another kind.</summary>
    static string SourceOf(string path)
    {
        string own = BundleOf(path), chosen = AssetBundleManager.RemapVariantName(own);
        return ContentPath(chosen == own ? path : chosen);
    }
}
