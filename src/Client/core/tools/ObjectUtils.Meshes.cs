namespace Qinglan;

partial class ObjectUtils
{
    /// <summary>From a model's node to the middle of its top, as its first mesh stands now; zero without a mesh.</summary>
    public static Vector3 GetMeshSize(Node node)
    {
        if (node.All<MeshPart>(inactive: false).FirstOrDefault(part => part.Mesh.Exists) is not { } shown) return default;
        var (low, high) = shown.Bake().Box(shown.Node);
        return new Vector3((low.X + high.X) / 2, high.Y, (low.Z + high.Z) / 2) - node.WorldPosition;
    }

    /// <summary>Those of the first mesh that bends, else of the first.</summary>
    public static Material[] GetMaterials(Node node)
    {
        var meshes = node.All<MeshPart>(inactive: false).ToList();
        return (meshes.Find(part => part.Skinned) ?? meshes.FirstOrDefault())?.Materials ?? [];
    }

    public static T? GetComponentByTemplateName<T>(string name) where T : Component => NEW<T>(name);
}
