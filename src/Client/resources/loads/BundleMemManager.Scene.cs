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

    public static bool needResidentInMem(EBundleType type) => _residentTypes.Contains(type);

    public BundleItem? getBundleByType(EBundleType type, CHARACTER_CAREER career) =>
        bundlesByType.GetValueOrDefault(type)?.Find(item => item.career == career);

    /// <summary>Lists what a map needs before it is entered.</summary>
    public void addSceneBundle(int sceneMapID)
    {
        addBundleByType(eBundleShader);
        addBundleByType(eBundleCommon);
        if (ConfigDataManager.GetInstance().getMapConfig().getMapData(sceneMapID) is { } map
            && bundlesByName.TryGetValue(map.sceneName, out var scene)) Want(scene);
        foreach (var type in KindsOf()) addBundleByType(type);
    }

    public void addBundleByType(EBundleType type, CHARACTER_CAREER career = default)
    {
        if (getBundleByType(type, career) is { } item) Want(item);
    }

    /// <summary>Loads them one after the other. What has not been downloaded is not there, and the game does without.</summary>
    public IEnumerator LoadSceneBundles(Action loaded)
    {
        foreach (string name in AllSceneBundles.Keys.ToArray())
        {
            if (AllSceneBundles[name] is not { Archive: null } wanted || !File.Exists(AssetBundleManager.PathAppend(name))) continue;
            var loading = Pack.Request(AssetBundleManager.PathAppend(name));
            yield return loading;
            AllSceneBundles[name] = wanted with { Archive = loading.Result };
            loaded();
        }
    }

    /// <summary>The old map is gone.</summary>
    public void FreeSceneBundles()
    {
        foreach (var (name, (item, archive)) in AllSceneBundles)
        {
            if (needResidentInMem(item.bundleType)) continue;
            archive?.Destroy();
            AllSceneBundles.Remove(name);
        }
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
