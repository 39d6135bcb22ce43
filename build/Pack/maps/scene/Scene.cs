namespace Pack.Maps;

/// <summary>A shape in its place. Many things share one shape, so that a map with millions of triangles needs little memory.</summary>
sealed class Thing(Shape shape, Placement place)
{
    public Shape Shape => shape;
    public Placement Place => place;
    public float Aside => shape.Extent.Aside * place.Size;
    public float Low => place.At.Y + shape.Extent.Low * place.Size;
    public float High => place.At.Y + shape.Extent.High * place.Size;
}

/// <summary>Everything that stands on a map, and the land itself.</summary>
sealed class Scene(Terrain land)
{
    public Terrain Land => land;
    public List<Thing> Things { get; } = [];
    public List<Lamp> Lamps { get; } = [];

    public void Add(Shape shape, Vector3 at, float turn = 0, float size = 1, Vector3? tint = null)
    {
        var place = new Placement(at, turn, size, tint ?? Vector3.One);
        Things.Add(new(shape, place));
        foreach (var lamp in shape.Lamps) Lamps.Add(place.Apply(lamp));
    }
}
