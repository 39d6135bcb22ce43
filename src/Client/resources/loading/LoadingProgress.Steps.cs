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
        SourceManager.Instance.removeAllTexture();
        BundleMemManager.Instance.destroyMapCopies();
        BundleMemManager.Instance.FreeSceneBundles();
        // Only now: the new map may need an archive that has just gone with the old one.
        BundleMemManager.Instance.addSceneBundle(MessageManager.Instance.my_property.getServerMapID());
        // The collector works beside the game: nobody has to wait for it.
        Pack.ReleaseUnused();
        yield return null;
    }

    static IEnumerator LoadSceneAssetsBundle() => BundleMemManager.Instance.LoadSceneBundles(static () =>
    {
        // The rest belongs to the end of the step.
        if (getProgressPercent() < 90) addProgressPercent(10);
    });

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
        PoolDynamicCreatorManager.MakeHost();
    }

    /// <summary>The new scene, its map and the managers that fill it report the rest.</summary>
    IEnumerator awakeScene()
    {
        _async!.Activate();
        yield break;
    }
}
