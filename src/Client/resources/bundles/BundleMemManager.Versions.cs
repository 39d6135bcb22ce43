using static Qinglan.EBundleType;

namespace Qinglan;

// Archives that are downloaded from the asset server in a certain version, instead of being installed with the program.
partial class BundleMemManager
{
    static readonly EBundleType[] alwaysLocal = [eBundlePicture, eBundleUI, eBundleOther];
    static readonly EBundleType[] allLocal = [.. Enum.GetValues<EBundleType>().Except([eBundleShader, eBundleCutScene])];

    /// <summary>True if nearly all kinds of archives are kept on this machine. The update sets this when it starts.</summary>
    public static bool debugVersion;

    bool _isLoading;

    /// <summary>The kinds of archives that are loaded from local files by their paths. All other kinds come through the web cache.</summary>
    public HashSet<EBundleType> LoadUseResource { get; private set; } = [.. allLocal];

    public void initLoadUseResource() => LoadUseResource = [.. debugVersion ? allLocal : alwaysLocal];

    /// <summary>Loads a template from the archive that lists it. If there is no such template, the callback is not called.</summary>
    /// <param name="loadFromFunc">Called with the template. For a scene only the archive is downloaded, and this is called with null.</param>
    /// <param name="modelName">If given, the archive is chosen by this name, and not by the template.</param>
    public IEnumerator loadTemplateFromCache(EBundleType type, string origName, Action<Template?>? loadFromFunc,
        CHARACTER_CAREER career = default, string modelName = "")
    {
        string name = ToolFunc.TrimPath(origName);
        if (!CacheBunldeDic.ContainsKey(type)) yield break;
        if (GroupOf(type, career) is not { } group) Loger.LogError($"can't find this items:{career}  templateName:{origName}");
        else if ((modelName.Length > 0 ? group.getBundleItemByModelName(modelName) : group.getBundleItem(name)) is not { } item)
            Loger.LogError($"can't find this item:{origName}  templateName:{origName}");
        else
        {
            _isLoading = true;
            yield return Fetch(item, archive =>
            {
                _isLoading = false;
                if (archive is null) return;
                if (type == eBundleScene) loadFromFunc?.Invoke(null);
                else if (TemplateOf(archive, item, name) is { } template) loadFromFunc?.Invoke(template);
            });
        }
    }

    /// <summary>Waits until the archive that is being downloaded has arrived, and then loads a template.</summary>
    /// <param name="obj">The node that runs this routine. It is destroyed once the loading has begun.</param>
    public IEnumerator waitLastRoutineFinish(EBundleType type, string origName, Action<Template?>? loadFunc, Node obj, CHARACTER_CAREER career)
    {
        while (_isLoading) yield return null;
        MainLogic.sMainLogic?.Run(loadTemplateFromCache(type, origName, loadFunc, career));
        obj.Destroy();
    }

    static IEnumerator Fetch(BundleItem item, Action<Pack?> arrived) =>
        WebCache.Open(getBundleUrl() + item.bundleName + BUNDLE_SUFFIX, item.bundleVersion, arrived);

    static Template? TemplateOf(Pack archive, BundleItem item, string name)
    {
        if (archive.Has<Template>(name)) return archive.Load<Template>(name);
        Loger.LogError($"bundle name <{item.bundleName}>, template name <{name}> not exist!");
        return null;
    }
}
