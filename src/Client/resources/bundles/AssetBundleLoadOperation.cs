namespace Qinglan;

/// <summary>The loading of something from an archive, for which a routine can wait.</summary>
[NoHook]
abstract class AssetBundleLoadOperation : IEnumerator
{
    public object? Current => null;
    public bool MoveNext() => !IsDone();
    public void Reset() { }

    /// <summary>True once the loading has ended, whether or not it has succeeded.</summary>
    public abstract bool IsDone();
}

[NoHook]
abstract class AssetBundleLoadAssetOperation : AssetBundleLoadOperation
{
    /// <summary>The loaded asset. Null while it is loading, and if there is no such asset.</summary>
    public abstract T? GetAsset<T>() where T : Asset;
}

/// <param name="request">Null if there is no such archive.</param>
class AssetBundleLoadAssetOperationFull(AssetBundleRequest? request) : AssetBundleLoadAssetOperation
{
    public override bool IsDone() => request is null or { isDone: true };
    public override T? GetAsset<T>() where T : class => request?.asset as T;
}

/// <summary>Loads the list that tells which archives need which others.</summary>
sealed class AssetBundleLoadManifestOperation(AssetBundleRequest? request) : AssetBundleLoadAssetOperationFull(request)
{
    bool taken;

    public override bool IsDone()
    {
        if (!base.IsDone()) return false;
        if (!taken && GetAsset<Text>() is { } list) AssetBundleManager.AssetBundleManifestObject = new(list.Content);
        return taken = true;
    }
}

/// <summary>Loads the archive of a scene. The caller must then change to the scene himself.</summary>
sealed class AssetBundleLoadLevelOperation(AssetBundleRequest? request) : AssetBundleLoadOperation
{
    public override bool IsDone() => request is null or { isDone: true };
}
