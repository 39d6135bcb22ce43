namespace Engine;

/// <summary>A shape of triangles, with the names of the bones that bend it.</summary>
public sealed partial class Mesh : Asset
{
    CardMesh? onCard;

    internal Mesh(MeshData data)
    {
        Data = data;
        Bounds = Sphere.Around(data.Vertices);
    }

    internal MeshData Data { get; }
    internal Sphere Bounds { get; }
    internal CardMesh OnCard => onCard ??= new CardMesh(Data);

    private protected override void Dismantle() => onCard?.Free();
}

sealed class MeshKind() : AssetKind<Mesh, MeshData>(".mesh")
{
    protected override MeshData Decode(AssetSource source) => MeshData.Read(source.Bytes);
    protected override Mesh Finish(MeshData data) => new(data);
}
