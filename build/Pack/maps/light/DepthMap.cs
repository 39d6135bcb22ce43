using System.Runtime.InteropServices;

namespace Pack.Maps;

/// <summary>What the sun, or one part of the sky, sees of the map: a point lies in shadow if something is nearer to the
/// light.</summary>
sealed class DepthMap
{
    /// <summary>Grass and small stones cast no shadow worth the time.</summary>
    const float smallest = 0.13f;

    readonly Vector3 across, up, towards;
    readonly int side;
    readonly float left, low, scale;
    readonly float[] depth;

    /// <param name="towards">The way to the light.</param>
    /// <param name="shift">Part of a grid point by which the grid is moved, so that several maps together look
    /// smooth.</param>
    public DepthMap(Scene scene, Vector3 towards, int side, Vector2 shift)
    {
        (this.towards, this.side) = (towards, side);
        var aside = MathF.Abs(towards.Y) < 0.95f ? Vector3.UnitY : Vector3.UnitX;
        across = Vector3.Normalize(Vector3.Cross(aside, towards));
        up = Vector3.Cross(towards, across);
        var (from, to) = Bounds(scene.Land);
        scale = (side - 2) / MathF.Max(to.X - from.X, to.Y - from.Y);
        left = from.X - (0.5f + shift.X) / scale;
        low = from.Y - (0.5f + shift.Y) / scale;
        depth = new float[side * side];
        Array.Fill(depth, float.MinValue);
        Draw(scene);
    }

    public Vector3 Towards => towards;

    /// <summary>True if light from here reaches the point; slack keeps a surface from shading itself.</summary>
    public bool Sees(Vector3 point, float slack)
    {
        int x = (int)((Vector3.Dot(point, across) - left) * scale), y = (int)((Vector3.Dot(point, up) - low) * scale);
        return (uint)x >= (uint)side || (uint)y >= (uint)side
            || depth[y * side + x] <= Vector3.Dot(point, towards) + slack;
    }

    (Vector2 From, Vector2 To) Bounds(Terrain land)
    {
        var (from, to) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (int corner = 0; corner < 8; corner++)
        {
            var point = new Vector3((corner & 1) * land.Across, (corner & 2) == 0 ? -0.5f : 2.5f,
                (corner & 4) == 0 ? 0 : land.Away);
            var seen = new Vector2(Vector3.Dot(point, across), Vector3.Dot(point, up));
            (from, to) = (Vector2.Min(from, seen), Vector2.Max(to, seen));
        }
        return (from, to);
    }

    void Draw(Scene scene)
    {
        var plot = new Nearest(depth, side);
        var seen = new List<Vector3>();
        foreach (var thing in scene.Things)
        {
            if (thing.Shape.Extent.High < smallest) continue;
            seen.Clear();
            foreach (ref readonly var vertex in CollectionsMarshal.AsSpan(thing.Shape.Vertices))
                seen.Add(Seen(thing.Place.Apply(vertex.At)));
            var points = CollectionsMarshal.AsSpan(seen);
            var corners = CollectionsMarshal.AsSpan(thing.Shape.Corners);
            for (int i = 0; i < corners.Length; i += 3)
                Raster.Draw(points[corners[i]], points[corners[i + 1]], points[corners[i + 2]], side, side, ref plot);
        }
    }

    Vector3 Seen(Vector3 point) =>
        new((Vector3.Dot(point, across) - left) * scale, (Vector3.Dot(point, up) - low) * scale,
        Vector3.Dot(point, towards));

    readonly struct Nearest(float[] depth, int side) : IPlot
    {
        public void Plot(int x, int y, float distance)
        {
            ref float here = ref depth[y * side + x];
            if (distance > here) here = distance;
        }
    }
}
