using static System.MathF;

namespace Pack.Maps;

/// <summary>What a surface is made of: it decides how light falls on it, and whether people can walk there.</summary>
enum Finish : byte
{
    Matte,

    /// <summary>Soft, lit from both sides, with little ink; does not block the way.</summary>
    Leaf,

    /// <summary>Glazed: roof tiles, jars, gold.</summary>
    Glaze,

    /// <summary>Shines by itself, with a halo.</summary>
    Glow,
    Ground,
    Stone,

    /// <summary>Lies flat on something else, without ink or thickness.</summary>
    Flat,

    /// <summary>Stone or wood that people walk on: bridges, steps, floors.</summary>
    Deck,
}

record struct Vertex(Vector3 At, Vector3 Normal, Vector3 Colour);

/// <summary>Light that a prop sheds on its surroundings.</summary>
readonly record struct Lamp(Vector3 At, Vector3 Colour, float Reach);

/// <summary>A prop as triangles. Units: 1 is one tile across; x right, y up, z away from the viewer; a person is 0.75
/// tall.</summary>
sealed partial class Shape
{
    public List<Vertex> Vertices { get; } = [];
    public List<int> Corners { get; } = [];
    public List<Finish> Finishes { get; } = [];
    public List<Lamp> Lamps { get; } = [];

    /// <summary>How far the shape reaches from its foot: to the sides, down and up.</summary>
    public (float Aside, float Low, float High) Extent { get; private set; }

    /// <summary>Finds the extent of the shape. To be called when the shape is complete.</summary>
    public Shape Measure()
    {
        float aside = 0, low = 0, high = 0;
        foreach (var vertex in Vertices)
        {
            aside = Max(aside, new Vector2(vertex.At.X, vertex.At.Z).Length());
            (low, high) = (Min(low, vertex.At.Y), Max(high, vertex.At.Y));
        }
        Extent = (aside, low, high);
        return this;
    }

    public int Point(Vector3 at, Vector3 normal, Vector3 colour)
    {
        Vertices.Add(new(at, normal, colour));
        return Vertices.Count - 1;
    }

    public void Triangle(int a, int b, int c, Finish finish)
    {
        Corners.Add(a);
        Corners.Add(b);
        Corners.Add(c);
        Finishes.Add(finish);
    }

    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 colour, Finish finish = Finish.Matte,
        Vector3? normal = null)
    {
        var facing = normal ?? Vector3.Normalize(Vector3.Cross(c - a, b - a));
        int first = Point(a, facing, colour);
        Point(b, facing, colour);
        Point(c, facing, colour);
        Point(d, facing, colour);
        Triangle(first, first + 1, first + 2, finish);
        Triangle(first, first + 2, first + 3, finish);
    }

    /// <summary>A flat-shaded triangle facing away from a point within the body.</summary>
    public void Facet(Vector3 a, Vector3 b, Vector3 c, Vector3 inside, Func<Vector3, Vector3, Vector3> colour,
        Finish finish)
    {
        var normal = Vector3.Cross(b - a, c - a);
        if (normal.LengthSquared() < 1e-14f) return;
        normal = Vector3.Normalize(normal);
        var centre = (a + b + c) / 3;
        if (Vector3.Dot(normal, centre - inside) < 0) normal = -normal;
        var tone = colour(centre, normal);
        int first = Point(a, normal, tone);
        Point(b, normal, tone);
        Point(c, normal, tone);
        Triangle(first, first + 1, first + 2, finish);
    }

    /// <summary>Adds another shape, such as a lantern to a house.</summary>
    public void Add(Shape part, Vector3 at, float turn = 0, float size = 1, Vector3? tint = null)
    {
        int first = Vertices.Count;
        var place = new Placement(at, turn, size, tint ?? Vector3.One);
        foreach (var vertex in part.Vertices) Vertices.Add(place.Apply(vertex));
        foreach (int corner in part.Corners) Corners.Add(first + corner);
        Finishes.AddRange(part.Finishes);
        foreach (var lamp in part.Lamps) Lamps.Add(place.Apply(lamp));
    }
}

/// <summary>Where and how a shape stands.</summary>
readonly struct Placement(Vector3 at, float turn, float size, Vector3 tint)
{
    readonly float cos = Cos(turn), sin = Sin(turn);

    public Vector3 At => at;
    public float Size => size;

    public Vector3 Apply(Vector3 point) => Turned(point * size) + at;

    public Vertex Apply(in Vertex vertex) => new(Apply(vertex.At), Turned(vertex.Normal), vertex.Colour * tint);

    public Lamp Apply(Lamp lamp) => new(Apply(lamp.At), lamp.Colour, lamp.Reach * size);

    Vector3 Turned(Vector3 v) => new(v.X * cos + v.Z * sin, v.Y, -v.X * sin + v.Z * cos);
}
