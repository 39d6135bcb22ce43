namespace Qinglan;

/// <summary>Through it the features get their assets, and copies of them.</summary>
[NoHook]
sealed partial class BundleMemManager
{
    public static BundleMemManager Instance => One<BundleMemManager>.Instance;

    static AssetBundleLoadManager Assets => AssetBundleLoadManager.Instance;

    /// <summary>Tables and texts; null until it is loaded.</summary>
    public Pack? ConfigBundle { get; set; }

    /// <summary>False if the archive is missing or broken.</summary>
    public bool loadConfig()
    {
        ConfigBundle ??= Pack.Open(AssetBundleManager.PathAppend(AssetBundleLoadManager.BundleOf(AssetBundleLoadManager.ConfigBundle)));
        return ConfigBundle is not null;
    }

    /// <summary>Null if there is no such template. Neither the kind of bundle nor the career matters.</summary>
    public Template? getTemplateByName(string pathName, EBundleType type = default, CHARACTER_CAREER career = default) =>
        Assets.loadTemplateSyn<Template>(pathName);

    public Template? getTemplateByName(string pathName, AssetCacheType assetType) => Assets.loadTemplateSyn<Template>(pathName, assetType);

    /// <summary>An asset of any class; null if there is none.</summary>
    public T? getTemplateByName<T>(string pathName, EBundleType type = default) where T : Asset => Assets.loadTemplateSyn<T>(pathName);

    /// <summary>The caller keeps the asset himself, if he needs it again.</summary>
    public T? getAssetByName<T>(string pathName) where T : Asset => AssetBundleLoadManager.loadAssetSyn<T>(pathName);
    public Texture? loadPictureSyn(string path) => AssetBundleLoadManager.loadPictureSyn(path);

    /// <summary>An asset without which the game is incomplete.</summary>
    public T? loadResource<T>(string path) where T : Asset
    {
        var asset = Assets.loadTemplateSyn<T>(path);
        if (asset is null) Log.Missing("缺少该资源:" + path);
        return asset;
    }

    /// <summary>Calls back at once if the template is there, else in a later frame; with null if there is none.</summary>
    public void loadTemplate(string origName, Action<Template?> loadFunc) => Assets.loadTemplateAsy(origName, loadFunc);
    public void loadTemplate<T>(string origName, Action<T?> loadFunc) where T : Asset => Assets.loadTemplateAsy(origName, loadFunc);
    /// <summary>For scripts that ask before they load in the background.</summary>
    public bool isTypeInCache(EBundleType type) => true;

    public void loadTemplateViaWWW(EBundleType type, string origName, Action<Template?> loadFunc, CHARACTER_CAREER career = default) =>
        loadTemplate(origName, loadFunc);

    /// <summary>Who plays a sound or a movement keeps it himself.</summary>
    public void LoadAudioResource(string path, Action<SoundClip?> loadFunc) => LoadForOne(path, loadFunc);
    public void LoadAnimationResource(string path, Action<Clip?> loadFunc) => LoadForOne(path, loadFunc);

    public void stopLoadTemplate(string origName, Action<Template?> loadFunc) => Assets.StopLoadAsy(origName, loadFunc);

    static void LoadForOne<T>(string path, Action<T?> loadFunc) where T : Asset => Assets.loadTemplateAsy<T>(path, asset =>
    {
        try
        {
            loadFunc(asset);
        }
        finally
        {
            Assets.UnLoadAssetBundleFromPool(path);
        }
    });
}
