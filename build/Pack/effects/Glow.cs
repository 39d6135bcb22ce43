using SkiaSharp;

namespace Pack.Effects;

/// <summary>One point of light: how much there is, and which share of it is white-hot.</summary>
readonly record struct Glow(float Shape, float Heat = 0)
{
    /// <summary>The light of both points together.</summary>
    public static Glow operator +(Glow a, Glow b) =>
        new(1 - (1 - Clip(a.Shape)) * (1 - Clip(b.Shape)), MathF.Max(a.Heat, b.Heat));
    public static Glow operator *(Glow a, float b) => a with { Shape = a.Shape * b };

    /// <summary>Paints a texture of light. A function gives the light at each point, whose coordinates run from -1 to 1 with y up.</summary>
    public static byte[] Picture(int width, int height, Func<float, float, Glow> light)
    {
        using var points = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        for (int row = 0; row < height; row++)
            for (int column = 0; column < width; column++)
            {
                var glow = light((column + 0.5f) / width * 2 - 1, 1 - (row + 0.5f) / height * 2);
                points.SetPixel(column, row, Point(glow.Shape, glow.Heat, 1));
            }
        return Png(points);
    }

    /// <summary>Paints a texture of light with brushes, in coordinates from -1 to 1 with y down: first the whole shape, then those parts of the shape
    /// that glow white. Grey brushes make the tint darker.</summary>
    public static byte[] Drawing(int size, Action<SKCanvas> shape, Action<SKCanvas>? heat = null)
    {
        using SKBitmap form = Draw(size, shape), core = Draw(size, heat ?? (_ => { }));
        using var points = new SKBitmap(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        for (int y = 0; y < size; y++)
            for (int x = 0; x < size; x++)
            {
                var here = form.GetPixel(x, y);
                points.SetPixel(x, y, Point(here.Alpha / 255f, core.GetPixel(x, y).Alpha / 255f, here.Red / 255f));
            }
        return Png(points);
    }

    public static byte[] Png(SKBitmap points)
    {
        using var data = points.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    static SKBitmap Draw(int size, Action<SKCanvas> draw)
    {
        var points = new SKBitmap(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(points);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale(size / 2f);
        canvas.Translate(1, 1);
        draw(canvas);
        return points;
    }

    /// <summary>The colour of a pixel, as the engine's Texture.Light expects it: red holds the heat, green the tint.</summary>
    static SKColor Point(float shape, float heat, float tint) =>
        new((byte)(Clip(heat) * 255), (byte)(Clip(tint) * 255), 0, (byte)MathF.Round(Clip(shape) * 255));

    static float Clip(float value) => Math.Clamp(value, 0, 1);
}
