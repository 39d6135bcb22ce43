namespace Qinglan;

// What the steps do, in their order.
partial class LoadingProgress
{
    /// <summary>What features keep of the map that is left, in the order in which it goes.</summary>
    static readonly Action[] leftovers =
    [
        () => MonsterManager.Instance.onEnterLevel(),
        () => CollectionManager.Instance.destroyAllItemCollections(),
        () => HomeSteadManager.Instance.destoryHomeSteadDatas(),
        () => SceneSpecialAudioManager.Instance.destoryAllAudioItems(),
        () => DropItemManager.Instance.CleatDropItem(),
        () => EffectManager.Instance.DestroyAllDelayEffectInediatily(),
        () => AnimationEventDataManager.Instance.OnClear(),
        () => UIManager.Instance.DestroyRabbishUI(true),
    ];

    SceneLoad? _async;

    static IEnumerator freeAllMemory()
    {
        BundleMemManager.Instance.destroyMapCopies();
        yield return Pack.ReleaseUnused();
    }

    static IEnumerator LoadSceneAssetsBundle()
    {
        yield break;
    }

    IEnumerator loadNewScene()
    {
        // A story has named a scene of its own. It loads that itself, and this screen goes.
        while (SceneManager.Instance.lvlName.Length > 0) yield return null;
        MainLogic.sMainLogic!.getMessageCount++;
        _async = SceneManager.Instance.LoadLevelAsync(Constant.GAME);
        SceneManager.Instance.sceneName = Constant.GAME;
        do yield return null;
        while (_async.Progress < 0.9f);
    }

    static IEnumerator freeAllObj()
    {
        yield return null;
        foreach (var forget in leftovers) Guarded(forget);
    }

    static IEnumerator createPoolHost()
    {
        yield return null;
        var main = MainLogic.sMainLogic!;
        if (!main.poolObj.Exists) main.poolObj = new Node("PoolHost") { Persistent = true };
    }

    /// <summary>The new scene, its map and the managers that fill it report the rest.</summary>
    IEnumerator awakeScene()
    {
        _async!.Activate();
        yield break;
    }
}
