namespace Qinglan;

/// <summary>Systems for which resources are packed, each in a folder of its own on the asset server.</summary>
enum RuntimePlatform
{
    OSXPlayer,
    WindowsPlayer,
    IPhonePlayer,
    Android,
    WebGLPlayer,
    Other,
}

static class Utility
{
    /// <summary>The folder of a system on the asset server; null if it has none.</summary>
    public static string? GetPlatformForAssetBundles(RuntimePlatform platform) => platform switch
    {
        RuntimePlatform.OSXPlayer => "osx",
        RuntimePlatform.WindowsPlayer => "windows",
        RuntimePlatform.IPhonePlayer => "ios",
        RuntimePlatform.Android => "android",
        RuntimePlatform.WebGLPlayer => "webgl",
        _ => null,
    };

    /// <summary>The folder of this game's resources, which are the same for all systems that it runs on.</summary>
    public static string GetPlatformName() => GetPlatformForAssetBundles(RuntimePlatform.Android)!;
}
