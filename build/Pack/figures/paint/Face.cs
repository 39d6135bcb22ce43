/*
 * Paints a person's face from SVG path strings whose numbers are pixels. Draw lays the skin and
 * blush, then shifts and mirrors the canvas once per side, so that Eye and Brow describe a single
 * eye around its own middle, and ends with the mouth or a mask and the marks. Later strokes cover
 * earlier ones, so the order of the calls matters. The flags and the shape of the eyes are settled
 * at construction, while mouth, mark and scar are read from the source during Draw.
 */
using SkiaSharp;
using static System.FormattableString;

namespace Pack.Figures;

/// <summary>A painted face of 256 x 256 pixels, its middle at (128, 128). Eyes sit low and large: the camera looks down
/// from 30 degrees, and a whole figure is hardly 170 pixels high.</summary>
sealed class Face(Source source)
{
    /// <summary>
    /// The flags are read independently, so several can hold at once and the order of the tests
    /// decides: Eye asks for closed before it looks at woman.
    /// </summary>
    readonly bool woman = source.Has("woman"), old = source.Has("old"), child = source.Has("child"),
        closed = source.Has("smiling") || source.Has("statue"), stern = source.Has("stern"), masked = source.Has("masked");

    /// <summary>Men's eyes are narrower than those of women and children, unless eyes= says otherwise.</summary>
    readonly Eyes eyes = EyesOf(source);

    /// <summary>The opening of an eye: half its width, how far the lids stand from its middle, how far its outer corner is
    /// lifted, and whether the lid is painted.</summary>
    readonly record struct Eyes(float Wide, float Up, float Down, float Slant, bool Painted = false);

    static readonly SKColor ink = new(52, 26, 40);

    /// <summary>
    /// The origin of the canvas must already be the upper left corner of the face; Palette.Draw
    /// moves it down by FaceTop before it calls this.
    /// </summary>
    public void Draw(SKCanvas canvas, Palette palette)
    {
        using var skin = Brush.Fill(palette[Swatch.Skin]);
        canvas.DrawRect(0, 0, 256, 256, skin);
        Blush(canvas);
        foreach (int side in new[] { -1, 1 })
        {
            // Save and Restore keep the shift and the mirroring away from the other eye and the
            // mouth. The middles fall at x 81 and 175, and as the left side is flipped, a positive
            // x leads away from the nose in both.
            canvas.Save();
            canvas.Translate(128 + side * 47, 147);
            canvas.Scale(side, 1);
            Eye(canvas, palette, side);
            Brow(canvas, palette);
            canvas.Restore();
        }
        // The cloth takes the place of mouth and nose. It starts at y 180, just where the lower
        // lid of a round eye ends (147 + 33).
        if (masked) Mask(canvas, palette);
        else MouthAndNose(canvas);
        if (source.Has("mark")) Mark(canvas, palette);
        if (source.Has("scar")) Stroke(canvas, new(196, 104, 92), 3.5f, "M178 178 L200 196 M196 178 L182 195");
    }

    /// <summary>
    /// Static, because a field initializer cannot use the instance; so it asks the source itself
    /// instead of reading the flags.
    /// </summary>
    static Eyes EyesOf(Source source)
    {
        Eyes round = new(29, 33, 33, 0), keen = new(29, 19, 18, 9);
        // Age wins over woman and child. This default stands unless one of the actions below
        // replaces it, so eyes= also overrides age.
        var eyes = source.Has("old") ? new(23, 9, 10, -2) : source.Has("woman") || source.Has("child") ? round : keen;
        source.Choose("eyes",
            ("round", () => eyes = round),
            ("keen", () => eyes = keen),
            ("bold", () => eyes = new(30, 26, 27, 9)),
            ("calm", () => eyes = new(30, 14, 19, 1)),
            ("gentle", () => eyes = new(30, 28, 30, -5)),
            ("sly", () => eyes = new(30, 11, 14, 13, Painted: true)),
            ("fox", () => eyes = new(31, 20, 23, 14, Painted: true)));
        return eyes;
    }

    void Blush(SKCanvas canvas)
    {
        // The alpha makes the difference: 130 of 255 is a clear blush, 24 barely a tint.
        using var blush = Brush.Fill(new(255, 112, 104, (byte)(woman || child ? 130 : 24)), blur: 8);
        canvas.DrawOval(62, 184, 21, 10, blush);
        canvas.DrawOval(194, 184, 21, 10, blush);
    }

    /// <summary>The outline of the upper lid, from the inner corner of the eye to the outer one.</summary>
    string UpperLid => Invariant(
        $"M{-eyes.Wide} 4 C{-eyes.Wide * 0.8f} {-eyes.Up * 1.25f} {eyes.Wide * 0.7f} {-eyes.Up * 1.3f - eyes.Slant} {eyes.Wide} {-eyes.Slant}");

    /// <summary>
    /// Has no M of its own: it goes on from the outer corner where UpperLid ends, and Z closes the
    /// opening. A cubic curve reaches about three quarters of the way to its control points, so the
    /// factor 1.3 brings the lid to roughly Down (0.75 * 1.3 = 0.975).
    /// </summary>
    string LowerLid => Invariant($"C{eyes.Wide} {eyes.Down * 1.3f} {-eyes.Wide * 0.9f} {eyes.Down * 1.3f} {-eyes.Wide} 4Z");

    void Eye(SKCanvas canvas, Palette palette, int side)
    {
        // A closed eye is one bow and ignores the measures in eyes, so nothing below may run for
        // it.
        if (closed)
        {
            Stroke(canvas, ink, 7.5f, "M-22 6 Q0 -14 22 6");
            return;
        }
        // Drawn before the white of the eye, which then covers the part of this broad stroke that
        // falls inside the opening.
        if (eyes.Painted) Stroke(canvas, palette[Swatch.Eye].Towards(new(230, 60, 90), 0.5f).WithAlpha(120), 20, UpperLid);
        // The clip lets the lids cut off the white and the iris. It must be lifted before the
        // lashes, which reach beyond the opening.
        canvas.Save();
        using (var opening = SKPath.ParseSvgPathData(UpperLid + LowerLid)) canvas.ClipPath(opening, antialias: true);
        canvas.DrawColor(new SKColor(255, 252, 250));
        Iris(canvas, palette[Swatch.Eye], side);
        canvas.Restore();
        // The small l continues from the end of UpperLid, the outer corner, so the lashes follow
        // any width and slant.
        string lashes = woman ? Invariant($" l11 -12 M{eyes.Wide - 7} {-eyes.Up * 0.62f - eyes.Slant} l9 -11") : " l5 -2";
        Stroke(canvas, ink, woman || child ? 7.5f : 7, UpperLid + lashes);
        Stroke(canvas, new(120, 60, 60, 150), 2.5f, Invariant($"M-12 {eyes.Down} Q2 {eyes.Down + 4} 18 {eyes.Down - 5}"));
    }

    void Iris(SKCanvas canvas, SKColor colour, int side)
    {
        // At least 23 high, so narrow eyes keep a large iris that the lids cut: calm has Down 19
        // and still gets 23, round gets 35.
        float high = MathF.Max(eyes.Down, 21) + 2, wide = high * 0.72f;
        using var shader = SKShader.CreateLinearGradient(new(0, -high), new(0, high),
            [colour.Towards(new(20, 10, 30), 0.8f), colour, colour.Towards(SKColors.White, 0.55f)], [0.1f, 0.55f, 1],
            SKShaderTileMode.Clamp);
        using var iris = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawOval(-2, 0, wide, high, iris);
        using var pupil = Brush.Fill(new(26, 14, 30));
        canvas.DrawOval(-2, 0, wide * 0.42f, high * 0.44f, pupil);
        using var shine = Brush.Fill(SKColors.White);   // the light shines on the same side of both eyes, although one eye is drawn mirrored
        // Multiplying by side cancels the mirroring. For round eyes the shine lies about 9 pixels
        // left of the iris's middle in both.
        canvas.DrawOval(-2 - wide * 0.36f * side, -eyes.Up * 0.36f, wide * 0.32f, high * 0.22f, shine);
        canvas.DrawOval(-2 + wide * 0.4f * side, high * 0.48f, wide * 0.17f, high * 0.12f, shine);
    }

    /// <summary>A brow: a thin bow for women and children, for men a wedge that rises with the eye.</summary>
    void Brow(SKCanvas canvas, Palette palette)
    {
        var colour = palette[Swatch.Beard].Towards(new(50, 26, 36), 0.45f);
        // Since y grows downwards, a larger rise lifts the outer end of the brow and lowers the
        // inner one. For keen and stern eyes above is -32 and rise 18, so the wedge runs from y
        // -19.8 inside to -53 outside.
        float above = -(closed ? 12 : eyes.Up) - 13, rise = eyes.Slant + (stern ? 9 : 0);
        if (woman || child)
        {
            Stroke(canvas, colour, 4.5f, Invariant($"M-26 {above + rise * 0.4f} Q2 {above - 10 - rise * 0.3f} 33 {above - rise * 0.7f + 3}"));
            return;
        }
        using var wedge = SKPath.ParseSvgPathData(Invariant(
            $"M-33 {above + 5 + rise * 0.4f} l2 -11 L20 {above - 11 - rise} L40 {above - 3 - rise} L19 {above - rise}Z"));
        using var paint = Brush.Fill(colour);
        canvas.DrawPath(wedge, paint);
    }

    void MouthAndNose(SKCanvas canvas)
    {
        bool soft = woman || child;
        Stroke(canvas, new(214, 128, 110), 3.5f, soft ? "M125 184 Q128 187 131 184" : "M130 168 L133 183 L126 186");
        const string smile = "M115 203 Q128 208 141 202", firm = "M115 206 Q128 203 141 206";
        var (line, inside, colour) = (stern ? firm : smile, soft ? "M117 203 Q128 207 139 203 Q128 224 117 203Z" : "", new SKColor(236, 92, 96));
        // The actions overwrite the locals chosen above, so a named mouth goes before stern. An
        // empty inside means a line without lips, and only grin changes the colour, to white for
        // teeth.
        source.Choose("mouth",
            ("firm", () => (line, inside) = (firm, "")),
            ("smirk", () => (line, inside) = ("M116 206 Q132 209 144 198", soft ? "M119 206 Q132 208 141 202 Q132 219 119 206Z" : "")),
            ("small", () => (line, inside) = ("M121 204 Q128 208 135 204", "M121 204 Q128 199 135 204 Q128 215 121 204Z")),
            ("grin", () => (line, inside, colour) = ("M110 202 L147 199 Q132 224 110 202Z", "M110 202 L147 199 Q132 224 110 202Z", SKColors.White)));
        if (inside.Length > 0)
        {
            using var lips = SKPath.ParseSvgPathData(inside);
            using var paint = Brush.Fill(colour);
            canvas.DrawPath(lips, paint);
        }
        Stroke(canvas, soft ? new(176, 56, 62) : new(140, 66, 58), 3.8f, line);
    }

    static void Mask(SKCanvas canvas, Palette palette)
    {
        using var cloth = Brush.Fill(palette[Swatch.Second]);
        canvas.DrawRect(0, 180, 256, 76, cloth);
        // The curve's middle rises to y 176, so the hem bows a little above the straight edge of
        // the cloth.
        Stroke(canvas, palette[Swatch.Trim], 5, "M0 180 Q128 172 256 180");
    }

    /// <summary>A red flame between the brows.</summary>
    static void Mark(SKCanvas canvas, Palette palette)
    {
        // Three quarters of the way to a fixed red, so the gem's colour only tints the flame.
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
