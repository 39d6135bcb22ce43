using SkiaSharp;

namespace Pack.Pictures;

/// <summary>What the game shows in place of missing models and pieces of ground: a talisman that asks, and paving without
/// a pattern.</summary>
static class Gaps
{
    static readonly SKColor paper = new(0xF2, 0xD9, 0x8C), ink = new(0xB5, 0x3A, 0x2B), stone = new(0x8A, 0x86, 0x92), joint = new(0x74, 0x70, 0x7E);

    public static void Add(Output output)
    {
        // The quad has the proportions of the picture, 0.42 to 0.63 as 128 to 192; change both
        // together or the sign is stretched.
        output.Add("Models/missing", "missing.layout", "missing node\n  sign quad 0.42x0.63 0,0.36,0 face=Camera pic=Models/missing\n"u8.ToArray());
        output.Add("Models/missing", "missing.png", Draw(128, 192, Talisman));
        output.Add("Maps/missing.png", Draw(256, 256, Ground));
    }

    static byte[] Draw(int width, int height, Action<SKCanvas, SKPaint> draw)
    {
        using var picture = new SKBitmap(width, height);
        using var canvas = new SKCanvas(picture);
        using var paint = new SKPaint { IsAntialias = true };
        draw(canvas, paint);
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    static void Talisman(SKCanvas canvas, SKPaint paint)
    {
        paint.Color = paper;
        canvas.DrawRoundRect(4, 4, 120, 184, 6, 6, paint);
        (paint.Color, paint.Style, paint.StrokeWidth) = (ink, SKPaintStyle.Stroke, 5);
        canvas.DrawRoundRect(12, 12, 104, 168, 4, 4, paint);
        Ask(canvas, paint, 64, 88, 1.5f);
    }

    static void Ground(SKCanvas canvas, SKPaint paint)
    {
        canvas.Clear(stone);
        (paint.Color, paint.Style, paint.StrokeWidth) = (joint, SKPaintStyle.Stroke, 4);
        // Half of the stroke falls outside the picture, which leaves 2 pixels at each edge. Two
        // pieces side by side make a joint of 4.
        canvas.DrawRect(0, 0, 256, 256, paint);
        Ask(canvas, paint, 128, 120, 1.8f);
    }

    static void Ask(SKCanvas canvas, SKPaint paint, float x, float y, float size)
    {
        (paint.StrokeWidth, paint.StrokeCap) = (9 * size, SKStrokeCap.Round);
        using var outline = new SKPathBuilder();
        // The arc starts at the left and sweeps 230 degrees over the top to the lower right, where
        // the curve to the stem takes over.
        outline.AddArc(SKRect.Create(x - 17 * size, y - 34 * size, 34 * size, 34 * size), 180, 230);
        outline.QuadTo(x, y + 2 * size, x, y + 14 * size);
        using var path = outline.Detach();
        canvas.DrawPath(path, paint);
        // With a round cap, a point is drawn as a dot as wide as the stroke.
        canvas.DrawPoint(x, y + 32 * size, paint);
    }
}
