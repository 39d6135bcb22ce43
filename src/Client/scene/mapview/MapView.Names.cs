namespace Qinglan;

// Arranges the names on the map's picture: each beside its mark, without covering another name or crossing the edge.
partial class MapView
{
    const float MarkSize = 12, Edge = 6;
    const int Tries = 8;
    /// <summary>The sign between the trade and the name of a person.</summary>
    const char AfterTrade = '·';

    /// <summary>Where a name may stand, seen from its mark; the better places first.</summary>
    static readonly Vector2[] sides = [new(0, 1), new(0, -1), new(1, 0), new(-1, 0), new(1, 1), new(-1, 1), new(1, -1), new(-1, -1),
        new(0.5f, 1), new(-0.5f, 1), new(0.5f, -1), new(-0.5f, -1)];

    /// <summary>Places all names. On a crowded map people are named only by their trades, and the list beside the picture tells the rest.</summary>
    void ArrangeNames()
    {
        // Names near the edge fit in the fewest places, so they are placed first.
        Node[] marks = [.. _noticeGrid.Children.Where(static mark => mark.Active).OrderByDescending(static mark => mark.LocalPosition.Length())];
        if (PlaceNames(marks, sides[..2])) return;
        foreach (var name in marks.Select(static mark => mark.Get<Label>("name"))) name.Text = name.Text.Split(AfterTrade)[0];
        // Names that found no room are placed first in the next try.
        for (int tries = 0; tries < Tries && !PlaceNames(marks, sides); tries++)
            marks = [.. marks.OrderBy(static mark => mark.Get<Label>("name").Node.Active)];
    }

    /// <summary>Places the names beside their marks. False if some names found no room and are hidden.</summary>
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
