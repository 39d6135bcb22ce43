namespace Engine;

/// <summary>A picture that always belongs to a kind of widget, such as the ring around a skill. Code does not find it as an <see cref="Image"/>, so
/// that the node's only image is the one that changes.</summary>
sealed class Ornament : Widget
{
    public string Sprite { get; set; } = "";
    /// <summary>Width in units, if this picture is the knob of the node's slider and moves with its value; otherwise 0.</summary>
    public float Knob { get; set; }

    internal override void Paint(in Brush brush)
    {
        if (Atlas.Skin is not { } skin) return;
        var (at, tint) = brush.Press(Area, Color);
        if (Knob > 0 && Node.GetOrNull<Slider>() is { } slider)
        {
            float left = at.Left + (at.Width - Knob) * slider.Value, middle = (at.Top + at.Bottom) / 2;
            at = new(left, middle - Knob / 2, left + Knob, middle + Knob / 2);
        }
        if (skin.Find(Sprite) is { } sprite) brush.Draw(skin, sprite, at, tint);
        else MissingPicture.Paint(brush, at, Sprite);
    }

    internal override void CopyFrom(Component source, CloneMap map)
    {
        base.CopyFrom(source, map);
        (Sprite, Knob) = (((Ornament)source).Sprite, ((Ornament)source).Knob);
    }
}

/// <summary>Darkens and covers everything behind a window that wants an answer.</summary>
sealed class Dimmer : Widget
{
    static readonly Color shade = Color.Hex("04060899");

    /// <summary>How many of these shades are shown.</summary>
    public static int Shown { get; private set; }

    public override void OnEnable()
    {
        base.OnEnable();
        Shown++;
    }

    public override void OnDisable() => Shown--;

    internal override bool Everywhere => true;

    internal override void Paint(in Brush brush)
    {
        if (Atlas.Skin is not { White: { } white } skin) return;
        uint color = UiBatch.Pack(shade, brush.Alpha);
        UiBatch.Add(skin.Texture, Ink.None, new(0, 0, App.ScreenSize.X, App.ScreenSize.Y), white, color, color);
    }
}

/// <summary>Hills in ink, painted along the lower edge of large windows and sheets of paper.</summary>
sealed class Hills : Widget
{
    const float Height = 122, Edge = 6;
    static readonly Vector2 leastWindow = new(500, 0), leastPaper = new(250, 260);
    static readonly Color onWindow = Color.White with { A = 0.4f }, onPaper = new(0.62f, 0.5f, 0.3f, 0.75f);

    public bool Paper { get; set; }

    internal override void Paint(in Brush brush)
    {
        var area = Area;
        var least = Paper ? leastPaper : leastWindow;
        if (area.Width < least.X || area.Height < least.Y || Atlas.Skin is not { } skin || skin.Find("ink_hills") is not { } hills) return;
        var at = new Frame(area.Left + Edge, area.Bottom - Edge - Height, area.Right - Edge, area.Bottom - Edge);
        brush.Draw(skin, hills, at, Paper ? onPaper : onWindow);
    }

    internal override void CopyFrom(Component source, CloneMap map)
    {
        base.CopyFrom(source, map);
        Paper = ((Hills)source).Paper;
    }
}

/// <summary>The bar beside the content of a scroll view.</summary>
sealed class ScrollBar : Widget
{
    const float Width = 11, Track = 7, ShortestThumb = 30;
    /// <summary>Width in units of the strip at the right edge in which a drag moves the bar. It is a little wider than the bar itself.</summary>
    const float Grip = 16;

    /// <summary>Units between the thumb's first and last place.</summary>
    public float ThumbTravel => MathF.Max(View.ClipArea.Height - ThumbLength, 1);

    /// <summary>The bar stays beside the visible part, while its node moves with the content.</summary>
    internal override Frame Area => View.ClipArea;

    ScrollView View => Node.Get<ScrollView>();
    float ThumbLength => MathF.Max(ShortestThumb, View.ClipArea.Height * (View.Seen.To - View.Seen.From));

    public bool IsAt(Vector2 screen) => !View.Horizontal && UiPainter.BrushOf(this) is { } brush
        && brush.TryToLocal(screen with { Y = App.ScreenSize.Y - screen.Y }, out var point) && point.X > View.ClipArea.Right - Grip;

    internal override void Paint(in Brush brush)
    {
        if (Node.GetOrNull<ScrollView>() is not { Horizontal: false } view || Atlas.Skin is not { } skin) return;
        var (from, to) = view.Seen;
        if (to - from > 0.999f || skin.Find("track") is not { } track || skin.Find("thumb") is not { } thumb) return;
        var area = view.ClipArea;
        float middle = area.Right - Width / 2, length = ThumbLength;
        float top = area.Top + (area.Height - length) * from / MathF.Max(1 - (to - from), 0.001f);
        brush.Draw(skin, track, new(middle - Track / 2, area.Top, middle + Track / 2, area.Bottom), Color.White with { A = 0.56f });
        brush.Draw(skin, thumb, new(middle - Width / 2, top, middle + Width / 2, top + length), Color.White);
    }
}

/// <summary>Marked text, the line below what is being composed, and the blinking cursor of a text input.</summary>
sealed class InputMarks : Widget
{
    /// <summary>Units between the line below a composed word and the input method's panel, which must not cover that line.</summary>
    const float BelowLine = 3;

    static readonly Color marked = Color.Hex("2f8f78b0"), cursor = Color.Hex("ffeec0");

    internal override void Paint(in Brush brush)
    {
        if (Node.GetOrNull<TextInput>()?.Marks is not { } marks) return;
        brush.Fill(marks.Marked, InputMarks.marked);
        brush.Fill(marks.Composed, cursor);
        Input.Cursor = brush.ToScreen(new(marks.Composed.Left, marks.Cursor.Top, marks.Composed.Left, marks.Composed.Bottom + BelowLine));
        if (Time.RealNow % 1 < 0.6) brush.Fill(marks.Cursor, cursor);
    }
}
