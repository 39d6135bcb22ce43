namespace Qinglan;

// The names on the picture: each beside its mark, none on another, and none beyond the edge.
partial class MapView
{
    const float MarkSize = 12, Edge = 6;
    const int Tries = 8;
    /// <summary>Stands between the trade and the name of a person.</summary>
    const char AfterTrade = '·';

    /// <summary>Where a name may stand, seen from its mark; the better places first.</summary>
    static readonly Vector2[] sides = [new(0, 1), new(0, -1), new(1, 0), new(-1, 0), new(1, 1), new(-1, 1), new(1, -1), new(-1, -1),
        new(0.5f, 1), new(-0.5f, 1), new(0.5f, -1), new(-0.5f, -1)];

    /// <summary>Where it is crowded, people are named by their trades alone; the list beside the picture tells the rest.</summary>
    void ArrangeNames()
    {
        // Those at the edge have the least choice, so they choose first.
        Node[] marks = [.. _noticeGrid.Children.Where(static mark => mark.Active).OrderByDescending(static mark => mark.LocalPosition.Length())];
        if (PlaceNames(marks, sides[..2])) return;
        foreach (var name in marks.Select(static mark => mark.Get<Label>("name"))) name.Text = name.Text.Split(AfterTrade)[0];
        // Whoever found no room chooses first in the next try.
        for (int tries = 0; tries < Tries && !PlaceNames(marks, sides); tries++)
            marks = [.. marks.OrderBy(static mark => mark.Get<Label>("name").Node.Active)];
    }

    /// <summary>False if some names found no room, and are hidden.</summary>
    bool PlaceNames(Node[] marks, Vector2[] allowed)
    {
        var room = new NameRoom();
        foreach (var mark in marks) room.Take(mark.LocalPosition.AsVector2(), new(MarkSize));
        return marks.Count(mark => PlaceName(mark, room, allowed)) == marks.Length;
    }

    bool PlaceName(Node mark, NameRoom room, Vector2[] allowed)
    {
        var name = mark.Get<Label>("name");
        name.Node.Active = true;
        var (at, size) = (mark.LocalPosition.AsVector2(), name.Size);
        var limit = Middle - size / 2 - new Vector2(Edge);
        foreach (var side in allowed)
        {
            var middle = Vector2.Clamp(at + side * (size + new Vector2(MarkSize + 2)) / 2, -limit, limit);
            if (!room.TryTake(middle, size)) continue;
            name.Node.LocalPosition = new(middle - at, 0);
            return true;
        }
        return name.Node.Active = false;
    }
}
