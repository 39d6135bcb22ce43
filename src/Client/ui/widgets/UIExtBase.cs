namespace Qinglan;

/// <summary>Helps widgets that have a shape of their own. They fill the lists with four entries for each quad, and then let the mesh be
/// built.</summary>
sealed class UIExtBase : Component
{
    const int MostVertices = 64999;

    public readonly List<Vector3> verts = [];
    /// <summary>Places in the texture, from its lower left.</summary>
    public readonly List<Vector2> uvs = [];
    public readonly List<Color> cols = [];

    public QuadMesh mMesh => field.Exists ? field : field = Node.GetOrAdd<QuadMesh>();
    /// <summary>The number of triangles in the last mesh that was built.</summary>
    public int mTriangles { get; private set; }

    public void Clear()
    {
        verts.Clear();
        uvs.Clear();
        cols.Clear();
    }

    /// <summary>Builds the mesh from the lists. If their lengths don't fit each other, the mesh stays as it is. If there are too many quads, none is
    /// drawn.</summary>
    public void UpdateGeometry()
    {
        int count = verts.Count;
        if (count > 0 && (count % 4 != 0 || uvs.Count != count || cols.Count != count)) return;
        if (count > MostVertices) count = 0;
        var corners = mMesh.Corners;
        corners.Clear();
        for (int i = 0; i < count; i++) corners.Add(new(verts[i], uvs[i], cols[i]));
        mTriangles = count / 2;
    }

    public override void OnDestroy() => Node.GetOrNull<QuadMesh>()?.Destroy();
}
