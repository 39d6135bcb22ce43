namespace Qinglan;

/// <summary>On a part of the interface under which no name in the world could be read: names keep clear of it.</summary>
sealed class CoversNames : Component
{
    /// <summary>Units that a name keeps away from its edge.</summary>
    const float Gap = 7;

    static readonly List<CoversNames> shown = [];

    Widget? shape;

    public override void OnEnable()
    {
        shape = Node.GetOrNull<Widget>();
        shown.Add(this);
    }

    public override void OnDisable() => shown.Remove(this);

    public static void TakeAll(NameRoom room)
    {
        foreach (var part in shown) part.Take(room);
    }

    /// <summary>Takes its place, in units from the middle of the screen.</summary>
    void Take(NameRoom room)
    {
        if (shape is null) return;
        var size = shape.Size;
        var middle = (new Vector2(0.5f) - shape.Pivot) * size;
        for (var node = Node; node?.Parent is { } parent; node = parent)
        {
            var (at, scale) = (node.LocalPosition, node.LocalScale);
            middle = new(at.X + scale.X * middle.X, at.Y + scale.Y * middle.Y);
            size *= new Vector2(scale.X, scale.Y);
        }
        room.Take(middle, size + new Vector2(2 * Gap));
    }
}
