namespace Qinglan;

partial class MeshHelper
{
    /// <summary>What one material covers, as a mesh of its own.</summary>
    public static Mesh CreateMesh(Mesh mesh, int index) => mesh.Part(index);

    public static Vector3[] CopyVector3(Vector3[] points, int count) => points[..count];
    public static Vector2[] CopyVector2(Vector2[] points, int count) => points[..count];
}
