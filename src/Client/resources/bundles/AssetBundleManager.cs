namespace Qinglan;

/// <summary>Knows which archives are needed, and looks from time to time for assets that nobody needs any more.</summary>
[NoHook]
sealed partial class AssetBundleManager : Component
{
    const float Period = 30, ShortPeriod = 0.2f;

    /// <summary>What the start-up has to wait for.</summary>
    public static AssetBundleLoadManifestOperation Initialize() => Initialize(Utility.GetPlatformName(), true);

    /// <param name="reload">The first time in a run.</param>
    public static AssetBundleLoadManifestOperation Initialize(string manifestAssetBundleName, bool reload)
    {
        if (reload && Scenes.First<AssetBundleManager>() is null)
            new Node(nameof(AssetBundleManager)) { Persistent = true }.Add<AssetBundleManager>();
        SetSourceAssetBundleDirectory();
        string name = AssetBundleLoadManager.BundleOf(manifestAssetBundleName);
        return new(Retain(name)?.LoadAssetAsync<Text>(manifestAssetBundleName));
    }

    /// <summary>After an update: what was missing or broken may be there now.</summary>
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
