namespace Qinglan;

// Addresses on the asset server.
partial class BundleMemManager
{
    public static string ASSET_ANDROID_PATH => FolderOf(RuntimePlatform.Android);
    public static string ASSET_IPHONE_PATH => FolderOf(RuntimePlatform.IPhonePlayer);
    public static string ASSET_WIN_PATH => FolderOf(RuntimePlatform.WindowsPlayer);
    public static string ASSET_VERSION_FILE => ASSET_URL_SERVER + "AssetBundles.xml";

    /// <summary>The folder of this game's archives, which is the same for all systems.</summary>
    public static string getBundleUrl() => ASSET_URL_SERVER + Utility.GetPlatformName() + "/";

    static string FolderOf(RuntimePlatform platform) => ASSET_URL_SERVER + Utility.GetPlatformForAssetBundles(platform) + "/";
}
