using System.Runtime.InteropServices;

namespace Pack.Maps;

/// <summary>What the sun, or one part of the sky, sees of the map: a point lies in shadow if something is nearer to the
/// light.</summary>
sealed class DepthMap
{
    /// <summary>Smaller things, such as grass and stones, cast no shadow, as it would not be worth the time.</summary>
    const float smallest = 0.13f;

    /// <summary>How far things at the border stick out of the map.</summary>
    const float overhang = 1;

    float[] depths = [];

    /// <param name="towards">The direction to the light.</param>
    /// <param name="side">Grid points of the longer side.</param>
    /// <param name="shift">Part of a grid point by which the grid is moved, so that several maps together look
    /// smooth.</param>
    /// <param name="first">Where this map's values begin in an array that several maps share.</param>
    public DepthMap(Terrain land, Vector3 towards, int side, Vector2 shift, int first = 0)
    {
        (Towards, First) = (towards, first);
        var aside = MathF.Abs(towards.Y) < 0.95f ? Vector3.UnitY : Vector3.UnitX;
        Across = Vector3.Normalize(Vector3.Cross(aside, towards));
        Up = Vector3.Cross(towards, Across);
        var (from, to) = Bounds(land);
        Scale = (side - 2) / MathF.Max(to.X - from.X, to.Y - from.Y);
        int Points(float length) => Math.Min(side, (int)((length + overhang) * Scale) + 2);
        (Columns, Rows) = (Points(to.X - from.X), Points(to.Y - from.Y));
        Left = from.X - (0.5f + shift.X) / Scale;
        Low = from.Y - (0.5f + shift.Y) / Scale;
    }

    public Vector3 Towards { get; }
    /// <summary>Directions of the grid, at right angles to the light.</summary>
    public Vector3 Across { get; }
    public Vector3 Up { get; }
    /// <summary>Where the grid begins, and its points per unit.</summary>
    public float Left { get; }
    public float Low { get; }
    public float Scale { get; }
    public int Columns { get; }
    public int Rows { get; }
    public int First { get; }
    public int Size => Columns * Rows;

    /// <summary>True if light from here reaches the point; slack keeps a surface from shading itself.</summary>
    public bool Sees(Vector3 point, float slack)
    {
        int x = (int)((Vector3.Dot(point, Across) - Left) * Scale), y = (int)((Vector3.Dot(point, Up) - Low) * Scale);
        return (uint)x >= (uint)Columns || (uint)y >= (uint)Rows
            || depths[First + y * Columns + x] <= Vector3.Dot(point, Towards) + slack;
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

    /// <param name="all">The array that takes this map's values, beside those of other maps.</param>
    public void Draw(Scene scene, float[] all)
    {
        depths = all;
        Array.Fill(depths, float.MinValue, First, Size);
        var plot = new Nearest(depths, First, Columns);
        var seen = new List<Vector3>();
        foreach (var thing in scene.Things)
        {
            if (thing.Shape.Extent.High < smallest) continue;
            // PERF: each point is moved into the grid in one step, by the places at which the shape's foot and its three axes appear there.
            var foot = Seen(thing.Place.Apply(Vector3.Zero));
            Vector3 x = Seen(thing.Place.Apply(Vector3.UnitX)) - foot, y = Seen(thing.Place.Apply(Vector3.UnitY)) - foot,
                z = Seen(thing.Place.Apply(Vector3.UnitZ)) - foot;
            seen.Clear();
            foreach (ref readonly var vertex in CollectionsMarshal.AsSpan(thing.Shape.Vertices))
                seen.Add(x * vertex.At.X + y * vertex.At.Y + z * vertex.At.Z + foot);
            var points = CollectionsMarshal.AsSpan(seen);
            var corners = CollectionsMarshal.AsSpan(thing.Shape.Corners);
            for (int i = 0; i < corners.Length; i += 3)
                Raster.Draw(points[corners[i]], points[corners[i + 1]], points[corners[i + 2]], Columns, Rows, ref plot);
        }
    }

    Vector3 Seen(Vector3 point) =>
        new((Vector3.Dot(point, Across) - Left) * Scale, (Vector3.Dot(point, Up) - Low) * Scale,
        Vector3.Dot(point, Towards));

    readonly struct Nearest(float[] depths, int first, int columns) : IPlot
    {
        public void Plot(int x, int y, float distance)
        {
            ref float here = ref depths[first + y * columns + x];
            if (distance > here) here = distance;
        }
    }
}
