using static Qinglan.EBundleType;

namespace Qinglan;

// The archives that the asset server offers for single maps. There are none unless a script has read the server's list of archives. Archives of some
// kinds stay in memory once they are loaded; the others are unloaded with their map.
partial class BundleMemManager
{
    public const string BUNDLE_SUFFIX = ".trove";
    static readonly EBundleType[] _residentTypes = [eBundleCommon, eBundleShader, eBundleBattleEffect];

    /// <summary>The archives that the present map needs, and those that stay in memory, by file name. The archive is null until it is
    /// loaded.</summary>
    public Dictionary<string, (BundleItem Item, Pack? Archive)> AllSceneBundles { get; } = [];

    /// <summary>Templates from the maps' archives, by name. They are destroyed when their archive is unloaded.</summary>
    public Dictionary<string, Template> sceneTemplates { get; } = [];
    readonly Dictionary<string, List<string>> templatesInBundleDic = [];

    public static bool needResidentInMem(EBundleType type) => _residentTypes.Contains(type);

    /// <param name="bundleName">The name of the archive's file.</param>
    public bool needResidentInMem(string bundleName) =>
        AllSceneBundles.TryGetValue(bundleName, out var known) && needResidentInMem(known.Item.bundleType);

    /// <summary>Lists the archives that a map needs, before the player enters it.</summary>
    public void addSceneBundle(int sceneMapID)
    {
        addBundleByType(eBundleShader);
        addBundleByType(eBundleCommon);
        addBundleByMapID(sceneMapID);
    }

    /// <summary>Lists the map's own archive and those that all maps of its kind share.</summary>
    public void addBundleByMapID(int sceneMapID)
    {
        if (ConfigDataManager.GetInstance().getMapConfig().getMapData(sceneMapID) is { } map
            && bundlesByName.TryGetValue(map.sceneName, out var scene)) Want(scene);
        foreach (var type in KindsOf()) addBundleByType(type);
    }

    /// <summary>Lists the archives that every map needs.</summary>
    public void preLoadBundle()
    {
        foreach (var type in (EBundleType[])[eBundleShader, eBundleCommon, eBundleBattleEffect, eBundleConfig]) addBundleByType(type);
    }

    public void addBundleByType(EBundleType type, CHARACTER_CAREER career = default)
    {
        if (getBundleByType(type, career) is { } item) Want(item);
    }

    /// <summary>Downloads those of the listed archives that are not on this machine, one after the other. If a download fails, the game goes on
    /// without the archive.</summary>
    public IEnumerator LoadSceneBundles(Action loaded)
    {
        foreach (var (name, (item, archive)) in AllSceneBundles.ToArray())
            if (archive is not null) loaded();
            else if (!LoadUseResource.Contains(item.bundleType))
                yield return Fetch(item, fetched =>
                {
                    if (fetched is null) return;
                    addBundleToMem(name, fetched);
                    if (item.bundleType != eBundleScene) TakeTemplates(name, item, fetched);
                    loaded();
                });
    }

    /// <summary>Stores a listed archive that has been loaded.</summary>
    public void addBundleToMem(string bundleName, Pack bundle)
    {
        if (AllSceneBundles.TryGetValue(bundleName, out var wanted)) AllSceneBundles[bundleName] = wanted with { Archive = bundle };
    }

    /// <summary>Stores a template from an archive. If two templates have the same name, the first one stays.</summary>
    public void addSceneTemplate(string templateName, string bundleName, Template template)
    {
        if (sceneTemplates.TryAdd(templateName, template)) At(templatesInBundleDic, bundleName).Add(templateName);
    }

    /// <summary>The loaded archives that must be unloaded with the old map.</summary>
    public List<string> getNeedFreeBundles() =>
        [.. AllSceneBundles.Keys.Where(name => AllSceneBundles[name].Archive.Exists && !needResidentInMem(name))];

    /// <summary>Unloads an archive and destroys its templates, unless archives of its kind stay in memory.</summary>
    public void freeOneBundle(string bundleName)
    {
        if (needResidentInMem(bundleName) || !AllSceneBundles.Remove(bundleName, out var freed)) return;
        freed.Archive?.Destroy();
        if (!templatesInBundleDic.Remove(bundleName, out var templates)) return;
        foreach (string name in templates)
            if (sceneTemplates.Remove(name, out var template)) template.Destroy();
    }

    /// <summary>Unloads the archives of the old map.</summary>
    public void FreeSceneBundles()
    {
        foreach (string name in getNeedFreeBundles()) freeOneBundle(name);
    }

    void TakeTemplates(string bundleName, BundleItem item, Pack archive)
    {
        foreach (string name in item.subTemplates)
            if (TemplateOf(archive, item, name) is { } template && !needResidentInMem(item.bundleType))
                addSceneTemplate(name, bundleName, template);
    }

    void Want(BundleItem item) => AllSceneBundles.TryAdd(item.bundleName + BUNDLE_SUFFIX, (item, null));

    static EBundleType[] KindsOf() =>
        Global.inTowerMap() ? [eBundleTower]
        : Global.InMapType(MapCate.Dungeon) ? [eBundleMulti]
        : Global.inFightMap() ? [eBundleRaid]
        : Global.inGoldenGoblin() ? [eBundleBattleGoBulin, eBundleGobulin]
        : Global.InMapType(MapCate.WorldBoss) ? [eBundleBoss]
        : Global.InMapType(MapCate.Award) ? [eBundleReward]
        : [];
}
