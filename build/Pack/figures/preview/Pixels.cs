using SkiaSharp;

namespace Pack.Figures;

/// <summary>A copy of a picture that is quick to read.</summary>
sealed class Pixels(SKBitmap picture)
{
    readonly SKColor[] colours = picture.Pixels;
    readonly int width = picture.Width, height = picture.Height;

    /// <summary>The colour at a place: red, green and blue from 0 to 1. The coordinates run from 0 to 1, too.</summary>
    public Vector3 At(Vector2 uv)
    {
        var c = colours[Math.Clamp((int)(uv.Y * height), 0, height - 1) * width + Math.Clamp((int)(uv.X * width), 0, width - 1)];
        return new Vector3(c.Red, c.Green, c.Blue) / 255;
    }
}
