namespace Engine;

public enum TextEffect { None, Shadow, Outline }

/// <summary>Shows a text. Tags in it give a colour ([rrggbb]…[-]), bold letters ([b]…[/b]), a line below ([u]…[/u]) or a link
/// ([url=…]…[/url]).</summary>
public sealed class Label : Widget
{
    /// <summary>Text that must fit into one line shrinks to this part of its size at most.</summary>
    const float SmallestPart = 0.6f;

    readonly PlacedText placed = new();
    TextStyle style = TextStyle.Find("body")!;
    string text = "";
    Color color, readable;
    Ground ground;
    float setScale, setWidth = -1, detail = 1;

    public Label() => SetStyle(style, Ground.Ink);

    public string Text
    {
        get => text;
        set
        {
            Written = true;
            if (text == value) return;
            text = value ?? "";
            Changed();
        }
    }

    public int FontSize
    {
        get => style.Size;
        set
        {
            if (style.Size == value) return;
            style = style with { Size = Math.Max(value, 1) };
            Changed();
        }
    }

    public TextEffect Effect
    {
        get => style.Effect;
        set
        {
            if (style.Effect == value) return;
            style = style with { Effect = value, EffectColor = style.EffectColor.A > 0 ? style.EffectColor : Color.Black };
            Changed();
        }
    }

    public Color EffectColor { get => style.EffectColor; set => style = style with { EffectColor = value }; }

    public override Color Color
    {
        get => color;
        set
        {
            // A new colour ends the text's gradient. A change of alpha alone, as in fading, does not.
            if (style.Lower is not null && (value with { A = 1 }) != (color with { A = 1 })) style = style with { Lower = null };
            color = value;
            readable = IsBlackOverWorld ? value : Readable.On(ground, value);
        }
    }

    /// <summary>Size of the printed text, which may be smaller than the widget.</summary>
    public Vector2 PrintedSize
    {
        get
        {
            Flow.Settle();
            SetFor(Area.Width);
            return new Vector2(placed.Width, placed.Height) / setScale;
        }
    }

    /// <summary>The target of the link below a pixel.</summary>
    public string? LinkAt(Vector2 screen) => ToText(screen) is { } p ? placed.LinkAt(p.X, p.Y) : null;

    /// <summary>The middle of the left edge of a character, seen from the node.</summary>
    public Vector2 PlaceOf(int character)
    {
        Flow.Settle();
        SetFor(Area.Width);
        var (x, y) = placed.Cursor(character);
        var start = Start(Area);
        return new(start.X + x / setScale, -(start.Y + (y + placed.LineHeight / 2f) / setScale));
    }

    // ---- what kinds of the layout and text inputs decide

    internal Side Side { get; set; } = Side.Left;
    /// <summary>The text begins at the top of its box instead of standing in the middle.</summary>
    internal bool AtTop { get; set; }
    /// <summary>The text stays on one line and shrinks to fit its box.</summary>
    internal bool OneLine { get; set; }
    /// <summary>Tags such as [b] are shown as they are written.</summary>
    internal bool Raw { get; set; }
    /// <summary>Units by which the text has moved out at the left and at the top; what leaves the box is hidden.</summary>
    internal Vector2? Scrolled { get; set; }
    /// <summary>Whether code has set the text. False while the label still has the text of its layout or template.</summary>
    internal bool Written { get; private set; }
    internal PlacedText Placed => placed;
    internal float TextScale => setScale;

    internal void SetStyle(TextStyle next, Ground on)
    {
        (style, ground, color) = (next, on, next.Color);
        readable = color;
        setWidth = -1;
    }

    internal override Vector2 ContentSize(float width)
    {
        SetFor(OneLine ? float.PositiveInfinity : width - Margin.X - Margin.Z);
        // Widths are whole pixels: a little more keeps the text from wrapping in its own size.
        return new((placed.Width + 0.01f) / setScale + Margin.X + Margin.Z, placed.Height / setScale + Margin.Y + Margin.W);
    }

    /// <summary>Breaks the text for a box of this width, unless that was done already.</summary>
    internal void SetFor(float width)
    {
        float scale = UiRoot.Scale * detail;
        if (width == setWidth && scale == setScale) return;
        (setWidth, setScale) = (width, scale);
        bool endless = !float.IsFinite(width);
        float limit = endless ? 0 : MathF.Max(width * scale, 1);
        // Enlarged letters are a little wider or narrower, but the lines stay as they were measured.
        float slack = detail > 1 ? style.Size * scale : 1;
        int align = Side switch { Side.Center => 0, Side.Right => 1, _ => -1 };
        int size = style.Size;
        placed.Set(text, style, ground, scale, OneLine ? 0 : limit, align, !Raw, slack);
        if (!OneLine || Scrolled is not null || endless) return;
        while (placed.Width > limit + 1 && size > style.Size * SmallestPart)
            placed.Set(text, style with { Size = --size }, ground, scale, 0, align, !Raw);
    }

    internal override void Paint(in Brush brush)
    {
        if (text.Length == 0) return;
        detail = DetailAt(brush.Scale / UiRoot.Scale);
        var area = Area;
        SetFor(area.Width);
        var start = Start(area);
        var clip = UiBatch.Clip;
        if (Scrolled is { } scrolled)
        {
            UiBatch.Clip = clip.Cut(brush.Around(area));
            start -= scrolled;
        }
        TextPainter.Paint(brush, placed, start, setScale, Shown(brush.Grey));
        UiBatch.Clip = clip;
    }

    /// <summary>The colours in which the text is drawn.</summary>
    internal TextColors Shown(bool grey)
    {
        if (!grey) return new(readable, style.Lower, style.Effect, IsBlackOverWorld ? TextStyle.LightEdge : style.EffectColor);
        var effect = style.Effect == TextEffect.Outline ? TextEffect.Outline : TextEffect.Shadow;
        return new(TextStyle.Find("off")!.Color with { A = readable.A }, null, effect, style.EffectColor);
    }

    /// <summary>The top left corner of the text in its box.</summary>
    internal Vector2 Start(in Frame area)
    {
        float height = placed.Height / setScale;
        float top = AtTop ? area.Top : area.Top + MathF.Max(0, (area.Height - height) / 2);
        // A single line is aligned here, as it was set without a width.
        float free = OneLine ? area.Width - placed.Width / setScale : 0;
        return new(area.Left + Side switch { Side.Center => free / 2, Side.Right => free, _ => 0 }, top);
    }

    internal override void CopyFrom(Component source, CloneMap map)
    {
        base.CopyFrom(source, map);
        var from = (Label)source;
        (style, text, color, readable, ground) = (from.style, from.text, from.color, from.readable, from.ground);
        (Side, AtTop, OneLine, Raw, Scrolled) = (from.Side, from.AtTop, from.OneLine, from.Raw, from.Scrolled);
    }

    /// <summary>How many times finer the letters of enlarged text are drawn. This changes in a few steps only, so that letters are not drawn anew all
    /// the time while something grows.</summary>
    static float DetailAt(float enlarged) => enlarged switch { <= 1.3f => 1, <= 2.6f => 2, _ => 4 };

    /// <summary>Black letters with an edge stay black over the world, as grey ones would mean something else. Their edge is then light.</summary>
    bool IsBlackOverWorld => ground == Ground.World && style.Effect == TextEffect.Outline && color is { R: 0, G: 0, B: 0 };

    void Changed()
    {
        setWidth = -1;
        if (Sizes) Flow.Touch(Box);
    }

    /// <summary>Converts a pixel of the screen to the pixels of the placed text.</summary>
    internal Vector2? ToText(Vector2 screen)
    {
        if (UiPainter.BrushOf(this) is not { } brush) return null;
        if (!brush.TryToLocal(screen with { Y = App.ScreenSize.Y - screen.Y }, out var local)) return null;
        SetFor(Area.Width);
        return (local - Start(Area) + (Scrolled ?? default)) * setScale;
    }
}
