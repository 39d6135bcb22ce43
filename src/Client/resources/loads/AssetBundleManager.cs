namespace Qinglan;

/// <summary>Looks from time to time for assets that nobody needs any more.</summary>
sealed partial class AssetBundleManager : Component
{
    const float Period = 30;

    /// <summary>What the start-up has to wait for; nothing, since archives open when they are asked for.</summary>
    public static Wait? Initialize()
    {
        if (Scenes.First<AssetBundleManager>() is null)
            new Node(nameof(AssetBundleManager)) { Persistent = true }.Add<AssetBundleManager>();
        return null;
    }

    public override void Wake() => Every(Period, Period, loop_30);

    static void loop_30()
    {
        AssetBundleLoadManager.Instance.updateAssetSerizel();
        AudioManager.Instance.UnloadCommonAudio();
    }
}
