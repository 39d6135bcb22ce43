namespace Engine;

/// <summary>Draws all widgets that a camera shows. The order in which they are drawn, backwards, is also the order in
/// which they are touched, so what is seen is what is hit.</summary>
static class UiPainter
{
    static readonly UiList list = new();
    static readonly View touched = new();
    static int frame;

    public static void Draw(View view)
    {
        list.Gather(view);
        if (list.Entries.IsEmpty) return;
        if (frame != Time.Frame) UiBatch.StartFrame();
        frame = Time.Frame;
        UiBatch.Begin(view.Pixels);
        Atlas.Skin?.Follow(UiRoot.Scale);
        foreach (ref readonly var entry in list.Entries)
        {
            if (entry.Panel is { } panel)
            {
                UiBatch.Flush();
                Picture.DrawBelow(panel, view, entry.Clip);
            }
            if (entry.Widget is not { } widget) continue;
            UiBatch.Clip = entry.Clip;
            widget.Paint(entry.Brush);
        }
        UiBatch.Flush();
    }

    /// <summary>The topmost touchable area under a point of the screen. Words and red dots that hang out of a button take clicks for it.</summary>
    public static HitArea? AreaAt(Camera camera, Vector2 screen)
    {
        Flow.Settle();
        touched.Follow(camera);
        list.Gather(touched);
        // Screen points count from the bottom.
        var point = screen with { Y = touched.Pixels.Y - screen.Y };
        var entries = list.Entries;
        HitArea? hanging = null;
        for (int i = entries.Length - 1; i >= 0; i--)
        {
            ref readonly var entry = ref entries[i];
            if (!entry.Clip.Holds(point)) continue;
            if (entry.Widget is { Everywhere: true } dim) return hanging ?? dim.Node.GetOrNull<HitArea>();
            if (!entry.Brush.TryToLocal(point, out var local)) continue;
            // A button may consist of several areas. Its words don't cover them.
            if (entry.Area is { } area && Covers(area, local)) return hanging is null || area.Node.IsBelow(hanging.Node) ? area : hanging;
            if (entry.Widget is { } part && part.Area.Holds(local)) hanging ??= ButtonOf(part);
        }
        return hanging;
    }

    /// <summary>How a widget is drawn by the camera that shows it; null if no camera does.</summary>
    public static Brush? BrushOf(Widget widget)
    {
        foreach (var camera in Camera.InOrder)
        {
            touched.Follow(camera);
            list.Gather(touched);
            foreach (ref readonly var entry in list.Entries)
                if (ReferenceEquals(entry.Widget, widget)) return entry.Brush;
        }
        return null;
    }

    /// <summary>The area of the button or check box to which a widget belongs. Null if there is none, if it takes no clicks, or if the widget is only a
    /// light or a frame around the button, which is larger than that.</summary>
    static HitArea? ButtonOf(Widget part)
    {
        if (part is Label { Text.Length: 0 }) return null;
        for (var node = part.Node; node is not null; node = node.Parent)
            if (node.GetOrNull<HitBox>() is { } area)
                return area.Running && (node.GetOrNull<ButtonLook>() is not null || node.GetOrNull<TogglePress>() is not null)
                    && (part is Label || part.Area.Width < area.Size.X) ? area : null;
        return null;
    }

    /// <summary>Whether the area covers this point of its widget. Only width and height count, as the depth of widgets in the scene means
    /// nothing.</summary>
    static bool Covers(HitArea area, Vector2 local)
    {
        if (area is not HitBox box) return false;
        var (center, size) = (box.Center, box.Size);
        return MathF.Abs(local.X - center.X) <= size.X / 2 && MathF.Abs(-local.Y - center.Y) <= size.Y / 2;
    }
}
