/*
 * Paints a landscape in code and returns it as the bytes of a JPEG. Paint is the way in: it
 * creates the object, calls the layers from back to front, encodes the picture and disposes of
 * everything. The layers share one canvas, one paint and one random generator. A step that sets a
 * shader, a blur or the stroke style must therefore undo it, while each layer sets its own colour.
 */
using SkiaSharp;

namespace Pack;

/// <summary>A painted valley that stands in for the world behind sample windows.</summary>
sealed class Backdrop : IDisposable
{
    const int Width = 1920, Height = 1080;
    const float Horizon = Height * 0.5f;

    /// <summary>
    /// The fixed seed repeats the same sequence in each run. Meadow, Trees and Petals take from it
    /// in turn, so one more call in Meadow also moves the trees and petals.
    /// </summary>
    readonly Random random = new(7);
    readonly SKBitmap picture = new(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
    readonly SKCanvas canvas;
    readonly SKPaint paint = new() { IsAntialias = true };

    Backdrop() => canvas = new(picture);

    public static byte[] Paint()
    {
        using var backdrop = new Backdrop();
        backdrop.Sky();
        backdrop.Mountains();
        backdrop.Meadow();
        backdrop.Road();
        backdrop.Haze();
        backdrop.Trees();
        backdrop.Gate();
        backdrop.Petals();
        backdrop.Vignette();
        return backdrop.picture.Encode(SKEncodedImageFormat.Jpeg, 90).ToArray();
    }

    public void Dispose()
    {
        paint.Dispose();
        canvas.Dispose();
        picture.Dispose();
    }

    void Sky()
    {
        Fade(0, Horizon, "6fa6be", "b4d2cc", "f3e6c4");
        // Only the alpha differs between the two colours, so the glow fades out without a rim, and
        // beyond 380 pixels the sky stays as it was.
        using var sun = SKShader.CreateRadialGradient(new(Width * 0.62f, Height * 0.3f), 380, [Hex("fff3cfc0"), Hex("fff3cf00")], SKShaderTileMode.Clamp);
        Fill(sun, new(0, 0, Width, Height));
        paint.Color = Hex("ffffff28");
        paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 13);
        // Each four ovals form one cloud, 46 in all. For i = 5 the cloud is 1 and the oval in it
        // 1: x is 477 + 50 = 527, y about 158 + 9 = 167.
        for (int i = 0; i < 184; i++)
            canvas.DrawOval(i / 4 * 477 % Width + i % 4 * 50, Height * (0.05f + i / 4 * 37 % 100 * 0.0026f) + i % 2 * 9, 66, 13, paint);
        paint.MaskFilter = null;
    }

    /// <summary>Five chains, the nearer the darker; mist lies in the valleys between them.</summary>
    void Mountains()
    {
        string[] colors = ["a9c7c4", "8db2ae", "6f9a94", "527f76", "3e6a5c"];
        for (int chain = 0; chain < colors.Length; chain++)
        {
            // Chains run from far to near: the foot sinks from 324 to 518 while the peak shrinks
            // from 215 to 91, so the farther chains stay visible above.
            float foot = Height * (0.3f + chain * 0.045f), phase = chain * 1.7f, peak = 215 - chain * 31;
            using var outline = new SKPathBuilder();
            outline.MoveTo(0, Height);
            // The width is a multiple of 4, so the last point lies exactly on the right edge.
            for (int x = 0; x <= Width; x += 4)
            {
                float t = x / (float)Width;
                float ridge = MathF.Pow(MathF.Abs(MathF.Sin(t * (5.3f + chain) + phase)), 2.2f) * peak;
                float rocks = MathF.Abs(MathF.Sin(t * (23 + chain * 5) + phase * 3)) * 23 + MathF.Sin(t * 91 + phase) * 4;
                outline.LineTo(x, foot - ridge - rocks);
            }
            outline.LineTo(Width, Height);
            using var path = outline.Detach();
            using var shade = SKShader.CreateLinearGradient(new(0, foot - 190), new(0, foot + 130), [Hex(colors[chain]), Hex("e4e6d4")],
                SKShaderTileMode.Clamp);
            (paint.Color, paint.Shader) = (SKColors.Black, shade);
            canvas.DrawPath(path, paint);
            paint.Shader = null;
        }
    }

    void Meadow()
    {
        Fade(Horizon, Height, "9db98a", "6f9a5c", "568350", "3f6a3c");
        for (int i = 0; i < 900; i++)
        {
            // The power draws the ovals towards the horizon, where they are small: 0.5 becomes
            // 0.33, which gives y 718 and a radius of about 31 by 6.
            float near = MathF.Pow(random.NextSingle(), 1.6f);
            paint.Color = new((byte)random.Next(70, 130), (byte)random.Next(120, 170), (byte)random.Next(60, 100), 60);
            canvas.DrawOval(random.NextSingle() * Width, Horizon + near * (Height - Horizon), 9 + near * 66, 2 + near * 13, paint);
        }
    }

    void Road()
    {
        using var outline = new SKPathBuilder();
        outline.MoveTo(Width * 0.43f, Horizon + 9);
        outline.LineTo(Width * 0.57f, Horizon + 9);
        outline.LineTo(Width * 0.86f, Height);
        outline.LineTo(Width * 0.14f, Height);
        using var road = outline.Detach();
        canvas.Save();
        // The lines below run past the road, and the clip cuts them off. Without Restore it would
        // also cut all later layers.
        canvas.ClipPath(road, antialias: true);
        Fade(Horizon, Height, "d8d2bc", "a9a38e");
        paint.Color = Hex("504a3850");
        paint.StrokeWidth = 3;
        float step = 14;
        // The step grows before it is added, so rows widen towards the viewer: 563, 581, 604.
        for (float y = Horizon + 9 + step; y < Height; y += step *= 1.28f) canvas.DrawLine(0, y, Width, y, paint);
        for (int i = -9; i <= 9; i++) canvas.DrawLine(Width * (0.5f + i * 0.0155f), Horizon + 9, Width * (0.5f + i * 0.08f), Height, paint);
        canvas.Restore();
    }

    void Haze() => Fade(Horizon - 130, Horizon + 66, "f4eed800", "f4eed890", "f4eed800");

    void Trees()
    {
        for (int i = 0; i < 26; i++)
        {
            // Size and y grow with i, so nearer trees cover farther ones: y runs from 557 to about
            // 862.
            float near = i / 26f, size = 0.5f + near * 2.4f, y = Horizon + 17 + near * near * 330;
            float x = i % 2 == 0 ? Width * (0.4f - near * 0.42f) - random.Next(86) : Width * (0.6f + near * 0.42f) + random.Next(86);
            Tree(x, y, size, blossoms: i % 3 == 0);
        }
    }

    void Tree(float x, float y, float size, bool blossoms)
    {
        paint.Color = Hex("18281840");
        canvas.DrawOval(x, y + 2 * size, 34 * size, 8 * size, paint);
        paint.Color = Hex("5a4634");
        canvas.DrawRect(x - 3 * size, y - 36 * size, 6 * size, 38 * size, paint);
        // Leaves become lighter towards the top of the pile.
        for (int leaf = 0; leaf < 26; leaf++)
        {
            // The square root spreads the leaves evenly over the disc; without it they would crowd
            // in the middle.
            float angle = random.NextSingle() * MathF.Tau, reach = MathF.Sqrt(random.NextSingle()) * 26 * size, dark = 1 - leaf / 40f;
            paint.Color = blossoms
                ? new((byte)(226 - 40 * dark), (byte)(160 - 60 * dark), (byte)(168 - 40 * dark))
                : new((byte)(96 - 46 * dark), (byte)(146 - 52 * dark), (byte)(84 - 34 * dark));
            canvas.DrawOval(x + MathF.Cos(angle) * reach * 1.15f, y - 52 * size + MathF.Sin(angle) * reach * 0.8f, 11 * size, 9 * size, paint);
        }
    }

    void Gate()
    {
        paint.Color = Hex("8e3328");
        foreach (float x in (ReadOnlySpan<float>)[0.445f, 0.48f, 0.52f, 0.555f]) canvas.DrawRect(Width * x - 7, Horizon - 72, 14, 95, paint);
        canvas.DrawRect(Width * 0.435f, Horizon - 84, Width * 0.13f, 17, paint);
        // The lower roof's top is at 419, just where the ends of the upper roof come down.
        Roof(Horizon - 84, 274, 37);
        Roof(Horizon - 127, 158, 32);
    }

    /// <summary>
    /// The width is only a measure: the eaves span 1.24 of it and the top 0.56, so 274 gives 340
    /// and 153 pixels.
    /// </summary>
    void Roof(float y, float width, float height)
    {
        const float x = Width / 2f;
        using var outline = new SKPathBuilder();
        outline.MoveTo(x - width * 0.62f, y + height * 0.2f);
        outline.QuadTo(x - width * 0.35f, y, x - width * 0.28f, y - height);
        outline.LineTo(x + width * 0.28f, y - height);
        outline.QuadTo(x + width * 0.35f, y, x + width * 0.62f, y + height * 0.2f);
        outline.QuadTo(x, y + height * 0.02f, x - width * 0.62f, y + height * 0.2f);
        using var roof = outline.Detach();
        paint.Color = Hex("2f4f4c");
        canvas.DrawPath(roof, paint);
        (paint.Color, paint.Style, paint.StrokeWidth) = (Hex("c9a050"), SKPaintStyle.Stroke, 2);
        canvas.DrawPath(roof, paint);
        // Otherwise the next roof and the petals would be drawn as mere outlines.
        paint.Style = SKPaintStyle.Fill;
    }

    void Petals()
    {
        paint.Color = Hex("f2b4c0d0");
        for (int i = 0; i < 110; i++)
        {
            float y = Height * (0.2f + random.NextSingle() * 0.8f), size = 2 + y / Height * 4;
            // Save and Restore keep the shift and turn of one petal from adding to the next.
            canvas.Save();
            canvas.Translate(random.NextSingle() * Width, y);
            canvas.RotateDegrees(random.Next(360));
            canvas.DrawOval(0, 0, size, size * 0.55f, paint);
            canvas.Restore();
        }
    }

    void Vignette()
    {
        // Clear up to 0.55 of the radius, about 697 pixels, then darker. It comes last to shade
        // all layers.
        using var shade = SKShader.CreateRadialGradient(new(Width / 2f, Height * 0.45f), Width * 0.66f,
            [SKColors.Transparent, SKColors.Transparent, Hex("10181470")], [0, 0.55f, 1], SKShaderTileMode.Clamp);
        Fill(shade, new(0, 0, Width, Height));
    }

    /// <summary>From top to bottom through evenly spaced colours.</summary>
    void Fade(float top, float bottom, params string[] colors)
    {
        using var shade = SKShader.CreateLinearGradient(new(0, top), new(0, bottom), [.. colors.Select(Hex)], SKShaderTileMode.Clamp);
        Fill(shade, new(0, top, Width, bottom));
    }

    void Fill(SKShader shader, SKRect area)
    {
        // The paint's alpha also scales a shader, so a translucent colour left by an earlier step
        // would thin this fill.
        paint.Color = SKColors.Black;
        paint.Shader = shader;
        canvas.DrawRect(area, paint);
        paint.Shader = null;
    }

    /// <summary>rrggbb or rrggbbaa.</summary>
    static SKColor Hex(string text)
    {
        uint bits = Convert.ToUInt32(text.Length == 6 ? text + "ff" : text, 16);
        // SKColor wants the alpha first: fff3cfc0 becomes c0fff3cf.
        return new(bits >> 8 | bits << 24);
    }
}
