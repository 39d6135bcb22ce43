namespace Engine;

partial class Mesh
{
    /// <summary>The triangles of one material as a mesh of their own, without the corners that they don't use.</summary>
    public Mesh Part(int index)
    {
        int start = Data.Parts.Take(index).Sum(), count = Data.Parts[index];
        var places = new Dictionary<ushort, ushort>();
        var vertices = new List<MeshVertex>();
        var indices = new ushort[count];
        for (int i = 0; i < count; i++)
        {
            ushort old = Data.Indices[start + i];
            if (places.TryAdd(old, (ushort)vertices.Count)) vertices.Add(Data.Vertices[old]);
            indices[i] = places[old];
        }
        return new(new MeshData
        {
            Bones = Data.Bones,
            BonePositions = Data.BonePositions,
            Vertices = [.. vertices],
            Indices = indices,
            Parts = [count],
        });
    }

    /// <summary>The corners, in the world, of the box around the mesh at a node; both zero if it is empty.</summary>
    public (Vector3 Low, Vector3 High) Box(Node node) => Box(node.WorldMatrix);

    internal (Vector3 Low, Vector3 High) Box(Matrix4x4 placed)
    {
        if (Data.Vertices.Length == 0) return default;
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var vertex in Data.Vertices)
        {
            var point = Vector3.Transform(vertex.Position, placed);
            (low, high) = (Vector3.Min(low, point), Vector3.Max(high, point));
        }
        return (low, high);
    }
}
