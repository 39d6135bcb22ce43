/*
 * Composes portraits by painting a background into a new bitmap of the figure's size and drawing
 * the figure over it. Square, Round and Card hand Paint a background callback, which it runs
 * before the figure is drawn; Encode then turns the result into bytes. Apart from the moon and its
 * halo, background colours come from Tone, which varies the lightness around one hue read at
 * construction.
 */
using Pack.Figures;
using SkiaSharp;

namespace Pack.Portraits;

/// <summary>Paints what lies behind a figure, in a muted tone of the figure's main colour.</summary>
sealed class Ground(Source figure)
{
    const int JpegQuality = 90;
    /// <summary>White and grey figures stand before the hue of the interface's jade.</summary>
    const float JadeHue = 168, LeastSaturation = 14;

    /// <summary>
    /// In degrees. Hills also uses it as a phase for its waves, so figures of another hue get other
    /// ridges.
    /// </summary>
    readonly float hue = HueOf(new Figures.Palette(figure)[Swatch.Main]);

    public byte[] Square(SKBitmap head) => Paint(head, SKEncodedImageFormat.Png, Glow);

    public byte[] Round(SKBitmap head) => Paint(head, SKEncodedImageFormat.Png, (canvas, size) =>
    {
        // The clip is still set when Paint draws the figure, so the figure is cut to the circle
        // too. The corners stay transparent, which needs a format with alpha.
        canvas.ClipRoundRect(new SKRoundRect(SKRect.Create(size), size.Width / 2), antialias: true);
        Glow(canvas, size);
    });

    /// <summary>Paints a whole figure before a moon and three ranges of hills.</summary>
    public byte[] Card(SKBitmap whole) => Paint(whole, SKEncodedImageFormat.Jpeg, (canvas, size) =>
    {
        // Tone asks for 0.575 of indigo at lightness 22 but only 0.075 at 62, so the sky is bluish
        // at the top and nears the figure's own hue below.
        Fill(canvas, SKShader.CreateLinearGradient(default, new(0, size.Height * 0.7f), [Tone(22), Tone(62)], SKShaderTileMode.Clamp));
        using var halo = Brush.Fill(new(255, 244, 210, 110), blur: 22);
        using var moon = Brush.Fill(new(255, 246, 220, 150));
        canvas.DrawCircle(size.Width / 2, size.Height * 0.36f, size.Width * 0.38f, halo);
        canvas.DrawCircle(size.Width / 2, size.Height * 0.36f, size.Width * 0.34f, moon);
        for (int range = 0; range < 3; range++) Hills(canvas, size, range);
        using var shadow = Brush.Fill(Tone(8).WithAlpha(150), blur: 7);
        canvas.DrawOval(size.Width / 2, size.Height * (Camera.Floor - 0.015f), size.Width * 0.3f, size.Height * 0.035f, shadow);
    });

    public static byte[] Encode(SKBitmap picture, SKEncodedImageFormat format)
    {
        using var data = picture.Encode(format, JpegQuality);
        return data.ToArray();
    }

    static byte[] Paint(SKBitmap figure, SKEncodedImageFormat format, Action<SKCanvas, SKSize> behind)
    {
        using var picture = new SKBitmap(figure.Info);
        using var canvas = new SKCanvas(picture);
        using var image = SKImage.FromBitmap(figure);
        canvas.Clear();
        behind(canvas, figure.Info.Size);
        canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default);
        return Encode(picture, format);
    }

    void Glow(SKCanvas canvas, SKSize size) => Fill(canvas, SKShader.CreateRadialGradient(
        new(size.Width / 2, size.Height * 0.4f), size.Width * 0.75f, [Tone(74), Tone(48), Tone(18)], SKShaderTileMode.Clamp));

    /// <summary>Paints a range of hills. Nearer ranges are lower and darker, and each fades into mist at its foot.</summary>
    void Hills(SKCanvas canvas, SKSize size, int range)
    {
        float top = size.Height * (0.56f + 0.12f * range), peaks = size.Height * (0.13f - 0.05f * range);
        // One point per pixel column. The absolute sine is subtracted, so the ridge has a sharp
        // crest wherever that sine crosses zero; the faster sine adds small bumps.
        var ridge = Enumerable.Range(0, (int)size.Width + 1).Select(x => new SKPoint(x,
            top - peaks * (MathF.Abs(MathF.Sin(x * 0.017f + hue + 2 * range)) * -0.8f + 0.25f * MathF.Sin(x * 0.06f + hue * range) + 0.5f)));
        // Runs from the lower left corner along the ridge and closes at the bottom. A decimal
        // comma would separate numbers in path data, hence the invariant format.
        using var outline = SKPath.ParseSvgPathData(
            FormattableString.Invariant($"M0 {size.Height}{string.Concat(ridge.Select(Line))}V{size.Height}Z"));
        using var shader = SKShader.CreateLinearGradient(new(0, top - peaks), new(0, top + size.Height * 0.2f),
            [Tone(38 - 6 * range), Tone(58 - 20 * range)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawPath(outline, paint);

        static string Line(SKPoint to) => FormattableString.Invariant($"L{to.X} {to.Y:0.0}");
    }

    /// <summary>
    /// Disposes the shader after painting, so callers must hand over one they no longer need.
    /// </summary>
    static void Fill(SKCanvas canvas, SKShader shader)
    {
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawPaint(paint);
        shader.Dispose();
    }

    /// <summary>A tone of the figure's main colour. Dark tones lean to indigo, as dark warm colours would look muddy.</summary>
    SKColor Tone(float lightness) => SKColor.FromHsl(hue, 52, lightness).Towards(new(22, 34, 70), Math.Max(0.85f - lightness / 80, 0));

    /// <summary>
    /// Saturation runs from 0 to 100. Pure grey has no hue of its own and would come out as 0,
    /// which is red.
    /// </summary>
    static float HueOf(SKColor colour)
    {
        colour.ToHsv(out float hue, out float saturation, out _);
        return saturation < LeastSaturation ? JadeHue : hue;
    }
}
