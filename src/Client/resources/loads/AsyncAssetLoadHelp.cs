namespace Qinglan;

/// <summary>An asset that is being loaded, and all who wait for it.</summary>
[NoHook]
sealed class AsyncAssetLoadHelp(string baseName, Type type)
{
    /// <summary>The path as it was asked for.</summary>
    public readonly string baseName = baseName;
    public readonly Type type = type;
    public AssetCacheType assetType;
    public Delegate? loadFuncCom;
}
