/*
 * Paints three layers straight onto the bitmap it is given: light first, then petals over it, then
 * the darkening over both. The layers share one paint, so each must put back the shader, mask
 * filter or blend mode it sets, or the next layer would inherit it. The colour is not put back;
 * Fill sets its own.
 */
using SkiaSharp;

namespace Pack.Pictures;

/// <summary>What lies between the viewer and the scene: sunlight from the upper left, drifting petals, dark corners.</summary>
static class Air
{
    public static void Lay(SKBitmap picture)
    {
        using var canvas = new SKCanvas(picture);
        using var paint = new SKPaint { IsAntialias = true };
        var (width, height) = (picture.Width, picture.Height);
        Sun(canvas, paint, width, height);
        Petals(canvas, paint, width, height);
        Shade(canvas, paint, width, height);
    }

    static void Sun(SKCanvas canvas, SKPaint paint, float width, float height)
    {
        // Screen can only lighten what lies below, so the glow and the rays never dull the
        // picture.
        paint.BlendMode = SKBlendMode.Screen;
        using (var glow = SKShader.CreateRadialGradient(new(width * 0.1f, -height * 0.1f), width * 0.75f,
                   [new(255, 226, 160, 120), new(255, 214, 150, 40), new(255, 214, 150, 0)], [0, 0.45f, 1], SKShaderTileMode.Clamp))
            Fill(canvas, paint, glow, width, height);
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 22);
        paint.MaskFilter = soft;
        // Five slanting rays, each wider at the bottom than at the top. In a picture of 1920 by
        // 1080 the first has its left edge at 38 above the picture and at 632 at the bottom. They
        // start at -60 to keep the blurred upper end out of sight.
        for (int i = 0; i < 5; i++)
        {
            float from = width * (0.02f + i * 0.085f), spread = 26 + i % 3 * 20;
            using var outline = new SKPathBuilder();
            outline.MoveTo(from, -60);
            outline.LineTo(from + spread, -60);
            outline.LineTo(from + spread * 3 + height * 0.62f, height);
            outline.LineTo(from + height * 0.55f, height);
            using var ray = outline.Detach();
            // The light is gone at 85 percent of the height, so the lower end of a ray shows no
            // edge.
            using var fade = SKShader.CreateLinearGradient(new(0, 0), new(0, height * 0.85f),
                [new(255, 240, 200, 44), new(255, 240, 200, 0)], SKShaderTileMode.Clamp);
            paint.Shader = fade;
            canvas.DrawPath(ray, paint);
        }
        (paint.Shader, paint.MaskFilter, paint.BlendMode) = (null, null, SKBlendMode.SrcOver);
    }

    /// <summary>Drifting petals. The nearer a petal is, the larger and the less sharp it is drawn.</summary>
    static void Petals(SKCanvas canvas, SKPaint paint, float width, float height)
    {
        // The fixed seed gives the same petals on every run. One more or one fewer draw from it in
        // the loop would change the petals that follow.
        var random = new Random(11);
        for (int i = 0; i < 90; i++)
        {
            // The fifth power makes near petals rare: a draw of 0.5 gives size 4.8 and no blur,
            // 0.9 gives about 19.4 and a blur of about 4.1.
            float near = MathF.Pow(random.NextSingle(), 5), size = 4 + near * 26;
            using var blur = near > 0.1f ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, near * 7) : null;
            (paint.MaskFilter, paint.Color) = (blur, new(255, (byte)random.Next(178, 222), (byte)random.Next(196, 226), 225));
            canvas.Save();
            canvas.Translate(random.NextSingle() * width, random.NextSingle() * height);
            canvas.RotateDegrees(random.Next(360));
            canvas.DrawOval(0, 0, size, size * 0.52f, paint);
            canvas.Restore();
        }
        paint.MaskFilter = null;
    }

    static void Shade(SKCanvas canvas, SKPaint paint, float width, float height)
    {
        using var corners = SKShader.CreateRadialGradient(new(width * 0.5f, height * 0.45f), width * 0.66f,
            [SKColors.Transparent, SKColors.Transparent, new(20, 14, 34, 130)], [0, 0.55f, 1], SKShaderTileMode.Clamp);
        Fill(canvas, paint, corners, width, height);
    }

    /// <summary>
    /// The alpha of the paint's colour also scales a shader. Opaque black keeps the shader at full
    /// strength, even after petals with alpha 225.
    /// </summary>
    static void Fill(SKCanvas canvas, SKPaint paint, SKShader shader, float width, float height)
    {
        (paint.Shader, paint.Color) = (shader, SKColors.Black);
        canvas.DrawRect(0, 0, width, height, paint);
        paint.Shader = null;
    }
}
