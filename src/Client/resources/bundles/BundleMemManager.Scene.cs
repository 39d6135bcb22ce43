using static Qinglan.EBundleType;

namespace Qinglan;

// Archives that the asset server offers for single maps. Those of some kinds stay once they are loaded; the others go with
// their map.
partial class BundleMemManager
{
    public const string BUNDLE_SUFFIX = ".trove";
    static readonly EBundleType[] _residentTypes = [eBundleCommon, eBundleShader, eBundleBattleEffect];

    /// <summary>What the present map needs, and what stays, by file name. An archive is null until it is loaded.</summary>
    public Dictionary<string, (BundleItem Item, Pack? Archive)> AllSceneBundles { get; } = [];

    /// <summary>Templates out of these archives, by name. They go with their archive.</summary>
    public Dictionary<string, Template> sceneTemplates { get; } = [];
    readonly Dictionary<string, List<string>> templatesInBundleDic = [];

    public static bool needResidentInMem(EBundleType type) => _residentTypes.Contains(type);

    /// <param name="bundleName">The name of its file.</param>
    public bool needResidentInMem(string bundleName) =>
        AllSceneBundles.TryGetValue(bundleName, out var known) && needResidentInMem(known.Item.bundleType);

    /// <summary>Lists what a map needs before it is entered.</summary>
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

    /// <summary>Lists what every map needs.</summary>
    public void preLoadBundle()
    {
        foreach (var type in (EBundleType[])[eBundleShader, eBundleCommon, eBundleBattleEffect, eBundleConfig]) addBundleByType(type);
    }

    public void addBundleByType(EBundleType type, CHARACTER_CAREER career = default)
    {
        if (getBundleByType(type, career) is { } item) Want(item);
    }

    /// <summary>Fetches those that don't lie on this machine, one after the other. The game does without what cannot be had.</summary>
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

    /// <summary>A listed archive is there.</summary>
    public void addBundleToMem(string bundleName, Pack bundle)
    {
        if (AllSceneBundles.TryGetValue(bundleName, out var wanted)) AllSceneBundles[bundleName] = wanted with { Archive = bundle };
    }

    /// <summary>The first template of a name stays.</summary>
    public void addSceneTemplate(string templateName, string bundleName, Template template)
    {
        if (sceneTemplates.TryAdd(templateName, template)) At(templatesInBundleDic, bundleName).Add(templateName);
    }

    /// <summary>The loaded archives that go with the old map.</summary>
    public List<string> getNeedFreeBundles() =>
        [.. AllSceneBundles.Keys.Where(name => AllSceneBundles[name].Archive.Exists && !needResidentInMem(name))];

    /// <summary>Lets an archive go with all that came out of it, unless it stays for other maps.</summary>
    public void freeOneBundle(string bundleName)
    {
        if (needResidentInMem(bundleName) || !AllSceneBundles.Remove(bundleName, out var freed)) return;
        freed.Archive?.Destroy();
        if (!templatesInBundleDic.Remove(bundleName, out var templates)) return;
        foreach (string name in templates)
            if (sceneTemplates.Remove(name, out var template)) template.Destroy();
    }

    /// <summary>The old map is gone.</summary>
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
