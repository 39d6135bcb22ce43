namespace Qinglan;

// The work of the loading steps, in their order.
partial class LoadingProgress
{
    /// <summary>Clears away what features still keep of the old map, in this order.</summary>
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
        // The new map's archives are listed only after the old map's were unloaded, as both maps may need the same archive.
        BundleMemManager.Instance.addSceneBundle(MessageManager.Instance.my_property.getServerMapID());
        // The memory is freed in the background, so this step does not wait for it.
        Pack.ReleaseUnused();
        yield return null;
    }

    static IEnumerator LoadSceneAssetsBundle() => BundleMemManager.Instance.LoadSceneBundles(static () =>
    {
        // The last tenth is added when the step ends.
        if (getProgressPercent() < 90) addProgressPercent(10);
    });

    IEnumerator loadNewScene()
    {
        // If another scene has been requested meanwhile, such as for a further map, that scene closes this loading screen.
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

    /// <summary>Switches to the new scene. The progress of this step is reported by the scene, its map and the managers that fill it.</summary>
    IEnumerator awakeScene()
    {
        _async!.Activate();
        yield break;
    }
}
