namespace Qinglan;

partial class ObjectUtils
{
    /// <summary>The way from a model's node to the middle of the top of its first mesh, in the mesh's present pose. Zero without a mesh.</summary>
    public static Vector3 GetMeshSize(Node node)
    {
        if (node.All<MeshPart>(inactive: false).FirstOrDefault(part => part.Mesh.Exists) is not { } shown) return default;
        var (low, high) = shown.Bake().Box(shown.Node);
        return new Vector3((low.X + high.X) / 2, high.Y, (low.Z + high.Z) / 2) - node.WorldPosition;
    }

    /// <summary>The materials of a model's first skinned mesh, or of its first mesh if none is skinned.</summary>
    public static Material[] GetMaterials(Node node)
    {
        var meshes = node.All<MeshPart>(inactive: false).ToList();
        return (meshes.Find(part => part.Skinned) ?? meshes.FirstOrDefault())?.Materials ?? [];
    }

    public static T? GetComponentByTemplateName<T>(string name) where T : Component => NEW<T>(name);
}
