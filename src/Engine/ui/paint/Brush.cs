namespace Engine;

/// <summary>Draws for one widget. Places are units around the node's position, y down.</summary>
readonly struct Brush
{
    static readonly Color pressed = Color.Hex("d8c8b4");
    const float Give = 0.035f;

    readonly float xx, xy, yx, yy, x, y;

    public Brush(in Matrix4x4 toClip, Vector2 pixels, float alpha, bool grey, bool lit, bool pressed)
    {
        var half = pixels / 2 / toClip.M44;
        (xx, xy) = (toClip.M11 * half.X, -toClip.M12 * half.Y);
        (yx, yy) = (-toClip.M21 * half.X, toClip.M22 * half.Y);
        (x, y) = (pixels.X / 2 + toClip.M41 * half.X, pixels.Y / 2 - toClip.M42 * half.Y);
        Upright = MathF.Abs(xy) + MathF.Abs(yx) < 1e-3f && xx > 0 && yy > 0;
        InReach = MathF.Abs(toClip.M43) <= MathF.Abs(toClip.M44);
        (Alpha, Grey, Lit, Pressed) = (alpha, grey, lit, pressed);
    }

    /// <summary>Whether the widget is neither too near to the camera nor too far away.</summary>
    public bool InReach { get; }

    public float Alpha { get; }
    public bool Grey { get; }
    /// <summary>Whether the pointer is over the button.</summary>
    public bool Lit { get; }
    public bool Pressed { get; }
    public bool Upright { get; }

    /// <summary>How many pixels a unit has.</summary>
    public float Scale => Upright ? yy : MathF.Sqrt(yx * yx + yy * yy);

    public Vector2 ToScreen(float px, float py) => new(px * xx + py * yx + x, px * xy + py * yy + y);

    /// <summary>Converts a rectangle to pixels of the window. Only for upright widgets.</summary>
    public Frame ToScreen(in Frame f) => new(f.Left * xx + x, f.Top * yy + y, f.Right * xx + x, f.Bottom * yy + y);

    /// <summary>The smallest upright rectangle, in pixels of the window, around a rectangle of the widget.</summary>
    public Frame Around(in Frame f)
    {
        if (Upright) return ToScreen(f);
        Vector2 a = ToScreen(f.Left, f.Top), b = ToScreen(f.Right, f.Top);
        Vector2 c = ToScreen(f.Right, f.Bottom), d = ToScreen(f.Left, f.Bottom);
        var (low, high) = (Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
        return new(low.X, low.Y, high.X, high.Y);
    }

    /// <summary>Converts a pixel to units around the node; false if the node is seen from its edge.</summary>
    public bool TryToLocal(Vector2 screen, out Vector2 local)
    {
        float area = xx * yy - xy * yx;
        var (dx, dy) = (screen.X - x, screen.Y - y);
        local = new((dx * yy - dy * yx) / area, (dy * xx - dx * xy) / area);
        return MathF.Abs(area) > 1e-9f;
    }

    /// <summary>Makes a picture smaller and darker if the button is pressed.</summary>
    public (Frame At, Color Tint) Press(in Frame at, Color tint)
    {
        if (!Pressed) return (at, tint);
        float give = at.Height * Give;
        return (at.Widened(-give), new(tint.R * pressed.R, tint.G * pressed.G, tint.B * pressed.B, tint.A));
    }

    /// <summary>Covers a rectangle with one colour.</summary>
    public void Fill(in Frame at, Color color)
    {
        if (Atlas.Skin is { White: { } white } skin) Draw(skin.Texture, white, at, color);
    }

    /// <summary>Draws a sprite over a rectangle; stretched ones keep their borders.</summary>
    public void Draw(Atlas atlas, Sprite sprite, in Frame at, Color color, Ink ink = Ink.None, bool mirrored = false)
    {
        uint tint = UiBatch.Pack(color, Alpha);
        if (Grey) ink |= Ink.Grey;
        if (!Upright)
        {
            Turned(atlas.Texture, ink, at.Widened(sprite.Outset / Scale), mirrored ? Mirror(sprite.Area) : sprite.Area, tint);
            return;
        }
        var frame = ToScreen(at).Widened(sprite.Outset).Rounded();
        if (frame.Empty) return;
        if (sprite.Sliced && !mirrored) Sliced(atlas.Texture, sprite, frame, tint, ink);
        else UiBatch.Add(atlas.Texture, ink, frame, mirrored ? Mirror(sprite.Area) : sprite.Area, tint, tint);
    }

    /// <summary>Draws a picture, or a part of it, over a rectangle.</summary>
    public void Draw(uint texture, in Frame from, in Frame at, Color color, Ink ink = Ink.None)
    {
        uint tint = UiBatch.Pack(color, Alpha);
        if (Grey) ink |= Ink.Grey;
        if (Upright) UiBatch.Add(texture, ink, ToScreen(at).Rounded(), from, tint, tint);
        else Turned(texture, ink, at, from, tint);
    }

    /// <summary>Draws a part of a texture over any rectangle, with colours for the upper and the lower edge.</summary>
    public void Draw(uint texture, Ink ink, in Frame at, in Frame from, uint top, uint bottom)
    {
        if (Upright) UiBatch.Add(texture, ink, ToScreen(at), from, top, bottom);
        else Turned(texture, ink, at, from, top);
    }

    /// <summary>Draws the part of a picture that the hand of a clock has passed, clockwise from the top.</summary>
    public void DrawPie(uint texture, in Frame from, in Frame at, Color color, float begin, float end)
    {
        uint tint = UiBatch.Pack(color, Alpha);
        var ink = Grey ? Ink.Grey : Ink.None;
        // Only shapes without dents can be drawn, so no piece is larger than half a turn.
        Span<Vector4> corners = stackalloc Vector4[8];
        for (float first = begin; first < end; first += 0.5f)
            UiBatch.Add(texture, ink, corners[..Piece(corners, at, from, first, MathF.Min(first + 0.5f, end))], tint);
    }

    /// <summary>Finds the corners of a piece. Its outline runs from the middle to the edge, along the edge and back.</summary>
    int Piece(Span<Vector4> corners, in Frame at, in Frame from, float first, float last)
    {
        corners[0] = Corner(at, from, 0.5f, 0.5f);
        corners[1] = OnEdge(at, from, first);
        int count = 2;
        // The picture's own corners lie at an eighth, three eighths and so on of the way round.
        for (float corner = 0.125f + MathF.Ceiling((first - 0.125f) * 4) / 4; corner < last; corner += 0.25f)
            if (corner > first) corners[count++] = OnEdge(at, from, corner);
        corners[count++] = OnEdge(at, from, last);
        return count;
    }

    Vector4 OnEdge(in Frame at, in Frame from, float turn)
    {
        var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
        float reach = 0.5f / MathF.Max(MathF.Abs(sin), MathF.Abs(cos));
        return Corner(at, from, 0.5f + sin * reach, 0.5f - cos * reach);
    }

    Vector4 Corner(in Frame at, in Frame from, float across, float down) => new(
        ToScreen(at.Left + at.Width * across, at.Top + at.Height * down),
        from.Left + from.Width * across, from.Top + from.Height * down);

    void Turned(uint texture, Ink ink, in Frame at, in Frame from, uint tint) =>
        UiBatch.Add(texture, ink, [Corner(at, from, 0, 0), Corner(at, from, 0, 1), Corner(at, from, 1, 1), Corner(at, from, 1, 0)], tint);

    public static Frame Mirror(in Frame f) => f with { Left = f.Right, Right = f.Left };

    static void Sliced(uint texture, Sprite sprite, in Frame at, uint tint, Ink ink)
    {
        var (slice, area) = (sprite.Slice, sprite.Area);
        // If there is too little room for the borders, they shrink.
        float across = MathF.Min(1, at.Width / MathF.Max(1, slice.X + slice.Z));
        float down = MathF.Min(1, at.Height / MathF.Max(1, slice.Y + slice.W));
        var texel = new Vector2(area.Width, area.Height) / sprite.Pixels;
        ReadOnlySpan<float> xs = [at.Left, at.Left + slice.X * across, at.Right - slice.Z * across, at.Right];
        ReadOnlySpan<float> ys = [at.Top, at.Top + slice.Y * down, at.Bottom - slice.W * down, at.Bottom];
        ReadOnlySpan<float> us = [area.Left, area.Left + slice.X * texel.X, area.Right - slice.Z * texel.X, area.Right];
        ReadOnlySpan<float> vs = [area.Top, area.Top + slice.Y * texel.Y, area.Bottom - slice.W * texel.Y, area.Bottom];
        for (int j = 0; j < 3; j++)
            for (int i = 0; i < 3; i++)
            {
                var piece = new Frame(xs[i], ys[j], xs[i + 1], ys[j + 1]);
                if (!piece.Empty) UiBatch.Add(texture, ink, piece, new(us[i], vs[j], us[i + 1], vs[j + 1]), tint, tint);
            }
    }
}
