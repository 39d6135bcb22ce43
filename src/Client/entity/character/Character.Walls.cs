namespace Qinglan;

// For scripts: how the figure moves among walls and round obstacles that stand in the scene itself. The game's own walls are in the map's grid.
partial class Character
{
    const float WallDistance = 0.5f, Beyond = 0.1f;

    /// <summary>Moves the figure, but stops it before walls and at the edge of obstacles.</summary>
    public void SetPos(Vector3 p)
    {
        var from = Position;
        if (Meets(p, out var hit, "Wall")) Position = hit.Point - Vector3.Normalize(p - from) * WallDistance;
        else if (Meets(p, out hit, "obstacles") && Rim(hit.Area, p) is { } rim) Position = rim;
        else
        {
            if (mountvo is not null && m_mount.Exists) m_mount.Node.WorldPosition = p;
            Position = p;
        }
    }

    public bool canMoveTo(Vector3 p) => !Blocked(p, out _);

    /// <summary>Lets the figure slide along the wall that stands in its way.</summary>
    public void tryExtrudingTo(Vector3 p)
    {
        if (!Blocked(p, out var hit)) return;
        var (way, wall) = (p - Position, FaceAt(hit));
        tryMoveTo(Position + (way - wall * Vector3.Dot(wall, way)) * way.Length());
    }

    bool Blocked(Vector3 p, out Hit hit) =>
        Meets(p == Position ? p : p + Vector3.Normalize(p - Position) * Beyond, out hit, "Wall", "obstacles");

    bool Meets(Vector3 to, out Hit hit, params ReadOnlySpan<string> layers)
    {
        hit = default;
        return to != Position && Physics.Cast(new(Position, to - Position), out hit, Layers.Mask(layers), Vector3.Distance(Position, to));
    }

    /// <summary>The point at the edge of the obstacle that is nearest to this one; null if this point lies outside.</summary>
    static Vector3? Rim(HitArea obstacle, Vector3 p)
    {
        if (obstacle is not HitCapsule capsule) return null;
        var scale = capsule.Node.LocalScale;
        var middle = capsule.Node.WorldPosition with { Y = 0 };
        float radius = capsule.Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));
        return Vector3.Distance(middle, p) < radius ? middle + Vector3.Normalize(p - middle) * radius : null;
    }

    /// <summary>The direction in which the surface faces that was hit: away from the middle of the area, for a box along the nearest side.</summary>
    static Vector3 FaceAt(Hit hit)
    {
        var node = hit.Area.Node;
        var side = Vector3.Transform(hit.Point - node.WorldPosition, Quaternion.Inverse(node.WorldRotation)) - hit.Area.Center;
        if (hit.Area is HitBox box)
        {
            var share = Vector3.Abs(side) / box.Size;
            side = share.X > share.Z ? new(side.X, 0, 0) : new(0, 0, side.Z);
        }
        return Vector3.Transform(Vector3.Normalize(side with { Y = 0 }), node.WorldRotation);
    }
}
