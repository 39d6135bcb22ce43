using System.Runtime.InteropServices;

namespace Pack.Maps;

/// <summary>What the sun, or one part of the sky, sees of the map: a point lies in shadow if something is nearer to the
/// light.</summary>
sealed class DepthMap
{
    /// <summary>Grass and small stones cast no shadow worth the time.</summary>
    const float smallest = 0.13f;

    readonly float[] depths;

    /// <param name="towards">The way to the light.</param>
    /// <param name="shift">Part of a grid point by which the grid is moved, so that several maps together look
    /// smooth.</param>
    /// <param name="depths">Takes the result from the position <paramref name="first"/>, beside that of other maps.</param>
    public DepthMap(Scene scene, Vector3 towards, int side, Vector2 shift, float[] depths, int first = 0)
    {
        (Towards, Side, First, this.depths) = (towards, side, first, depths);
        var aside = MathF.Abs(towards.Y) < 0.95f ? Vector3.UnitY : Vector3.UnitX;
        Across = Vector3.Normalize(Vector3.Cross(aside, towards));
        Up = Vector3.Cross(towards, Across);
        var (from, to) = Bounds(scene.Land);
        Scale = (side - 2) / MathF.Max(to.X - from.X, to.Y - from.Y);
        Left = from.X - (0.5f + shift.X) / Scale;
        Low = from.Y - (0.5f + shift.Y) / Scale;
        Array.Fill(depths, float.MinValue, first, side * side);
        Draw(scene);
    }

    public Vector3 Towards { get; }
    /// <summary>Directions of the grid, at right angles to the light.</summary>
    public Vector3 Across { get; }
    public Vector3 Up { get; }
    /// <summary>Where the grid begins, and its points per unit.</summary>
    public float Left { get; }
    public float Low { get; }
    public float Scale { get; }
    public int Side { get; }
    public int First { get; }

    /// <summary>True if light from here reaches the point; slack keeps a surface from shading itself.</summary>
    public bool Sees(Vector3 point, float slack)
    {
        int x = (int)((Vector3.Dot(point, Across) - Left) * Scale), y = (int)((Vector3.Dot(point, Up) - Low) * Scale);
        return (uint)x >= (uint)Side || (uint)y >= (uint)Side
            || depths[First + y * Side + x] <= Vector3.Dot(point, Towards) + slack;
    }

    (Vector2 From, Vector2 To) Bounds(Terrain land)
    {
        var (from, to) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (int corner = 0; corner < 8; corner++)
        {
            var point = new Vector3((corner & 1) * land.Across, (corner & 2) == 0 ? -0.5f : 2.5f,
                (corner & 4) == 0 ? 0 : land.Away);
            var seen = new Vector2(Vector3.Dot(point, Across), Vector3.Dot(point, Up));
            (from, to) = (Vector2.Min(from, seen), Vector2.Max(to, seen));
        }
        return (from, to);
    }

    void Draw(Scene scene)
    {
        var plot = new Nearest(depths, First, Side);
        var seen = new List<Vector3>();
        foreach (var thing in scene.Things)
        {
            if (thing.Shape.Extent.High < smallest) continue;
            // PERF: one map for the whole way from the shape to the grid, by the images of its axes.
            var foot = Seen(thing.Place.Apply(Vector3.Zero));
            Vector3 x = Seen(thing.Place.Apply(Vector3.UnitX)) - foot, y = Seen(thing.Place.Apply(Vector3.UnitY)) - foot,
                z = Seen(thing.Place.Apply(Vector3.UnitZ)) - foot;
            seen.Clear();
            foreach (ref readonly var vertex in CollectionsMarshal.AsSpan(thing.Shape.Vertices))
                seen.Add(x * vertex.At.X + y * vertex.At.Y + z * vertex.At.Z + foot);
            var points = CollectionsMarshal.AsSpan(seen);
            var corners = CollectionsMarshal.AsSpan(thing.Shape.Corners);
            for (int i = 0; i < corners.Length; i += 3)
                Raster.Draw(points[corners[i]], points[corners[i + 1]], points[corners[i + 2]], Side, Side, ref plot);
        }
    }

    Vector3 Seen(Vector3 point) =>
        new((Vector3.Dot(point, Across) - Left) * Scale, (Vector3.Dot(point, Up) - Low) * Scale,
        Vector3.Dot(point, Towards));

    readonly struct Nearest(float[] depths, int first, int side) : IPlot
    {
        public void Plot(int x, int y, float distance)
        {
            ref float here = ref depths[first + y * side + x];
            if (distance > here) here = distance;
        }
    }
}
