namespace Engine;

/// <summary>Arranges the boxes of the interface. It runs for a whole window when the window is loaded or the screen
/// changes, and afterwards only for what has changed; nodes that code has moved stay where they are.</summary>
static partial class Flow
{
    static readonly List<Box> stale = [];

    /// <summary>To be called when the size of a box or of its content has changed. Everything up to the next box with a place of its own is arranged
    /// again.</summary>
    public static void Touch(Box box)
    {
        while (box.Node.Active && box.InFlow && Box.Of(box.Node.Parent) is { } parent) box = parent;
        if (!box.Node.ActiveInTree) box.Missed = true;
        else if (!stale.Contains(box)) stale.Add(box);
    }

    /// <summary>Brings sizes and places up to date.</summary>
    public static void Settle()
    {
        // Each box leaves the list before it is arranged, as arranging reads sizes, which calls this method again.
        while (stale.Count > 0)
        {
            var box = stale[^1];
            stale.RemoveAt(stale.Count - 1);
            if (!box.Exists) continue;
            if (box.Node.ActiveInTree) ArrangeAgain(box);
            else box.Missed = true;
        }
    }

    /// <summary>Arranges all parts of the interface in a new template.</summary>
    public static void ArrangeParts(Node node)
    {
        if (Box.Of(node) is { } box) ArrangeTop(box, UiRoot.SizeFor(node));
        else
            foreach (var child in node.ChildList) ArrangeParts(child);
    }

    /// <summary>Arranges a window or another part that no layout surrounds.</summary>
    public static void ArrangeTop(Box box, Vector2 screen)
    {
        pass++;
        box.Screen = screen;
        Measure(box, screen.X);
        var (wanted, natural) = (box.Wanted, box.State.Natural);
        // A group without a place of its own covers the whole screen.
        bool whole = box.Wishes is { Role: Role.Node, Place: null };
        box.Take(new(
            float.IsPositiveInfinity(wanted.X) || (whole && float.IsNaN(wanted.X)) ? screen.X : natural.X,
            float.IsPositiveInfinity(wanted.Y) || (whole && float.IsNaN(wanted.Y)) ? screen.Y : natural.Y));
        if (box.Wishes.Place is { } place) box.MoveTo(OnScreen(box.Size, place, screen));
        Arrange(box);
    }

    static Vector3 OnScreen(Vector2 size, Place place, Vector2 screen)
    {
        if (place.Edge is not { } edge) return place.At;
        var free = (screen - size) / 2;
        return new(
            edge.Contains('l') ? place.At.X - free.X : edge.Contains('r') ? free.X - place.At.X : place.At.X,
            edge.Contains('t') ? free.Y - place.At.Y : edge.Contains('b') ? place.At.Y - free.Y : place.At.Y, 0);
    }

    /// <summary>Puts the cells of a grid in their places, even those that code has moved or copied there.</summary>
    public static void ArrangeCells(Box box, Grid grid)
    {
        pass++;
        float room = box.Size.X;
        box.State.Children.Clear();
        foreach (var node in box.Node.ChildList)
        {
            if (!node.Active) continue;
            var cell = Box.For(node);
            Measure(cell, room);
            box.State.Add(cell);
        }
        var cells = box.State.Children;
        if (cells.Count == 0) return;
        float gap = box.Wishes.Gap;
        float width = grid.Cell.X > 0 ? grid.Cell.X : (cells[0].State.FillsWidth ? room : Widest(cells, 0, cells.Count)) + gap;
        int perLine = grid.PerLine > 0 ? grid.PerLine : PerLine(box, room);
        // The middle of the first line lies at the grid's own position.
        float top = -Highest(cells, 0, Math.Min(perLine, cells.Count)) / 2;
        for (int i = 0; i < cells.Count; i += perLine)
        {
            int end = Math.Min(i + perLine, cells.Count);
            float height = Highest(cells, i, end);
            float y = grid.Cell.Y > 0 ? i / perLine * grid.Cell.Y : top + height / 2;
            for (int k = i; k < end; k++)
            {
                var natural = cells[k].State.Natural;
                if (cells[k].State.FillsWidth) natural.X = width - gap;
                cells[k].Take(natural);
                cells[k].Node.LocalPosition = new((k - i) * width, -y, cells[k].Node.LocalPosition.Z);
                Arrange(cells[k]);
            }
            top += height + gap;
        }
    }

    public static void Reset() => stale.Clear();

    static void ArrangeAgain(Box box)
    {
        if (box.Wishes.Top) ArrangeTop(box, UiRoot.SizeFor(box.Node));
        else if (box.IsGuest) ArrangeGuest(box);
        else ArrangeInside(box, Box.Of(box.Node.Parent)!);
    }

    static void ArrangeInside(Box box, Box parent)
    {
        pass++;
        Measure(box, parent.Size.X);
        if (box.Wishes.Place is { } place) PutAt(parent, box, place);
        else Arrange(box);
    }

    /// <summary>Arranges a copy of a template, or a node that code has made. Such a node keeps its place and, if it fills its line, its
    /// width.</summary>
    static void ArrangeGuest(Box box)
    {
        pass++;
        var (wanted, state, size) = (box.Wanted, box.State, box.Size);
        // A single line of text with a place of its own is as wide as its text, like its template.
        bool grows = box.Wishes.Place is not null && box.Node.GetOrNull<Label>() is { OneLine: true };
        bool keeps = size.X > 0 && ((state.FillsWidth && !grows) || float.IsPositiveInfinity(wanted.X));
        Measure(box, keeps ? size.X : UiRoot.SizeFor(box.Node).X);
        box.Take(new(keeps ? size.X : state.Natural.X, size.Y > 0 && state.FillsHeight ? size.Y : state.Natural.Y));
        Arrange(box);
    }
}
