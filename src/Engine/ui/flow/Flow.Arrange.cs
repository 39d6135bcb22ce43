/*
 * Turns measured sizes into positions, from a box down through its descendants. Arrange takes the
 * padding off a box whose size is set, places the children outside the flow, then lets the box's
 * flow kind choose the method for the others. These methods hand each child to Put, which arranges
 * the child in turn, so a parent's size is settled before its children read it. Rectangles count
 * from the parent's top left corner with y down, and Box turns them into node positions with y up.
 * Sizes come from each box's State, which also takes back the excess height and a grid's first
 * cell.
 */
namespace Engine;

/// <summary>Gives each box its place, once all sizes are known.</summary>
static partial class Flow
{
    /// <summary>Gap between the buttons by which a dialog is answered.</summary>
    const float AnswerGap = 40;

    /// <summary>Gives every child of the box its place; the box itself has its size already.</summary>
    static void Arrange(Box box)
    {
        box.Missed = false;
        var (size, pad) = (box.Size, Padding(box));
        var inner = new Frame(pad.X, pad.Y, size.X - pad.Z, size.Y - pad.W);
        Gather(box, inner.Width);
        PlaceRest(box, inner);
        if (box.State.Children.Count > 0)
            switch (box.Wishes.Flow)
            {
                case FlowKind.Stack: ArrangeStack(box, inner); break;
                case FlowKind.Card: ArrangeCard(box, inner); break;
                case FlowKind.Row: ArrangeRow(box, inner); break;
                case FlowKind.Grid: ArrangeGrid(box, inner); break;
                default: ArrangeLines(box, inner); break;
            }
        else if (box.Wishes.Role == Role.Grid) ExpectCells(box, inner);
    }

    /// <summary>
    /// The child's size must be set before Arrange, which reads it to get the inner frame. If the
    /// child is a grid, arranging it may still move its origin, which leaves this rectangle where
    /// it is.
    /// </summary>
    static void Put(Box parent, Box child, float x, float y, float width, float height)
    {
        child.Put(parent, x, y, new(width, height));
        Arrange(child);
    }

    /// <summary>Places the children outside of the flow: those with a place of their own, and inactive ones, which get a size in case they are shown
    /// or copied later.</summary>
    static void PlaceRest(Box box, in Frame inner)
    {
        foreach (var node in box.Node.ChildList)
        {
            // Guests stay where code has put them. Active children without a place are left to the
            // flow methods.
            if (Box.Of(node) is not { IsGuest: false } child) continue;
            if (child.Wishes.Place is { } place) PutAt(box, child, place);
            else if (!node.Active)
            {
                var size = child.State.Natural;
                if (child.State.FillsWidth) size.X = inner.Width;
                Put(box, child, inner.Left + (inner.Width - size.X) / 2, inner.Top, size.X, size.Y);
            }
        }
    }

    /// <summary>
    /// Padding plays no part here: offsets and infinite sizes refer to the whole box. Without an
    /// edge, the place is the child's local position, y up, and the pivot follows the side, so that
    /// a left-sided child extends to the right of that point.
    /// </summary>
    static void PutAt(Box box, Box child, Place place)
    {
        var (wanted, natural) = (child.Wanted, child.State.Natural);
        var size = new Vector2(Length(wanted.X, natural.X, box.Size.X), Length(wanted.Y, natural.Y, box.Size.Y));
        if (place.Edge is not { } edge)
        {
            child.Pivot = new(child.Wishes.Side switch { Side.Left => 0, Side.Right => 1, _ => 0.5f }, 0.5f);
            child.Take(size);
            Arrange(child);
            child.MoveTo(place.At);
            return;
        }
        var free = box.Size - size;
        // Offsets from an edge lead inwards: in a box 200 wide, a child 50 wide with 'r' and 10
        // gets x = 150 - 10 = 140, which leaves 10 at the right. Without a letter for an axis the
        // offset counts from the middle, and a positive y then leads up.
        float x = edge.Contains('l') ? place.At.X : edge.Contains('r') ? free.X - place.At.X : free.X / 2 + place.At.X;
        float y = edge.Contains('t') ? place.At.Y : edge.Contains('b') ? free.Y - place.At.Y : free.Y / 2 - place.At.Y;
        Put(box, child, x, y, size.X, size.Y);
    }

    /// <summary>
    /// Infinity asks for all the room, NaN for the content's size; any other number is taken as it
    /// is.
    /// </summary>
    static float Length(float wanted, float natural, float all) =>
        float.IsPositiveInfinity(wanted) ? all : float.IsNaN(wanted) ? natural : wanted;

    static void ArrangeStack(Box box, in Frame inner)
    {
        foreach (var child in box.State.Children)
        {
            var (wanted, natural) = (child.Wanted, child.State.Natural);
            float width = Length(wanted.X, natural.X, inner.Width), height = Length(wanted.Y, natural.Y, inner.Height);
            Put(box, child, inner.Left + (inner.Width - width) / 2, inner.Top + (inner.Height - height) / 2, width, height);
        }
    }

    static void ArrangeCard(Box box, in Frame inner)
    {
        var children = box.State.Children;
        var (pictures, buttons) = CardParts(children);
        int end = children.Count - buttons;
        float gap = box.Wishes.Gap, left = inner.Left, right = inner.Right;
        for (int i = 0; i < pictures; i++)
        {
            var size = children[i].State.Natural;
            Put(box, children[i], left, inner.Top + (inner.Height - size.Y) / 2, size.X, size.Y);
            left += size.X + gap;
        }
        // Goes backwards from the right edge, so that the buttons keep their order and the last
        // child ends up outermost.
        for (int i = children.Count - 1; i >= end; i--)
        {
            var size = children[i].State.Natural;
            right -= size.X;
            Put(box, children[i], right, inner.Top + (inner.Height - size.Y) / 2, size.X, size.Y);
            right -= gap;
        }
        // Starts one gap below zero, as the loop adds a gap for each text, although n texts have
        // only n - 1 gaps between them.
        float texts = -CardGap;
        for (int i = pictures; i < end; i++)
        {
            // The width for texts is known only now that pictures and buttons have taken theirs,
            // so the height is read after this.
            Measure(children[i], right - left);
            texts += children[i].State.Natural.Y + CardGap;
        }
        float y = inner.Top + (inner.Height - texts) / 2;
        for (int i = pictures; i < end; i++)
        {
            var state = children[i].State;
            Put(box, children[i], left, y, state.FillsWidth ? right - left : state.Natural.X, state.Natural.Y);
            y += state.Natural.Y + CardGap;
        }
    }

    static void ArrangeRow(Box box, in Frame inner)
    {
        var children = box.State.Children;
        // Becomes the width left for sharing: 300 with a gap of 10 and three children, two of them
        // 80 and 60 wide, leaves 300 - 20 - 140 = 140 for the third. If no child shares, this is
        // free room, which the box's side distributes.
        float gap = box.Wishes.Gap, rest = inner.Width - gap * (children.Count - 1);
        MeasureLast(children, inner.Width, gap);
        int wide = 0;
        foreach (var child in children)
            if (SharesRow(child)) wide++;
            else rest -= child.State.Natural.X;
        float x = inner.Left + (wide > 0 ? 0 : rest * Shift(box.Wishes.Side));
        foreach (var child in children)
        {
            var natural = child.State.Natural;
            float width = SharesRow(child) ? rest / wide : natural.X;
            float height = !Stretches(child) ? MathF.Min(natural.Y, inner.Height)
                : float.IsFinite(child.Wanted.Y) ? child.Wanted.Y : inner.Height;
            Put(box, child, x, inner.Top + (inner.Height - height) / 2, width, height);
            x += width + gap;
        }
    }

    /// <summary>Whether the child is as high as its row.</summary>
    static bool Stretches(Box child) => child.State.FillsHeight || child.Wishes.Role == Role.Sheet
        || (child.Wishes.Role == Role.Node && !child.State.Small);

    /// <summary>Whether the child takes a part of the width that the other children leave.</summary>
    static bool SharesRow(Box child) => float.IsPositiveInfinity(child.Wanted.X)
        || (float.IsNaN(child.Wanted.X) && child.Wishes.Role == Role.Node && !child.State.Small && child.Wishes.Flow != FlowKind.Row);

    static void ArrangeGrid(Box box, in Frame inner)
    {
        var children = box.State.Children;
        int perLine = PerLine(box, inner.Width);
        float gap = box.Wishes.Gap, height = Highest(children, 0, children.Count);
        // All cells have one size. Filling cells use up the width exactly: 310 with a gap of 10
        // and 4 per line gives 320 / 4 - 10 = 70.
        float width = children[0].State.FillsWidth ? (inner.Width + gap) / perLine - gap : Widest(children, 0, children.Count);
        float left = inner.Left + GridShift(box, inner.Width, perLine, width);
        // Must come before the cells are put, because their positions are reckoned from this
        // origin. The first cell with a middle pivot thus gets the local position zero.
        if (box.Wishes.Role == Role.Grid) box.MoveOrigin(new(left + width / 2, inner.Top + height / 2));
        for (int i = 0; i < children.Count; i++)
            Put(box, children[i], left + i % perLine * (width + gap), inner.Top + i / perLine * (height + gap), width, height);
    }

    /// <summary>
    /// Centres a full line of columns, even if fewer cells exist: a room of 300 with three cells of
    /// 80 and gaps of 10 gives 20. Columns that are too wide start at the left.
    /// </summary>
    static float GridShift(Box box, float room, int perLine, float width) => box.Wishes.Side == Side.Left
        ? 0
        : MathF.Max(0, (room - perLine * (width + box.Wishes.Gap) + box.Wishes.Gap) / 2);

    /// <summary>Moves the origin of an empty grid to the place of its first cell. The cells will be copies of the hidden template beside the
    /// grid.</summary>
    static void ExpectCells(Box box, in Frame inner)
    {
        foreach (var node in box.Node.Parent?.ChildList ?? [])
        {
            // The first hidden sibling with a box serves as the template; without one the origin
            // stays as it is.
            if (node.Active || Box.Of(node) is not { } template) continue;
            var size = template.State.Natural;
            if (template.State.FillsWidth) size.X = inner.Width;
            int perLine = PerLine(box, inner.Width, size.X);
            box.MoveOrigin(new(inner.Left + GridShift(box, inner.Width, perLine, size.X) + size.X / 2, inner.Top + size.Y / 2));
            return;
        }
    }

    static void ArrangeLines(Box box, in Frame inner)
    {
        foreach (var child in box.State.Children) Measure(child, inner.Width);
        BreakLines(box, inner.Width);
        var lines = box.State.Lines;
        // The extra gap makes up for the one subtracted after the last line. An inner height of
        // 200 with a gap of 10 and lines of 40 and 50 leaves 210 - 50 - 60 = 100.
        float gap = box.Wishes.Gap, rest = inner.Height + gap;
        int tall = 0;
        foreach (var line in lines)
        {
            bool fills = IsTall(box, line);
            if (fills) tall++;
            rest -= gap + (fills ? 0 : line.Height);
        }
        // A negative rest is the height by which the lines overrun the box.
        box.State.Excess = MathF.Max(0, -rest);
        bool window = box.Wishes.Role == Role.Window && tall == 0;
        // In a window without a filling line, a last line that begins with a small child goes to
        // the bottom edge. The lines above are centred as if it still followed them.
        bool answers = window && lines.Count > 1 && box.State.Children[lines[^1].First].State.Small;
        float y = inner.Top + (window ? MathF.Max(0, rest / 2) : 0);
        for (int i = 0; i < lines.Count; i++)
        {
            var line = lines[i];
            // Filling lines share the rest equally. The test must match the one in the counting
            // loop, or the division could meet a count of zero.
            float height = IsTall(box, line) ? MathF.Max(rest / tall, 0) : line.Height;
            bool last = answers && i == lines.Count - 1;
            if (last) y = inner.Bottom - height;
            var first = box.State.Children[line.First];
            if (!SharesLine(box, first)) ArrangeAlone(box, inner, first, y, height);
            else ArrangeLine(box, inner, line, y, last && line.Count > 1 ? AnswerGap : line.Gap);
            y += height + gap;
        }
    }

    static bool IsTall(Box box, FlowLine line) => line.Count == 1 && box.State.Children[line.First].State.FillsHeight;

    static void ArrangeLine(Box box, in Frame inner, FlowLine line, float y, float gap)
    {
        // The line's width was added up with its own gap, so a different gap must be made good:
        // three buttons whose gap grows from 10 to 40 need 60 more.
        float width = line.Width + (gap - line.Gap) * (line.Count - 1);
        float x = inner.Left + (inner.Width - width) * (box.Wishes.Side == Side.None ? 0.5f : Shift(box.Wishes.Side));
        for (int i = line.First; i < line.First + line.Count; i++)
        {
            var child = box.State.Children[i];
            var size = child.State.Natural;
            Put(box, child, x, y + (line.Height - size.Y) / 2, size.X, size.Y);
            x += size.X + gap;
        }
    }

    static void ArrangeAlone(Box box, in Frame inner, Box child, float y, float height)
    {
        float width = child.State.FillsWidth ? inner.Width : child.State.Natural.X;
        // Here the child's own side decides, not the box's. None means the middle, whereas Shift
        // alone would put it at the left, as rows do.
        float shift = child.Wishes.Side == Side.None ? 0.5f : Shift(child.Wishes.Side);
        Put(box, child, inner.Left + (inner.Width - width) * shift, y, width, height);
    }

    /// <summary>The part of the free room that stays at the left.</summary>
    static float Shift(Side side) => side switch { Side.Center => 0.5f, Side.Right => 1, _ => 0 };
}
