using SkiaSharp;

namespace Pack.Figures;

/// <summary>The light behind a swung weapon: bright at its head and its outer edge, fading out behind.</summary>
static class Streak
{
    const int Long = 128, Wide = 32;

    public static byte[] ToPng(SKColor colour)
    {
        using var bitmap = new SKBitmap(Long, Wide, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        for (int x = 0; x < Long; x++)
            for (int y = 0; y < Wide; y++)
            {
                float fresh = 1 - x / (Long - 1f), edge = 1 - y / (Wide - 1f);
                float strong = fresh * fresh * Curve.Step(0, 0.75f, edge) * Curve.Step(1, 0.9f, edge);
                bitmap.SetPixel(x, y, colour.Towards(SKColors.White, fresh * edge * edge).WithAlpha((byte)(255 * strong)));
            }
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }
}
