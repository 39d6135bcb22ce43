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
    /// <summary>Null for systems without a folder.</summary>
    public static string? GetPlatformForAssetBundles(RuntimePlatform platform) => platform switch
    {
        RuntimePlatform.OSXPlayer => "osx",
        RuntimePlatform.WindowsPlayer => "windows",
        RuntimePlatform.IPhonePlayer => "ios",
        RuntimePlatform.Android => "android",
        RuntimePlatform.WebGLPlayer => "webgl",
        _ => null,
    };

    /// <summary>The server keeps one set of resources for all systems on which this game runs.</summary>
    public static string GetPlatformName() => GetPlatformForAssetBundles(RuntimePlatform.Android)!;
}
