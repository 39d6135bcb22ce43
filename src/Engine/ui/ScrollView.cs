namespace Engine;

/// <summary>A panel whose content is larger than itself and can be dragged. The node moves with its content, while the
/// clipped part stays where it is.</summary>
public sealed class ScrollView : Panel, ITakesDrags
{
    const float UnitsPerNotch = 70, Friction = 5, PullBack = 14, Resistance = 0.4f, WheelStrength = 14, Glow = 4;

    static readonly List<ScrollView> running = [];
    Vector2 position, speed;
    /// <summary>How far a finger has moved the content since the last frame.</summary>
    Vector2 moved;
    (Vector2 To, float Strength)? aim;
    /// <summary>Whether a finger is on the content, which then stays below it.</summary>
    bool held;
    /// <summary>While the bar is dragged: how far the content moves for each unit of the thumb's way.</summary>
    float? byThumb;

    public ScrollView() => Clips = true;

    public bool Horizontal { get; set; }

    /// <summary>Units that the content has moved out at the left and at the top.</summary>
    public Vector2 Position
    {
        get => position;
        set
        {
            var by = value - position;
            if (by == default) return;
            position = value;
            Box.Shift(new(-by.X, by.Y, 0));
            Offset += new Vector2(by.X, -by.Y);
        }
    }

    public Action? DragStarted { get; set; }
    public Action? DragEnded { get; set; }

    /// <summary>Scrolls back to the beginning at once.</summary>
    public void Reset()
    {
        if (Gone) return;
        Flow.Settle();
        Stop();
        Position = Range.Low;
    }

    /// <summary>Whether the bottom of the content is in view.</summary>
    public bool AtEnd => position.Y >= Range.High.Y - 1;

    /// <summary>Scrolls smoothly to a place.</summary>
    public void ScrollTo(Vector2 position, float strength = 8)
    {
        Flow.Settle();
        var (low, high) = Range;
        Stop();
        aim = (Vector2.Clamp(position, low, high), strength);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        running.Add(this);
    }

    public override void OnDisable()
    {
        running.Remove(this);
        held = false;
        Stop();
    }

    /// <summary>The visible part of the content, from 0 to 1, for a scroll bar.</summary>
    internal (float From, float To) Seen
    {
        get
        {
            var (low, high) = Range;
            float size = Along(Box.Size), whole = size + Along(high - low);
            float from = Along(position - low) / whole;
            return (Math.Clamp(from, 0, 1), Math.Clamp(from + size / whole, 0, 1));
        }
    }

    /// <summary>A little more than the clipped area at the sides where no content slides in, for the glow around a chosen row.</summary>
    internal override Frame DrawnArea
    {
        get
        {
            var area = ClipArea;
            float start = Along(position) < 1 ? Glow : 0;
            return Horizontal
                ? new(area.Left - start, area.Top - Glow, area.Right, area.Bottom + Glow)
                : new(area.Left - Glow, area.Top - start, area.Right + Glow, area.Bottom);
        }
    }

    internal static void AdvanceAll()
    {
        for (int i = running.Count - 1; i >= 0; i--) running[i].Advance(MathF.Min(Time.RealDelta, 0.1f));
    }

    internal static void ForgetAll() => running.Clear();

    internal override void CopyFrom(Component source, CloneMap map)
    {
        base.CopyFrom(source, map);
        var from = (ScrollView)source;
        (Horizontal, position) = (from.Horizontal, from.position);
    }

    bool ITakesDrags.Wants(Vector2 way)
    {
        if (MathF.Abs(way.X) > MathF.Abs(way.Y) != Horizontal) return false;
        var (low, high) = Range;
        return Along(high - low) > 0.5f;
    }

    void ITakesDrags.Hold(bool down)
    {
        held = down;
        if (down) Stop();
    }

    void ITakesDrags.DragBegins(Vector2 start)
    {
        var (low, high) = Range;
        byThumb = Node.GetOrNull<ScrollBar>() is { } bar && bar.IsAt(start) ? (high - low).Y / bar.ThumbTravel : null;
        Stop();
        Guard.Call(DragStarted);
    }

    void ITakesDrags.Drag(Vector2 delta)
    {
        var way = OneWay(new Vector2(-delta.X, delta.Y) / UiRoot.Scale);
        var (low, high) = Range;
        if (byThumb is { } factor)
        {
            Position = Vector2.Clamp(position - way * factor, low, high);
            return;
        }
        // Beyond its end the content moves less than the finger.
        if (Vector2.Clamp(position, low, high) != position) way *= Resistance;
        Position += way;
        moved += way;
    }

    void ITakesDrags.DragEnds() => Guard.Call(DragEnded);

    void ITakesDrags.Turn(float wheel)
    {
        var from = aim is { } a ? a.To : position;
        ScrollTo(from - OneWay(new(wheel * UnitsPerNotch)), WheelStrength);
    }

    void Stop() => (speed, moved, aim) = (default, default, null);

    void Advance(float seconds)
    {
        // A mouse may report many small steps in one frame, so only the whole way since the last frame tells the speed.
        if (held || moved != default) speed = Vector2.Lerp(speed, moved / MathF.Max(Time.RealDelta, 0.001f), 0.5f);
        moved = default;
        if (held || (aim is null && speed == default && position == default)) return;
        if (aim is { } goal)
        {
            Position = Near(Vector2.Lerp(position, goal.To, 1 - MathF.Exp(-goal.Strength * seconds)), goal.To);
            if (position == goal.To) aim = null;
            return;
        }
        var (low, high) = Range;
        var inside = Vector2.Clamp(position, low, high);
        if (inside != position)
        {
            speed = default;
            Position = Near(Vector2.Lerp(position, inside, 1 - MathF.Exp(-PullBack * seconds)), inside);
            return;
        }
        Position += speed * seconds;
        speed *= MathF.Exp(-Friction * seconds);
        if (speed.Length() < 5) speed = default;
    }

    static Vector2 Near(Vector2 next, Vector2 goal) => Vector2.Distance(next, goal) < 0.3f ? goal : next;

    float Along(Vector2 v) => Horizontal ? v.X : v.Y;
    Vector2 OneWay(Vector2 v) => Horizontal ? v with { Y = 0 } : v with { X = 0 };

    /// <summary>The first and the last place to which the content can be scrolled.</summary>
    (Vector2 Low, Vector2 High) Range
    {
        get
        {
            var content = new Frame(0, 0, 0, 0);
            bool any = false;
            Include(Node, default, ref content, ref any);
            if (!any) return default;
            var origin = Box.Origin;
            var low = OneWay(new(MathF.Min(content.Left + origin.X, 0), MathF.Min(content.Top + origin.Y, 0)));
            var high = OneWay(new(content.Right + origin.X - Box.Size.X, content.Bottom + origin.Y - Box.Size.Y));
            return (low, Vector2.Max(low, high));
        }
    }

    /// <summary>Widens the frame by what lies below a node. Groups count for what they hold, wherever code put it.</summary>
    static void Include(Node node, Vector2 at, ref Frame content, ref bool any)
    {
        foreach (var child in node.ChildList)
        {
            if (!child.Active || Engine.Box.Of(child) is not { } box) continue;
            var place = at + new Vector2(child.LocalPosition.X, -child.LocalPosition.Y);
            if (child.ChildList.Count > 0 && child.GetOrNull<Widget>() is null)
            {
                Include(child, place, ref content, ref any);
                continue;
            }
            var corner = place - box.Origin;
            var frame = new Frame(corner.X, corner.Y, corner.X + box.Size.X, corner.Y + box.Size.Y);
            content = !any ? frame : new(MathF.Min(content.Left, frame.Left), MathF.Min(content.Top, frame.Top),
                MathF.Max(content.Right, frame.Right), MathF.Max(content.Bottom, frame.Bottom));
            any = true;
        }
    }
}
