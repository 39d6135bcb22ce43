namespace Qinglan;

/// <summary>Knows which archives are in use, and regularly unloads assets that are no longer needed.</summary>
[NoHook]
sealed partial class AssetBundleManager : Component
{
    const float Period = 30, ShortPeriod = 0.2f;

    /// <summary>Makes the archives ready at the start of the program, which must wait until the returned operation is done.</summary>
    public static AssetBundleLoadManifestOperation Initialize() => Initialize(Utility.GetPlatformName(), true);

    /// <param name="reload">True to create the component that unloads assets, unless it is already there.</param>
    public static AssetBundleLoadManifestOperation Initialize(string manifestAssetBundleName, bool reload)
    {
        if (reload && Scenes.First<AssetBundleManager>() is null)
            new Node(nameof(AssetBundleManager)) { Persistent = true }.Add<AssetBundleManager>();
        SetSourceAssetBundleDirectory();
        string name = AssetBundleLoadManager.BundleOf(manifestAssetBundleName);
        return new(Retain(name)?.LoadAssetAsync<Text>(manifestAssetBundleName));
    }

    /// <summary>Makes the archives ready again once the client has looked for updates, which may have replaced missing or damaged ones.</summary>
    public static void rInitialize()
    {
        UnLoadAssetBundle(AssetBundleLoadManager.BundleOf(Utility.GetPlatformName()));
        m_DownloadingErrors.Clear();
        var list = Initialize(Utility.GetPlatformName(), false);
        if (!list.IsDone()) Scenes.First<AssetBundleManager>()?.Run(list);
    }

    public override void Wake()
    {
        Every(Period, Period, loop_30);
        Every(1, ShortPeriod, AssetLoaded.Update);
    }

    static void loop_30()
    {
        AssetBundleLoadManager.Instance.updateAssetSerizel();
        AudioManager.Instance.UnloadCommonAudio();
        SourceManager.Instance.UnloadTexture(delayRelease: true);
    }
}
