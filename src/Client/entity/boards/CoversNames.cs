namespace Qinglan;

/// <summary>Marks a part of the interface that would cover the names in the world, so that the names keep clear of it.</summary>
sealed class CoversNames : Component
{
    /// <summary>Units between this part and the nearest name. If the number is below 0, that much of a name may lie under the part.</summary>
    public float Gap = 7;

    /// <summary>This component needs a widget, whose size it uses. A node without one shows nothing itself, so there the component belongs on the
    /// node's parts.</summary>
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

    /// <summary>The middle and the size of this part, in units from the middle of the screen.</summary>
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
