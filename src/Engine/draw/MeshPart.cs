namespace Engine;

public sealed class MeshPart : Visual
{
    public Mesh? Mesh { get => throw null!; set { } }
    public Node? Skeleton { get => throw null!; set { } }
    public bool Skinned { get => throw null!; }
    public Material[] Materials { get => throw null!; set { } }
    public Material Material { get => throw null!; }
    public Mesh Bake() => throw null!;
}
