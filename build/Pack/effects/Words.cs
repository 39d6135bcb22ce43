/*
 * Turns a word or phrase into a bitmap cut to its measured width and returns what Glow.Png makes
 * of it. Paint draws the same text four times at one place, each pass narrower than the last, so
 * that the outlines nest around the filled letters; Edge supplies the three stroked passes, and
 * bright picks the colours of all but the shade.
 */
using Engine;
using SkiaSharp;

namespace Pack.Effects;

/// <summary>Paints the large words that tell of a success or a failure, written with a brush.</summary>
static class Words
{
    const float Height = 96, Margin = 22;

    static readonly SKColor[] gold = [new(255, 251, 224), new(255, 236, 150), new(240, 164, 52)];
    static readonly SKColor[] silver = [new(250, 252, 255), new(198, 208, 224), new(120, 134, 160)];

    public static byte[] Paint(string text, bool bright)
    {
        using var font = new SKFont(Fonts.Typeface(Face.Brush), Height) { Edging = SKFontEdging.Antialias, Subpixel = true };
        float width = font.MeasureText(text);
        using var points = new SKBitmap((int)(width + 2 * Margin), (int)(Height + 2 * Margin),
            SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(points);
        canvas.Clear(SKColors.Transparent);
        // The baseline, not the top: 22 + 96 * 0.86 = 104.56 in a bitmap 140 high.
        float foot = Margin + Height * 0.86f;
        using var shade = Edge(new SKColor(40, 14, 6, 150), 16, blur: 6);
        using var dark = Edge(bright ? new SKColor(122, 38, 12) : new SKColor(34, 40, 62), 11);
        using var light = Edge(bright ? new SKColor(255, 214, 120) : new SKColor(150, 164, 190), 4);
        using var ink = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateLinearGradient(new(0, Margin), new(0, foot + 8), bright ? gold : silver, [0, 0.45f, 1],
                SKShaderTileMode.Clamp),
        };
        // The order matters, as later passes cover earlier ones. A stroke is centred on the
        // outline, so widths of 16, 11 and 4 reach 8, 5.5 and 2 beyond the letter.
        foreach (var paint in (SKPaint[])[shade, dark, light, ink])
            canvas.DrawText(text, Margin, foot, SKTextAlign.Left, font, paint);
        return Glow.Png(points);
    }

    static SKPaint Edge(SKColor colour, float width, float blur = 0) => new()
    {
        IsAntialias = true, Color = colour, Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeJoin = SKStrokeJoin.Round,
        MaskFilter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null,
    };
}
