namespace Engine;

/// <summary>How files with certain extensions become assets. Write one beside each asset class; it is found by itself:
/// <code>
/// sealed class MeshKind() : AssetKind&lt;Mesh, MeshData&gt;(".mesh")
/// {
///     protected override MeshData Decode(AssetSource source) => MeshData.Read(source.Bytes);
///     protected override Mesh Finish(MeshData data) => new(data);
/// }
/// </code>
/// An exception from either method is logged once with the file's name, and the asset counts as missing.
/// What an asset holds outside managed memory (a texture's id, a mesh's buffer) goes into a <see cref="Leftover"/>.
/// </summary>
abstract class AssetKind<TAsset, TData>(params string[] extensions) : AssetKind(typeof(TAsset), extensions)
    where TAsset : Asset
    where TData : notnull
{
    /// <summary>The slow part of loading an asset. It runs on a worker, so it touches no node and no graphics card.</summary>
    protected abstract TData Decode(AssetSource source);

    /// <summary>The last part of loading an asset, on the main thread. A few assets are finished in one frame, so keep it short.</summary>
    protected abstract TAsset Finish(TData data);

    internal sealed override object DecodeAny(AssetSource source) => Decode(source);
    internal sealed override Asset FinishAny(object data) => Finish((TData)data);
}

/// <summary>New kinds of assets derive from the generic class instead.</summary>
abstract class AssetKind(Type asset, string[] extensions)
{
    public Type Asset { get; } = asset;
    public string[] Extensions { get; } = extensions;

    internal abstract object DecodeAny(AssetSource source);
    internal abstract Asset FinishAny(object data);
}
