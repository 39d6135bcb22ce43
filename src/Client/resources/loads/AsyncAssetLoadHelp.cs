namespace Qinglan;

/// <summary>An asset that is being loaded, and the callbacks that wait for it.</summary>
[NoHook]
sealed class AsyncAssetLoadHelp(string baseName, Type type)
{
    /// <summary>The asset's path, as the callers have written it.</summary>
    public readonly string baseName = baseName;
    public readonly Type type = type;
    public AssetCacheType assetType;
    public Delegate? loadFuncCom;
}
