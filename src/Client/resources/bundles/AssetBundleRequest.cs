namespace Qinglan;

/// <summary>An asset on its way out of an archive. As long as someone holds the request, the asset stays.</summary>
sealed class AssetBundleRequest
{
    AssetBundleRequest() { }

    public bool isDone { get; private set; }
    /// <summary>Null until then, and if there is none.</summary>
    public Asset? asset { get; private set; }

    public static AssetBundleRequest For<T>(string path) where T : Asset
    {
        var request = new AssetBundleRequest();
        Pack.BuiltIn.Request<T>(path).Then(asset => (request.asset, request.isDone) = (asset, true));
        return request;
    }
}
