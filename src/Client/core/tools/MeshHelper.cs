namespace Qinglan;

static partial class MeshHelper
{
    /// <summary>Moves the skinned meshes of all parts onto one skeleton, whose bones they find by name.</summary>
    public static void MergeMeshes(string skeletonName, Node root, List<Node> parts)
    {
        foreach (var part in parts)
        {
            foreach (var mesh in part.All<MeshPart>(inactive: true))
            {
                if (!mesh.Skinned) continue;
                new Node(mesh.Name, root).Add<MeshPart>(worn =>
                {
                    worn.Skeleton = root;
                    worn.Mesh = mesh.Mesh;
                    worn.Materials = mesh.Materials;
                });
            }
            part.Destroy();
        }
    }
}
