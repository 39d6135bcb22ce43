/*
 * Draws magic circles, ground warnings and tokens with canvas brushes. The table gives each
 * texture a brush for its shape and, if parts of it glow white, one for its heat, in the form that
 * Glow.Drawing takes. There the alpha of the shape becomes the light, its red the tint, and only
 * the alpha of the heat drawing counts. White ink therefore keeps the full tint, grey ink darkens
 * it, and a fainter heat brush glows less.
 */
using SkiaSharp;

namespace Pack.Effects;

/// <summary>Textures with drawn shapes: circles of magic, warnings on the ground, petals and small tokens. Their coordinates run from -1 to 1, with y
/// down.</summary>
static partial class Signs
{
    /// <summary>
    /// A heat of null leaves the texture without white. The circles of magic draw the same lines
    /// again, thinner, as their heat: 0.006 at 512 pixels and 0.012 at 256 are both about 1.5
    /// pixels wide.
    /// </summary>
    public static readonly (string Name, int Size, Action<SKCanvas> Shape, Action<SKCanvas>? Heat)[] All =
    [
        ("rune", 512, c => Shining(c, Rune), c => Lines(c, 0.006f, Rune)),
        ("seal", 512, c => Shining(c, Seal), c => Lines(c, 0.006f, Seal)),
        ("marker", 256, Marker, null),
        ("target", 256, c => Shining(c, Target), c => Lines(c, 0.012f, Target)),
        ("circle", 256, WarningCircle, null),
        ("sector", 256, WarningSector, null),
        ("line", 256, WarningLine, null),
        ("arrow", 128, c => Fill(c, "M0 -0.9 L0.75 0.1 H0.3 V0.9 H-0.3 V0.1 H-0.75Z"), c => Gleam(c, "M0 -0.7 L0.4 0 H-0.4Z")),
        ("petal", 64, Petal, null),
        ("leaf", 64, Leaf, null),
        ("rose", 128, Rose, null),
        ("heart", 128, c => Fill(c, "M0 0.85 C-1.5 -0.2 -0.75 -1.15 0 -0.45 C0.75 -1.15 1.5 -0.2 0 0.85Z"),
            c => Gleam(c, "M-0.5 -0.45 C-0.3 -0.7 -0.1 -0.5 -0.2 -0.4 S-0.6 -0.2 -0.5 -0.45Z")),
        ("coin", 64, Coin, c => Gleam(c, "M-0.45 -0.6 L-0.3 -0.7 L0.6 0.4 L0.45 0.6Z")),
        ("cross", 64, c => Fill(c, "M-0.24 -0.8 H0.24 V-0.24 H0.8 V0.24 H0.24 V0.8 H-0.24 V0.24 H-0.8 V-0.24 H-0.24Z"),
            c => Gleam(c, "M-0.1 -0.6 H0.1 V0.6 H-0.1Z")),
        ("shard", 64, c => Fill(c, "M0 -0.95 L0.35 0.1 L0 0.95 L-0.35 0.1Z"), c => Gleam(c, "M0 -0.8 L0.06 0.1 L0 0.8 L-0.2 0.1Z")),
        ("sword", 256, c => Weapon(c, Sword, SwordHilt), c => Fill(c, "M0 -0.9 L0.03 -0.72 V0.4 H-0.03 V-0.72Z", 220)),
        ("cleaver", 512, c => Weapon(c, Cleaver, CleaverHilt), c => Fill(c, "M-0.2 -0.9 Q-0.24 -0.2 -0.13 0.42 H-0.07 Q-0.15 -0.2 -0.13 -0.8Z", 220)),
        ("rock", 128, Rock, null),
        ("lotus", 256, Lotus, c => Gleam(c, "M0 -0.45 Q0.22 0.1 0 0.55 Q-0.22 0.1 0 -0.45Z")),
        ("vine", 256, Vine, null),
        ("buckler", 256, Buckler, c => Gleam(c, "M-0.42 -0.5 L-0.2 -0.58 L-0.3 0.3 L-0.42 0.1Z")),
        ("frame", 256, Frame, null),
    ];

    /// <summary>
    /// Widths are in canvas units, where 1 is half the texture: 0.05 is 6.4 pixels at a size of
    /// 256. The caller must dispose of the paint.
    /// </summary>
    static SKPaint Pen(float width, byte alpha = 255, float blur = 0) => new()
    {
        IsAntialias = true, Color = SKColors.White.WithAlpha(alpha), Style = SKPaintStyle.Stroke, StrokeWidth = width,
        StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round,
        MaskFilter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null,
    };

    /// <summary>
    /// Sets no style, so the paint fills. The grey lowers the tint and the alpha lowers the light.
    /// </summary>
    static SKPaint Ink(byte grey = 255, byte alpha = 255, float blur = 0) => new()
    {
        IsAntialias = true, Color = new SKColor(grey, grey, grey, alpha),
        MaskFilter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null,
    };

    /// <summary>A brush for lines in which the tint is darker.</summary>
    static SKPaint Groove(float width, byte grey) => new()
    {
        IsAntialias = true, Color = new SKColor(grey, grey, grey), Style = SKPaintStyle.Stroke, StrokeWidth = width,
    };

    /// <summary>
    /// An alpha of 130 gives a heat of 130 / 255, about half, so the tint still shows through.
    /// </summary>
    static void Gleam(SKCanvas canvas, string path) => Fill(canvas, path, 130);

    static void Fill(SKCanvas canvas, string path, byte alpha = 255)
    {
        using var shape = SKPath.ParseSvgPathData(path);
        using var ink = Ink(alpha: alpha);
        canvas.DrawPath(shape, ink);
    }

    static void Lines(SKCanvas canvas, float width, Action<SKCanvas, SKPaint> draw)
    {
        using var pen = Pen(width, 90);
        draw(canvas, pen);
    }

    /// <summary>Lines with light round them.</summary>
    static void Shining(SKCanvas canvas, Action<SKCanvas, SKPaint> draw)
    {
        // The wide blurred pen goes first, so that the sharp line lies on top. The drawing runs
        // twice on one canvas and must leave the transform as it found it.
        using var glow = Pen(0.055f, 170, blur: 0.025f);
        using var line = Pen(0.019f);
        draw(canvas, glow);
        draw(canvas, line);
    }

    /// <summary>
    /// Each copy starts from the caller's transform, because Restore undoes its turn; four copies
    /// stand at 0, 90, 180 and 270 degrees. The callback draws just the copy that points up.
    /// </summary>
    static void Around(SKCanvas canvas, int times, Action<int> draw)
    {
        for (int i = 0; i < times; i++)
        {
            canvas.Save();
            canvas.RotateDegrees(i * 360f / times);
            draw(i);
            canvas.Restore();
        }
    }

    /// <summary>The eight trigrams round two crossed squares.</summary>
    static void Rune(SKCanvas canvas, SKPaint pen)
    {
        foreach (float radius in (float[])[0.95f, 0.88f, 0.6f, 0.24f]) canvas.DrawCircle(0, 0, radius, pen);
        Around(canvas, 8, i =>
        {
            // Counting from 7 down to 0 gives each of the eight patterns of three bits once.
            Trigram(canvas, pen, 7 - i, -0.74f);
            // The end is the start turned by 45 degrees, as 0.6 * 0.707 = 0.424, so the eight
            // lines close into an octagon inside the circle of 0.6.
            canvas.DrawLine(0, -0.6f, 0.424f, -0.424f, pen);
        });
        Around(canvas, 2, i => canvas.DrawRect(SKRect.Create(-0.424f, -0.424f, 0.848f, 0.848f), pen));
        // The right half of an upper circle and the left half of a lower one meet in the middle
        // and form the S curve within the circle of 0.24.
        canvas.DrawArc(new SKRect(-0.12f, -0.24f, 0.12f, 0), -90, 180, false, pen);
        canvas.DrawArc(new SKRect(-0.12f, 0, 0.12f, 0.24f), 90, 180, false, pen);
    }

    static void Trigram(SKCanvas canvas, SKPaint pen, int bits, float y)
    {
        for (int line = 0; line < 3; line++)
        {
            float at = y + (line - 1) * 0.065f;
            // The lowest bit is the outermost line. A set bit draws it whole and a clear one
            // leaves a gap: 6, binary 110, breaks only the outermost.
            if ((bits >> line & 1) != 0) canvas.DrawLine(-0.12f, at, 0.12f, at, pen);
            else
            {
                canvas.DrawLine(-0.12f, at, -0.03f, at, pen);
                canvas.DrawLine(0.03f, at, 0.12f, at, pen);
            }
        }
    }

    /// <summary>A star of six points in a ring of small circles.</summary>
    static void Seal(SKCanvas canvas, SKPaint pen)
    {
        foreach (float radius in (float[])[0.95f, 0.9f, 0.68f, 0.3f]) canvas.DrawCircle(0, 0, radius, pen);
        // The corners lie on the circle of 0.68: 0.68 * 0.866 = 0.589 and 0.68 / 2 = 0.34. The
        // second copy, turned by 180 degrees, completes the six points.
        using var triangle = SKPath.ParseSvgPathData("M0 -0.68 L0.589 0.34 H-0.589Z");
        Around(canvas, 2, _ => canvas.DrawPath(triangle, pen));
        // Moves the small circles between the points of the star, and has to be undone below
        // because Shining draws the seal twice.
        canvas.RotateDegrees(30);
        Around(canvas, 6, _ => canvas.DrawCircle(0, -0.79f, 0.07f, pen));
        Around(canvas, 24, _ => canvas.DrawLine(0, -0.9f, 0, -0.95f, pen));
        canvas.RotateDegrees(-30);
    }

    /// <summary>Four brackets round the feet of the figure that the player has chosen.</summary>
    static void Marker(SKCanvas canvas)
    {
        using var glow = Ink(alpha: 90, blur: 0.05f);
        using var ink = Ink();
        using var ring = Pen(0.05f, 150);
        using var bracket = SKPath.ParseSvgPathData(
            "M-0.32 -0.86 Q0 -1.0 0.32 -0.86 L0.26 -0.72 Q0.1 -0.78 0.07 -0.76 L0 -0.58 L-0.07 -0.76 Q-0.1 -0.78 -0.26 -0.72Z");
        canvas.DrawCircle(0, 0, 0.62f, ring);
        // All four brackets get their glow before any gets its ink, so no glow falls on a finished
        // bracket.
        foreach (var paint in (SKPaint[])[glow, ink]) Around(canvas, 4, _ => canvas.DrawPath(bracket, paint));
    }

    static void Target(SKCanvas canvas, SKPaint pen)
    {
        canvas.DrawCircle(0, 0, 0.55f, pen);
        using var point = SKPath.ParseSvgPathData("M-0.14 -0.9 H0.14 L0 -0.62Z");
        Around(canvas, 4, _ => canvas.DrawPath(point, pen));
        // Each arc runs from -70 to -20 degrees, which leaves gaps of 40 degrees centred on the
        // four pointers.
        Around(canvas, 4, _ => canvas.DrawArc(new SKRect(-0.78f, -0.78f, 0.78f, 0.78f), -70, 50, false, pen));
    }

    /// <summary>
    /// The circle is made of two half arcs, since an SVG arc that ends where it starts draws
    /// nothing. Warning disposes of the path.
    /// </summary>
    static void WarningCircle(SKCanvas canvas) => Warning(canvas, SKPath.ParseSvgPathData(
        "M-0.95 0 A0.95 0.95 0 0 1 0.95 0 A0.95 0.95 0 0 1 -0.95 0Z"), 0.95f);

    /// <summary>The warning before an attack on a quarter of a circle, which opens upwards from the attacker in the middle.</summary>
    static void WarningSector(SKCanvas canvas) =>
        Warning(canvas, SKPath.ParseSvgPathData("M0 0 L-0.672 -0.672 A0.95 0.95 0 0 1 0.672 -0.672Z"), 0.95f);

    static void WarningLine(SKCanvas canvas)
    {
        using var edge = SKPath.ParseSvgPathData("M-0.95 -0.97 H0.95 V0.97 H-0.95Z");
        using var body = Ink(alpha: 110);
        using var pen = Pen(0.05f);
        using var chevron = Pen(0.09f, 170);
        canvas.DrawPath(edge, body);
        canvas.DrawPath(edge, pen);
        // Places four chevrons, at -0.55, -0.05, 0.45 and 0.95, which point the way of the attack.
        for (float y = -0.55f; y < 1; y += 0.5f)
        {
            using var mark = SKPath.ParseSvgPathData("M-0.5 0.15 L0 -0.15 L0.5 0.15");
            canvas.Save();
            canvas.Translate(0, y);
            canvas.DrawPath(mark, chevron);
            canvas.Restore();
        }
    }

    /// <summary>Paints a warned area, stronger towards its edge, so that the figures inside stay visible.</summary>
    static void Warning(SKCanvas canvas, SKPath area, float radius)
    {
        using var body = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateRadialGradient(SKPoint.Empty, radius,
                [new(255, 255, 255, 40), new(255, 255, 255, 80), new(255, 255, 255, 190)], [0, 0.6f, 1], SKShaderTileMode.Clamp),
        };
        using var pen = Pen(0.035f);
        using var inner = Pen(0.012f, 150);
        canvas.DrawPath(area, body);
        canvas.DrawPath(area, pen);
        canvas.Save();
        // The clip cuts the inner circles to the area, so a sector shows only their arcs. Restore
        // lifts it again.
        canvas.ClipPath(area, antialias: true);
        // Runs for 0.33 and 0.66 and stops at 0.99, so a radius of 0.95 gets circles at about 0.31
        // and 0.63.
        for (float r = 0.33f; r < 0.9f; r += 0.33f) canvas.DrawCircle(0, 0, r * radius, inner);
        canvas.Restore();
        // This method owns the path it is given, so a caller must not use it afterwards.
        area.Dispose();
    }

    static void Petal(SKCanvas canvas)
    {
        Fill(canvas, "M0 -0.9 Q1 -0.3 0.15 0.9 L0 0.7 L-0.15 0.9 Q-1 -0.3 0 -0.9Z");
        using var fold = Ink(grey: 205, blur: 0.05f);
        using var shade = SKPath.ParseSvgPathData("M0 0.75 Q-0.08 0 0 -0.5 Q0.25 0 0 0.75Z");
        canvas.DrawPath(shade, fold);
    }

    static void Leaf(SKCanvas canvas)
    {
        Fill(canvas, "M0 -0.95 Q0.85 0 0 0.8 Q-0.85 0 0 -0.95Z");
        using var vein = Groove(0.06f, 170);
        // The vein runs on to 0.95, past the leaf's end at 0.8, and so forms the stalk.
        canvas.DrawLine(0, -0.8f, 0, 0.95f, vein);
    }

    static void Rose(SKCanvas canvas)
    {
        for (int ring = 0; ring < 4; ring++)
        {
            // Rings go from the outside in, each covering the last: 6, 5, 4 and 3 petals at
            // distances 0.55, 0.39, 0.23 and 0.07, in ever darker grey.
            float far = 0.55f - ring * 0.16f, size = 0.42f - ring * 0.07f;
            using var ink = Ink(grey: (byte)(255 - ring * 14));
            using var edge = Groove(0.035f, 150);
            // These turns add up, since nothing restores them, and stagger the rings. The canvas
            // ends turned by 104 degrees, so anything upright has to be drawn before.
            canvas.RotateDegrees(26);
            Around(canvas, 6 - ring, _ =>
            {
                canvas.DrawCircle(0, -far, size, ink);
                canvas.DrawCircle(0, -far, size, edge);
            });
        }
    }

    static void Coin(SKCanvas canvas)
    {
        using var ink = Ink();
        using var edge = Groove(0.12f, 165);
        canvas.DrawCircle(0, 0, 0.9f, ink);
        canvas.DrawCircle(0, 0, 0.72f, edge);
        // The square is only a darker groove; the middle of the coin stays filled.
        canvas.DrawRect(SKRect.Create(-0.22f, -0.22f, 0.44f, 0.44f), edge);
    }

    /// <summary>Light round a square slot of a window.</summary>
    static void Frame(SKCanvas canvas)
    {
        var edge = new SKRoundRect(new SKRect(-0.78f, -0.78f, 0.78f, 0.78f), 0.12f);
        using var glow = Pen(0.14f, 170, blur: 0.07f);
        using var line = Pen(0.035f);
        canvas.DrawRoundRect(edge, glow);
        canvas.DrawRoundRect(edge, line);
    }
}
