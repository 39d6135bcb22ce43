namespace Qinglan;

/// <summary>Something from an archive that a routine can wait for.</summary>
[NoHook]
abstract class AssetBundleLoadOperation : IEnumerator
{
    public object? Current => null;
    public bool MoveNext() => !IsDone();
    public void Reset() { }

    /// <summary>It has come, or has failed.</summary>
    public abstract bool IsDone();
}

[NoHook]
abstract class AssetBundleLoadAssetOperation : AssetBundleLoadOperation
{
    /// <summary>Null until it is done, and if there is none.</summary>
    public abstract T? GetAsset<T>() where T : Asset;
}

/// <param name="request">Null if there is no such archive.</param>
class AssetBundleLoadAssetOperationFull(AssetBundleRequest? request) : AssetBundleLoadAssetOperation
{
    public override bool IsDone() => request is null or { isDone: true };
    public override T? GetAsset<T>() where T : class => request?.asset as T;
}

/// <summary>Brings the list of what needs what.</summary>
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

/// <summary>Brings the archive of a scene; the caller changes to the scene.</summary>
sealed class AssetBundleLoadLevelOperation(AssetBundleRequest? request) : AssetBundleLoadOperation
{
    public override bool IsDone() => request is null or { isDone: true };
}
