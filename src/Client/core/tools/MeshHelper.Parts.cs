namespace Qinglan;

partial class MeshHelper
{
    /// <summary>The part of a mesh that one material covers, as a separate mesh.</summary>
    public static Mesh CreateMesh(Mesh mesh, int index) => mesh.Part(index);

    public static Vector3[] CopyVector3(Vector3[] points, int count) => points[..count];
    public static Vector2[] CopyVector2(Vector2[] points, int count) => points[..count];
}
