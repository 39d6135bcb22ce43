namespace Engine;

/// <summary>An upright capsule. The height includes both round ends.</summary>
public sealed class HitCapsule : HitArea
{
    public float Radius { get; set; } = 0.5f;
    public float Height { get; set; } = 2;

    private protected override bool Meets(Vector3 from, Vector3 direction, Vector3 scale, out float distance)
    {
        var (radius, half) = Shape(scale);
        distance = 0;
        if (Vector3.Distance(OnAxis(from, half), from) <= radius) return true;
        distance = float.MaxValue;
        // The side: a circle seen from above.
        float side = Circle(new(from.X, 0, from.Z), new(direction.X, 0, direction.Z), radius);
        if (MathF.Abs(from.Y + side * direction.Y) <= half) distance = side;
        // The ends: two balls.
        foreach (float end in (ReadOnlySpan<float>)[-half, half])
            distance = MathF.Min(distance, Circle(from - new Vector3(0, end, 0), direction, radius));
        return distance < float.MaxValue;
    }

    private protected override Vector3 Nearest(Vector3 point, Vector3 scale)
    {
        var (radius, half) = Shape(scale);
        var inner = OnAxis(point, half);
        float away = Vector3.Distance(inner, point);
        return away <= radius ? point : inner + (point - inner) * (radius / away);
    }

    private protected override float Extent(Vector3 scale)
    {
        var (radius, half) = Shape(scale);
        return radius + half;
    }

    internal override void CopyFrom(Component source, CloneMap map)
    {
        base.CopyFrom(source, map);
        (Radius, Height) = (((HitCapsule)source).Radius, ((HitCapsule)source).Height);
    }

    /// <summary>The radius, and half the length between the centres of the ends.</summary>
    (float Radius, float Half) Shape(Vector3 scale)
    {
        float radius = Radius * MathF.Max(scale.X, scale.Z);
        return (radius, MathF.Max(Height * scale.Y / 2 - radius, 0));
    }

    static Vector3 OnAxis(Vector3 point, float half) => new(0, Math.Clamp(point.Y, -half, half), 0);

    /// <summary>Where a ray from outside first meets a ball or circle around the origin.</summary>
    static float Circle(Vector3 from, Vector3 direction, float radius)
    {
        float a = direction.LengthSquared(), b = Vector3.Dot(from, direction), c = from.LengthSquared() - radius * radius;
        float inner = b * b - a * c;
        if (a < 1e-12f || inner < 0) return float.MaxValue;
        float first = (-b - MathF.Sqrt(inner)) / a;
        return first < 0 ? float.MaxValue : first;
    }
}
