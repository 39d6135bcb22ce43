using SkiaSharp;

namespace Pack.Figures;

/// <summary>A painted face of 256 x 256 pixels, its middle at (128, 128). Eyes sit low and large: the camera looks down
/// from 30 degrees, and a whole figure is hardly 170 pixels high.</summary>
sealed class Face(Source source)
{
    readonly bool woman = source.Has("woman"), old = source.Has("old"), child = source.Has("child"),
        closed = source.Has("smiling") || source.Has("statue"), stern = source.Has("stern"), masked = source.Has("masked");

    static readonly SKColor ink = new(52, 26, 40);

    public void Draw(SKCanvas canvas, Palette palette)
    {
        using var skin = Brush.Fill(palette[Swatch.Skin]);
        canvas.DrawRect(0, 0, 256, 256, skin);
        Blush(canvas);
        foreach (int side in new[] { -1, 1 })
        {
            canvas.Save();
            canvas.Translate(128 + side * 47, 147);
            canvas.Scale(side, 1);
            Eye(canvas, palette, side);
            Brow(canvas, palette);
            canvas.Restore();
        }
        if (masked) Mask(canvas, palette);
        else MouthAndNose(canvas);
        if (source.Has("mark")) Mark(canvas, palette);
    }

    void Blush(SKCanvas canvas)
    {
        using var blush = Brush.Fill(new(255, 112, 104, (byte)(woman || child ? 130 : 70)), blur: 8);
        canvas.DrawOval(62, 178, 21, 10, blush);
        canvas.DrawOval(194, 178, 21, 10, blush);
    }

    (float Wide, float High) EyeSize => old || closed ? (22, 10) : child ? (30, 37) : woman ? (29, 37) : (27, 33);

    void Eye(SKCanvas canvas, Palette palette, int side)
    {
        var (wide, high) = EyeSize;
        if (closed)
        {
            Stroke(canvas, ink, 7.5f, $"M{-wide} 6 Q0 {-high * 1.4f} {wide} 6");
            return;
        }
        using var white = Brush.Fill(new(255, 252, 250));
        canvas.DrawOval(0, 2, wide, high, white);
        canvas.Save();
        using (var outline = SKPath.ParseSvgPathData($"M{-wide} 2 a{wide} {high} 0 1 0 {2 * wide} 0 a{wide} {high} 0 1 0 {-2 * wide} 0Z"))
            canvas.ClipPath(outline, SKClipOperation.Intersect, antialias: true);
        Iris(canvas, palette[Swatch.Eye], wide, high);
        canvas.Restore();
        using var shine = Brush.Fill(SKColors.White);   // on the same side in both eyes, so undo the mirroring
        canvas.DrawOval(-2 - wide * 0.30f * side, -high * 0.34f, wide * 0.32f, high * 0.27f, shine);
        canvas.DrawOval(-2 + wide * 0.34f * side, high * 0.48f, wide * 0.17f, high * 0.14f, shine);
        Lashes(canvas, wide, high);
    }

    static void Iris(SKCanvas canvas, SKColor colour, float wide, float high)
    {
        using var shader = SKShader.CreateLinearGradient(new(0, -high), new(0, high + 4),
            [colour.Towards(new(20, 10, 30), 0.7f), colour, colour.Towards(SKColors.White, 0.6f)], [0, 0.5f, 1],
            SKShaderTileMode.Clamp);
        using var iris = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawOval(-2, 4, wide * 0.88f, high * 0.97f, iris);
        using var pupil = Brush.Fill(new(26, 14, 30));
        canvas.DrawOval(-2, 2, wide * 0.34f, high * 0.42f, pupil);
        using var lidShade = Brush.Fill(new(60, 30, 60, 60));
        canvas.DrawRect(-wide, -high, wide * 2, high * 0.5f, lidShade);
    }

    void Lashes(SKCanvas canvas, float wide, float high)
    {
        string wing = woman ? $" L{wide + 10} {-high * 0.72f}" : "";
        Stroke(canvas, ink, woman || child ? 9 : 8,
            $"M{-wide * 0.88f} {-high * 0.50f} Q0 {-high * 1.25f} {wide + 2} {-high * 0.32f}{wing}");
        Stroke(canvas, new(120, 60, 60, 150), 2.5f, $"M{-wide * 0.5f} {high + 3} Q0 {high + 6} {wide * 0.6f} {high + 1}");
    }

    void Brow(SKCanvas canvas, Palette palette)
    {
        var (wide, high) = EyeSize;
        float inner = stern ? 4 : 15, outer = stern ? 22 : woman || child ? 8 : 12;
        Stroke(canvas, palette[Swatch.Beard].Towards(new(60, 30, 40), 0.25f), woman || child ? 5 : 8,
            $"M{-wide - 1} {-high - inner} Q2 {-high - 22} {wide + 6} {-high - outer}");
    }

    void MouthAndNose(SKCanvas canvas)
    {
        Stroke(canvas, new(214, 128, 110), 3.5f, "M125 184 Q128 187 131 184");
        if (woman || child)
        {
            using var lip = Brush.Fill(new(236, 92, 96));
            canvas.DrawPath(SKPath.ParseSvgPathData("M117 203 Q128 207 139 203 Q136 216 128 216 Q120 216 117 203Z"), lip);
        }
        Stroke(canvas, new(170, 58, 60), 4.5f, stern ? "M116 207 Q128 203 140 207" : woman || child
            ? "M115 202 Q128 208 141 202" : "M114 203 Q128 212 142 203");
    }

    static void Mask(SKCanvas canvas, Palette palette)
    {
        using var cloth = Brush.Fill(palette[Swatch.Second]);
        canvas.DrawRect(0, 180, 256, 76, cloth);
        Stroke(canvas, palette[Swatch.Trim], 5, "M0 180 Q128 172 256 180");
    }

    /// <summary>A red flame between the brows.</summary>
    static void Mark(SKCanvas canvas, Palette palette)
    {
        using var red = Brush.Fill(palette[Swatch.Gem].Towards(new(214, 48, 56), 0.75f));
        canvas.DrawPath(SKPath.ParseSvgPathData("M128 76 Q138 90 128 102 Q118 90 128 76Z"), red);
    }

    static void Stroke(SKCanvas canvas, SKColor colour, float width, string line)
    {
        using var path = SKPath.ParseSvgPathData(line);
        using var pen = Brush.Line(colour, width);
        canvas.DrawPath(path, pen);
    }
}
