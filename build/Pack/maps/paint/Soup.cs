using System.Runtime.InteropServices;

namespace Pack.Maps;

/// <summary>All triangles that may show in one window of the picture, in their places.</summary>
sealed class Soup
{
    readonly List<Thing> things = [];
    readonly List<Vertex> vertices = [];
    readonly List<Vector3> seen = [];
    readonly List<int> corners = [];
    readonly List<Finish> finishes = [];

    public int Count => finishes.Count;

    /// <summary>Collects the triangles of a window. They are measured in points, `fine` to a pixel.</summary>
    public void Gather(Scene scene, View view, Window window, int fine, bool mirrored)
    {
        things.Clear();
        int points = 0, triangles = 0;
        foreach (var thing in scene.Things)
        {
            // Only what stands out of the water is mirrored in it.
            if (mirrored && thing.High < 0.1f || !Shows(thing, view, window, mirrored)) continue;
            things.Add(thing);
            points += thing.Shape.Vertices.Count;
            triangles += thing.Shape.Finishes.Count;
        }
        Empty(vertices, points);
        Empty(seen, points);
        Empty(corners, triangles * 3);
        Empty(finishes, triangles);
        var origin = new Vector3(window.Left, window.Top, 0);
        var scale = new Vector3(fine, fine, 1);
        foreach (var thing in things)
        {
            int first = vertices.Count;
            foreach (ref readonly var vertex in CollectionsMarshal.AsSpan(thing.Shape.Vertices))
            {
                var placed = thing.Place.Apply(vertex);
                vertices.Add(placed);
                seen.Add(((mirrored ? view.Mirror(placed.At) : view.Project(placed.At)) - origin) * scale);
            }
            foreach (int corner in CollectionsMarshal.AsSpan(thing.Shape.Corners)) corners.Add(first + corner);
            finishes.AddRange(thing.Shape.Finishes);
        }
    }

    public Finish Finish(int triangle) => finishes[triangle];

    public (Vector3 A, Vector3 B, Vector3 C) Seen(int triangle) =>
        (seen[corners[triangle * 3]], seen[corners[triangle * 3 + 1]], seen[corners[triangle * 3 + 2]]);

    public Vertex Corner(int triangle) => vertices[corners[triangle * 3]];

    /// <summary>The surface under a point of the window.</summary>
    public Vertex At(int triangle, float x, float y)
    {
        var (a, b, c) = Seen(triangle);
        float scale = 1 / ((b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X));
        float partB = ((x - a.X) * (c.Y - a.Y) - (y - a.Y) * (c.X - a.X)) * scale;
        float partC = ((b.X - a.X) * (y - a.Y) - (b.Y - a.Y) * (x - a.X)) * scale, partA = 1 - partB - partC;
        var points = CollectionsMarshal.AsSpan(vertices);
        ref readonly var p = ref points[corners[triangle * 3]];
        ref readonly var q = ref points[corners[triangle * 3 + 1]];
        ref readonly var r = ref points[corners[triangle * 3 + 2]];
        return new(p.At * partA + q.At * partB + r.At * partC,
            Vector3.Normalize(p.Normal * partA + q.Normal * partB + r.Normal * partC),
            p.Colour * partA + q.Colour * partB + r.Colour * partC);
    }

    /// <summary>Empties a list and gives it the room that it will need: a list that grows by itself takes up to twice as much.</summary>
    static void Empty<T>(List<T> list, int room)
    {
        list.Clear();
        if (list.Capacity < room) list.Capacity = room;
    }

    static bool Shows(Thing thing, View view, Window window, bool mirrored)
    {
        var (at, aside) = (thing.Place.At, thing.Aside);
        if ((at.X + aside) * View.Tile < window.Left || (at.X - aside) * View.Tile > window.Right) return false;
        float Row(float height, float z) => mirrored
            ? view.Mirror(new(at.X, height, z)).Y
            : view.Project(new(at.X, height, z)).Y;
        float high = Row(thing.High, at.Z), low = Row(thing.Low, at.Z), depth = aside * View.Away * View.Tile;
        return Math.Max(high, low) + depth >= window.Top && Math.Min(high, low) - depth <= window.Bottom;
    }
}

/// <summary>A part of the map's picture, in pixels.</summary>
readonly record struct Window(int Left, int Top, int Width, int Height)
{
    public int Right => Left + Width;
    public int Bottom => Top + Height;

    public bool Touches(int left, int top, int side) =>
        left < Right && left + side > Left && top < Bottom && top + side > Top;
}
