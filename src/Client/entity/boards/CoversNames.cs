namespace Qinglan;

/// <summary>On a part of the interface under which no name in the world could be read: names keep clear of it.</summary>
sealed class CoversNames : Component
{
    /// <summary>Units that a name keeps away from its edge. Below 0, so much of a name may lie under it.</summary>
    public float Gap = 7;

    /// <summary>A bare node shows nothing itself: there, this belongs on its parts.</summary>
    [Child("")] Widget shape = null!;

    static readonly List<CoversNames> shown = [];

    public override void OnEnable() => shown.Add(this);

    public override void OnDisable() => shown.Remove(this);

    public static void TakeAll(NameRoom room)
    {
        foreach (var part in shown) part.Take(room);
    }

    public static void AddPlaces(List<(Vector2 Middle, Vector2 Size)> places)
    {
        foreach (var part in shown) places.Add(part.Place);
    }

    void Take(NameRoom room)
    {
        var (middle, size) = Place;
        room.Take(middle, size + new Vector2(2 * Gap));
    }

    /// <summary>In units from the middle of the screen.</summary>
    (Vector2 Middle, Vector2 Size) Place
    {
        get
        {
            var size = shape.Size;
            var middle = (new Vector2(0.5f) - shape.Pivot) * size;
            for (var node = Node; node?.Parent is { } parent; node = parent)
            {
                var (at, scale) = (node.LocalPosition, node.LocalScale);
                middle = new(at.X + scale.X * middle.X, at.Y + scale.Y * middle.Y);
                size *= new Vector2(scale.X, scale.Y);
            }
            return (middle, size);
        }
    }
}
