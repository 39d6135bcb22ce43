/*
 * Works out the natural size of a box and of the boxes inside it, before anything is placed.
 * Measure goes down the tree: Gather measures the children first, Classify then derives from them
 * whether the box is small or fills its room, and ContentOf adds up their sizes by kind of flow.
 * Results stay in the FlowState of each box, where the arranging code and the parent's own
 * measuring read them. A caller must raise the shared pass counter before it measures, or sizes
 * from the last pass count as current.
 */
namespace Engine;

/// <summary>Finds out how much room everything needs.</summary>
static partial class Flow
{
    /// <summary>Gap between buttons, which stand wider apart than other small things.</summary>
    const float ButtonGap = 18;
    /// <summary>Gap between the caption of a row and what it names.</summary>
    const float CaptionGap = 10;
    /// <summary>
    /// Limits the cells per line that are worked out from the width; a PerLine set in the wishes
    /// may exceed it.
    /// </summary>
    const int MostPerLine = 5;
    /// <summary>Gap between the texts of a card.</summary>
    const float CardGap = 2;

    /// <summary>
    /// The tall minimum is for windows with something inside that fills the height.
    /// </summary>
    static readonly Vector2 smallestWindow = new(440, 250), smallestTallWindow = new(640, 560), largestWindow = new(1000, 590);

    /// <summary>
    /// Raised before each new arrangement, which outdates the sizes that the boxes keep from
    /// earlier passes.
    /// </summary>
    static int pass;

    /// <summary>
    /// Leaves the result in box.State. In wanted, NaN asks for the size of the content and infinity
    /// for the room there is.
    /// </summary>
    static void Measure(Box box, float available)
    {
        var state = box.State;
        // One pass may ask for the same box several times. Only a different width makes it measure
        // again, which MeasureLast relies on.
        if (state.Pass == pass && state.Available == available) return;
        (state.Pass, state.Available) = (pass, available);

        var wishes = box.Wishes;
        var wanted = box.Wanted;
        var pad = Padding(box);
        // Width left for the children: a box 300 wide with 10 of padding at either side gives them
        // 280.
        float inner = (float.IsFinite(wanted.X) ? wanted.X : available) - pad.X - pad.Z;
        Gather(box, inner);
        Classify(box, wanted);

        // Own texts and children lie over each other, so the larger of the two counts on each
        // axis, not the sum.
        var content = Vector2.Max(OwnContent(box, wanted.X, available), ContentOf(box, inner));
        content += new Vector2(pad.X + pad.Z, pad.Y + pad.W);
        if (float.IsPositiveInfinity(wanted.X)) content.X = MathF.Min(content.X, available);
        // Limits only a height that comes from the content, as a finite wanted height replaces it
        // in the next step.
        content.Y = MathF.Min(content.Y, wishes.MostHeight);
        state.Natural = new(float.IsFinite(wanted.X) ? wanted.X : content.X, float.IsFinite(wanted.Y) ? wanted.Y : content.Y);
        if (wishes.Role == Role.Window) KeepToScreen(state, wanted);
    }

    /// <summary>Measures the children and lists those that take part in the flow.</summary>
    static void Gather(Box box, float inner)
    {
        // The state outlives the pass, so children from the last one must go first.
        box.State.Children.Clear();
        foreach (var child in box.Node.ChildList)
        {
            if (Box.Of(child) is not { } b) continue;
            // In a grid even a child outside the flow takes up a cell, as long as it is active.
            bool takesRoom = child.Active && (box.Wishes.Role == Role.Grid || b.InFlow);
            // Hidden children and those with their own place are still measured, though not
            // listed, unless they are guests.
            if (!takesRoom && b.IsGuest) continue;
            Measure(b, inner);
            if (takesRoom) box.State.Add(b);
        }
    }

    /// <summary>
    /// Needs the children measured already, as it reads their Small and FillsHeight. A group is
    /// small if its children all are; an empty one only if it has a fixed width.
    /// </summary>
    static void Classify(Box box, Vector2 wanted)
    {
        var (state, wishes) = (box.State, box.Wishes);
        bool fillsWidth = float.IsPositiveInfinity(wanted.X), natural = float.IsNaN(wanted.X);
        state.Small = wishes.Role switch
        {
            Role.Node when wishes.Apart || fillsWidth => false,
            Role.Node when state.Children.Count == 0 => !natural,
            Role.Node => state.Children.TrueForAll(static c => c.State.Small),
            _ => wishes.Small && !fillsWidth,
        };
        // With no width given, texts, grids and groups that are not small take the whole line.
        bool wide = wishes.Role is Role.Text or Role.Grid || (wishes.Role == Role.Node && !state.Small);
        state.FillsWidth = fillsWidth || (natural && wide);
        // Filling the height passes upwards one level at a time: a group, window or sheet without
        // a height of its own takes it over from any listed child.
        bool grows = float.IsNaN(wanted.Y) && wishes.Role is Role.Node or Role.Window or Role.Sheet;
        state.FillsHeight = float.IsPositiveInfinity(wanted.Y) || (grows && state.Children.Exists(static c => c.State.FillsHeight));
    }

    /// <summary>What the node's own texts and pictures need.</summary>
    static Vector2 OwnContent(Box box, float wanted, float available)
    {
        var most = Vector2.Zero;
        // Widgets with Sizes off, such as the hills behind a window, have no say in the size.
        foreach (var component in box.Node.Components)
            if (component is Widget { Sizes: true } widget)
                most = Vector2.Max(most, widget.ContentSize(float.IsFinite(wanted) ? wanted : available));
        return most;
    }

    /// <summary>
    /// Size of the listed children with the gaps between them, without padding. Kinds of flow not
    /// named here are broken into lines.
    /// </summary>
    static Vector2 ContentOf(Box box, float inner)
    {
        var children = box.State.Children;
        if (children.Count == 0) return default;
        float gap = box.Wishes.Gap;
        switch (box.Wishes.Flow)
        {
            case FlowKind.Row:
                // Must come before the widths are added up, as it can change the size of the last
                // child.
                MeasureLast(children, inner, gap);
                return new(Widths(children) + gap * (children.Count - 1), Highest(children, 0, children.Count));
            case FlowKind.Stack:
                return new(Widest(children, 0, children.Count), Highest(children, 0, children.Count));
            case FlowKind.Card:
                return CardContent(children, gap);
            case FlowKind.Grid:
                int perLine = PerLine(box, inner);
                // Rounds up: 7 children at 3 per line make (7 + 2) / 3 = 3 lines.
                int lines = (children.Count + perLine - 1) / perLine;
                // All cells are as large as the widest and highest child. The gap is counted with
                // each cell and taken off once at the end.
                var cell = new Vector2(Widest(children, 0, children.Count), Highest(children, 0, children.Count)) + new Vector2(gap);
                return new(perLine * cell.X - gap, lines * cell.Y - gap);
            default:
                BreakLines(box, inner);
                var size = Vector2.Zero;
                foreach (var line in box.State.Lines) size = new(MathF.Max(size.X, line.Width), size.Y + line.Height + gap);
                // Takes off the gap after the last line: heights 20 and 30 with a gap of 8 add up
                // to 66, so 58 remain.
                return size with { Y = size.Y - gap };
        }
    }

    /// <summary>A text at the end of a row wraps in what is left.</summary>
    static void MeasureLast(List<Box> children, float inner, float gap)
    {
        var last = children[^1];
        float others = Widths(children) - last.State.Natural.X + gap * (children.Count - 1);
        // With 400 of room, a box of 150, a gap of 8 and a text of 300, the text is measured again
        // at 242. It is never squeezed below 60.
        if (last.Wishes.Role == Role.Text && others + last.State.Natural.X > inner) Measure(last, MathF.Max(60, inner - others));
    }

    /// <summary>
    /// Fills each line until the next child no longer fits. Buttons and other children never share
    /// a line, and a child that is not small stands alone.
    /// </summary>
    static void BreakLines(Box box, float inner)
    {
        var children = box.State.Children;
        box.State.Lines.Clear();
        for (int first = 0; first < children.Count;)
        {
            bool buttons = IsButton(children[first]);
            float gap = buttons ? MathF.Max(box.Wishes.Gap, ButtonGap) : box.Wishes.Gap;
            float width = children[first].State.Natural.X;
            int next = first + 1;
            if (SharesLine(box, children[first]))
                for (; next < children.Count && SharesLine(box, children[next]) && IsButton(children[next]) == buttons; next++)
                {
                    float wider = width + gap + children[next].State.Natural.X;
                    // Half a unit of tolerance keeps rounding from breaking a line that just fits.
                    if (wider > inner + 0.5f) break;
                    width = wider;
                }
            box.State.Add(new FlowLine(first, next - first, width, Highest(children, first, next), gap));
            first = next;
        }
    }

    static bool SharesLine(Box box, Box child) => box.Wishes.Flow == FlowKind.Lines && child.State.Small;

    /// <summary>Whether the box is a button, or a group with a button in it.</summary>
    static bool IsButton(Box box) => box.Wishes.Role is Role.Button or Role.Toggle
        || (box.Wishes.Role == Role.Node && box.State.Children.Exists(static c => c.Wishes.Role == Role.Button));

    /// <summary>The children of a card: how many pictures stand at its left and how many buttons at its right.</summary>
    static (int Pictures, int Buttons) CardParts(List<Box> children)
    {
        // Pictures at the start are counted first and the rest from the end, so no child counts
        // twice: picture, text, text, button gives (1, 1).
        int pictures = 0, buttons = 0;
        while (pictures < children.Count && children[pictures].Wishes.Role == Role.Picture) pictures++;
        while (buttons < children.Count - pictures && StandsRight(children[^(buttons + 1)])) buttons++;
        return (pictures, buttons);
    }

    static bool StandsRight(Box box) => box.Wishes.Role is Role.Button or Role.Toggle or Role.Picture;

    /// <summary>
    /// Texts are stacked in the middle, with pictures and buttons beside them. A picture of 40 x
    /// 40, texts of 100 x 20 and 80 x 16 and a gap of 8 need 148 x 40.
    /// </summary>
    static Vector2 CardContent(List<Box> children, float gap)
    {
        var (pictures, buttons) = CardParts(children);
        int end = children.Count - buttons;
        // Starting one gap below zero leaves gaps only between the texts.
        float width = Widest(children, pictures, end), height = 0, texts = -CardGap;
        for (int i = 0; i < children.Count; i++)
        {
            var size = children[i].State.Natural;
            if (i >= pictures && i < end) texts += size.Y + CardGap;
            else (width, height) = (width + size.X + gap, MathF.Max(height, size.Y));
        }
        return new(width, MathF.Max(height, texts));
    }

    /// <summary>
    /// Needs at least one child. The first one decides: if it is not small, each line holds one
    /// cell.
    /// </summary>
    static int PerLine(Box box, float inner)
    {
        if (box.Wishes.PerLine > 0) return box.Wishes.PerLine;
        var children = box.State.Children;
        if (!children[0].State.Small) return 1;
        return PerLine(box, inner, Widest(children, 0, children.Count));
    }

    static int PerLine(Box box, float inner, float cell)
    {
        float gap = box.Wishes.Gap;
        // A line of n cells has n - 1 gaps, hence the extra gap above the division: 400 of room,
        // cells of 90 and a gap of 8 give 408.5 / 98, so 4.
        return box.Wishes.PerLine > 0 ? box.Wishes.PerLine : Math.Clamp((int)((inner + gap + 0.5f) / (cell + gap)), 1, MostPerLine);
    }

    /// <summary>Keeps the size of a window within limits, so that none is tiny or larger than the smallest screen.</summary>
    static void KeepToScreen(FlowState state, Vector2 wanted)
    {
        // Only sides without a wanted size are limited. A window that fills its height gets
        // exactly the tall minimum, as its content sets no height.
        var least = state.FillsHeight ? smallestTallWindow : smallestWindow;
        if (float.IsNaN(wanted.X)) state.Natural.X = Math.Clamp(state.Natural.X, least.X, largestWindow.X);
        if (float.IsNaN(wanted.Y)) state.Natural.Y = state.FillsHeight ? least.Y : Math.Clamp(state.Natural.Y, least.Y, largestWindow.Y);
    }

    static Vector4 Padding(Box box)
    {
        var pad = box.Wishes.Padding;
        // A group's own label stands at its left, so the children start after it.
        if (box.Wishes.Role == Role.Node && box.Node.GetOrNull<Label>() is { } caption)
            pad.X += caption.ContentSize(float.PositiveInfinity).X + CaptionGap;
        return pad;
    }

    /// <summary>
    /// Leaves out the gaps, which callers add.
    /// </summary>
    static float Widths(List<Box> boxes)
    {
        float sum = 0;
        foreach (var box in boxes) sum += box.State.Natural.X;
        return sum;
    }

    /// <summary>
    /// The end is exclusive, and an empty range gives 0. Highest works the same way.
    /// </summary>
    static float Widest(List<Box> boxes, int first, int end)
    {
        float most = 0;
        for (int i = first; i < end; i++) most = MathF.Max(most, boxes[i].State.Natural.X);
        return most;
    }

    static float Highest(List<Box> boxes, int first, int end)
    {
        float most = 0;
        for (int i = first; i < end; i++) most = MathF.Max(most, boxes[i].State.Natural.Y);
        return most;
    }
}
