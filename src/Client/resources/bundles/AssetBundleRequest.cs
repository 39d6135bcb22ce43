namespace Qinglan;

/// <summary>An asset that is being loaded from an archive. The asset stays in memory as long as someone holds this request.</summary>
sealed class AssetBundleRequest
{
    AssetBundleRequest() { }

    public bool isDone { get; private set; }
    /// <summary>The loaded asset. Null while it is loading, and if there is no such asset.</summary>
    public Asset? asset { get; private set; }

    public static AssetBundleRequest For<T>(string path) where T : Asset
    {
        var request = new AssetBundleRequest();
        Pack.BuiltIn.Request<T>(path).Then(asset => (request.asset, request.isDone) = (asset, true));
        return request;
    }
}
