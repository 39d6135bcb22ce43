namespace Engine;

/// <summary>A ball around something, to find out quickly whether it can be seen.</summary>
readonly record struct Sphere(Vector3 Center, float Radius)
{
    public static Sphere Around(ReadOnlySpan<MeshVertex> points)
    {
        if (points.Length == 0) return default;
        Vector3 low = points[0].Position, high = low;
        foreach (var p in points) (low, high) = (Vector3.Min(low, p.Position), Vector3.Max(high, p.Position));
        return new((low + high) / 2, Vector3.Distance(low, high) / 2);
    }

    /// <summary>This ball in the coordinates of the world, where it belongs to the node.</summary>
    public Sphere Placed(Node node)
    {
        var scale = Vector3.Abs(node.WorldScale);
        return new(Vector3.Transform(Center, node.WorldMatrix), Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)));
    }
}
