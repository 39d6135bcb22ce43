namespace Qinglan;

/// <summary>Gives the features their assets, and copies of them.</summary>
[NoHook]
sealed partial class BundleMemManager
{
    public static BundleMemManager Instance => One<BundleMemManager>.Instance;

    static AssetBundleLoadManager Assets => AssetBundleLoadManager.Instance;

    /// <summary>The archive of tables and texts; null until it is loaded.</summary>
    public Pack? ConfigBundle { get; set; }

    /// <summary>Opens the archive of tables and texts. False if it is missing or damaged.</summary>
    public bool loadConfig()
    {
        ConfigBundle ??= Pack.Open(AssetBundleManager.PathAppend(AssetBundleLoadManager.BundleOf(AssetBundleLoadManager.ConfigBundle)));
        return ConfigBundle is not null;
    }

    /// <summary>Loads a template. Null if it is missing and has no substitute. The kind of archive and the career make no difference.</summary>
    public Template? getTemplateByName(string pathName, EBundleType type = default, CHARACTER_CAREER career = default) =>
        Assets.loadTemplateSyn<Template>(pathName);

    public Template? getTemplateByName(string pathName, AssetCacheType assetType) => Assets.loadTemplateSyn<Template>(pathName, assetType);

    /// <summary>Loads an asset of any class. Null if it is missing and has no substitute.</summary>
    public T? getTemplateByName<T>(string pathName, EBundleType type = default) where T : Asset => Assets.loadTemplateSyn<T>(pathName);

    /// <summary>Loads an asset that is not kept in memory. A caller who needs it again must hold it himself.</summary>
    public T? getAssetByName<T>(string pathName) where T : Asset => AssetBundleLoadManager.loadAssetSyn<T>(pathName);
    public Texture? loadPictureSyn(string path) => AssetBundleLoadManager.loadPictureSyn(path);

    /// <summary>Loads an asset without which the game is incomplete. If it is missing, this is logged.</summary>
    public T? loadResource<T>(string path) where T : Asset
    {
        var asset = Assets.loadTemplateSyn<T>(path);
        if (asset is null) Log.Missing("缺少该资源:" + path);
        return asset;
    }

    /// <summary>Loads a template in the background. The callback is called at once if the template is in memory, else in a later frame, and with null
    /// if the template is missing and has no substitute.</summary>
    public void loadTemplate(string origName, Action<Template?> loadFunc) => Assets.loadTemplateAsy(origName, loadFunc);
    public void loadTemplate<T>(string origName, Action<T?> loadFunc) where T : Asset => Assets.loadTemplateAsy(origName, loadFunc);
    /// <summary>Always true. Scripts ask this before they load something in the background.</summary>
    public bool isTypeInCache(EBundleType type) => true;

    public void loadTemplateViaWWW(EBundleType type, string origName, Action<Template?> loadFunc, CHARACTER_CAREER career = default) =>
        loadTemplate(origName, loadFunc);

    /// <summary>Sounds and animations are not kept in memory here: the feature that plays them must hold them.</summary>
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
