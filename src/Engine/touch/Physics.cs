namespace Engine;

public readonly record struct Ray(Vector3 From, Vector3 Direction);

public readonly record struct Hit(HitArea Area, Vector3 Point, float Distance);

/// <summary>Rays through the hit areas of the scene. A mask has a bit for each layer.</summary>
public static class Physics
{
    /// <summary>Finds the nearest hit area on the ray.</summary>
    public static bool Cast(Ray ray, out Hit hit, int layers = -1, float length = 1000)
    {
        hit = default;
        ray = ray with { Direction = Vector3.Normalize(ray.Direction) };
        foreach (var area in HitArea.Areas)
        {
            if ((layers >> area.Node.Layer & 1) == 0 || !area.Meets(ray, out float distance) || distance > length) continue;
            length = distance;
            hit = new(area, ray.From + ray.Direction * distance, distance);
        }
        return hit.Area is not null;
    }

    /// <summary>Fills the list with all hit areas on the ray, the nearest first, and returns their number.</summary>
    public static int CastAll(Ray ray, List<Hit> hits, int layers = -1, float length = 1000)
    {
        hits.Clear();
        ray = ray with { Direction = Vector3.Normalize(ray.Direction) };
        foreach (var area in HitArea.Areas)
        {
            if ((layers >> area.Node.Layer & 1) == 0 || !area.Meets(ray, out float distance) || distance > length) continue;
            int at = hits.Count;
            while (at > 0 && hits[at - 1].Distance >= distance) at--;
            hits.Insert(at, new(area, ray.From + ray.Direction * distance, distance));
        }
        return hits.Count;
    }

    /// <summary>Whether something lies between two points.</summary>
    public static bool Line(Vector3 from, Vector3 to, int layers = -1) =>
        from != to && Cast(new(from, to - from), out _, layers, Vector3.Distance(from, to));

    /// <summary>Whether two areas overlap. Goes to and fro between the nearest points of both until they meet or stand still.</summary>
    internal static bool Overlap(HitArea a, HitArea b)
    {
        const int tries = 20;
        const float near = 1e-3f;
        var point = a.WorldCenter;
        for (int i = 0; i < tries; i++)
        {
            var other = b.Nearest(point);
            var next = a.Nearest(other);
            if (Vector3.DistanceSquared(other, next) < near * near) return true;
            if (i > 0 && Vector3.DistanceSquared(point, next) < near * near / 100) return false;
            point = next;
        }
        return false;
    }
}
