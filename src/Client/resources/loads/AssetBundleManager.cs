namespace Qinglan;

/// <summary>Looks from time to time for assets that nobody needs any more.</summary>
sealed partial class AssetBundleManager : Component
{
    const float Period = 30;
    /// <summary>The list of a finished update; a running one has another name.</summary>
    const string UpdateList = "asset_config.assetbundle";

    /// <summary>What the start-up has to wait for; nothing, since archives open when they are asked for.</summary>
    public static Wait? Initialize()
    {
        rInitialize();
        if (Scenes.First<AssetBundleManager>() is null)
            new Node(nameof(AssetBundleManager)) { Persistent = true }.Add<AssetBundleManager>();
        return null;
    }

    /// <summary>Chooses between what was downloaded and what came with the program, which is newer if it has to be checked.</summary>
    public static void rInitialize() =>
        Pack.Updated = !CacheManager.GetInstance().ResourceCheck && File.Exists(PathAppend(UpdateList));

    /// <summary>Where a downloaded file lies.</summary>
    public static string PathAppend(string name) => Path.Combine(Files.Folder, name);

    public override void Wake() => Every(Period, Period, loop_30);

    static void loop_30()
    {
        AssetBundleLoadManager.Instance.updateAssetSerizel();
        AudioManager.Instance.UnloadCommonAudio();
    }
}
