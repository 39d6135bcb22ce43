namespace Qinglan;

// Loading for routines that wait until it is done.
partial class AssetBundleLoadManager
{
    /// <summary>Loads a scene's archive before the game changes to the scene. The archive stays in memory until
    /// <see cref="releaseScenceBundle"/>.</summary>
    public static IEnumerator loadScence(string levelName)
    {
        yield return AssetBundleManager.LoadLevelAsync(SceneBundle(levelName), levelName);
    }

    public static void releaseScenceBundle(string levelName) => AssetBundleManager.UnLoadAssetBundle(SceneBundle(levelName));

    /// <param name="loadFromFunc">Called with the asset, or with null if the asset is missing and has no substitute.</param>
    public IEnumerator loadAssetsAsy<T>(string url, Action<T?>? loadFromFunc) where T : Asset
    {
        if (url.Length == 0) yield break;
        bool arrived = false;
        loadTemplateAsy<T>(url, asset =>
        {
            arrived = true;
            loadFromFunc?.Invoke(asset);
        });
        while (!arrived) yield return null;
    }

    static string SceneBundle(string levelName) => ToLowerWithOne(getScencePath(levelName), BundleMemManager.BUNDLE_SUFFIX);
}
