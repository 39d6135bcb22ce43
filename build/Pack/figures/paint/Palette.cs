using SkiaSharp;

namespace Pack.Figures;

/// <summary>The cells of a figure's texture. The shader lets hair, metal, trim and gems shine by their cell: keep the order.</summary>
enum Swatch
{
    Skin, Hair, Main, Second, Trim, Inner, Boot, Sash, Metal, Gem, Wood, Beard, White, Dark, MainDark, Eye, Scalp, Face,
}

/// <summary>Paints a figure's texture: 8 x 4 cells of colour (light above, dark below), whose last row is an embroidered
/// band, and under them the face. Another texture on the same mesh is another dye.</summary>
sealed class Palette(Source source)
{
    public const int Width = 256, Height = 384, Cell = 32, FaceTop = 128;

    static readonly SKColor warmLight = new(255, 244, 225), violet = new(62, 40, 92), blush = new(226, 130, 120);

    readonly SKColor[] colours = [.. Enum.GetValues<Swatch>().Select(s => Colour(source, s))];

    public SKColor this[Swatch swatch] => colours[(int)swatch];

    public static Vector2 Place(Paint paint) => new(((int)paint.Swatch % 8 + 0.5f) / 8,
        ((int)paint.Swatch / 8 + 0.06f + 0.88f * Math.Clamp(paint.Shade, 0, 1)) / 12);

    /// <summary>The band is 256 x 32 pixels; its edges stay a pixel away from the neighbours.</summary>
    public static Vector2 InBand(Vector2 at) => new(at.X, (97 + 30 * at.Y) / Height);

    public static Vector2 InFace(Vector2 at) => new(at.X, (FaceTop + at.Y * Width) / Height);

    public static bool IsFace(Vector2 uv) => uv.Y > (float)FaceTop / Height;

    public byte[] ToPng(Face? face)
    {
        using var bitmap = Draw(face);
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    public SKBitmap Draw(Face? face)
    {
        var bitmap = new SKBitmap(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(this[Swatch.Skin]);
        foreach (var swatch in Enum.GetValues<Swatch>())
            if (swatch != Swatch.Face) DrawCell(canvas, swatch);
        DrawBand(canvas);
        canvas.Translate(0, FaceTop);
        face?.Draw(canvas, this);
        return bitmap;
    }

    void DrawCell(SKCanvas canvas, Swatch swatch)
    {
        int x = (int)swatch % 8 * Cell, y = (int)swatch / 8 * Cell;
        var colour = this[swatch];
        var light = colour.Towards(warmLight, swatch is Swatch.Hair ? 0.16f : 0.22f);
        var dark = swatch is Swatch.Skin ? colour.Towards(blush, 0.45f) : colour.Towards(violet, 0.42f);
        using var shader = SKShader.CreateLinearGradient(new(0, y + 1), new(0, y + Cell - 1), [light, colour, dark],
            [0, 0.4f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(x, y, Cell, Cell, paint);
    }

    /// <summary>Paints the embroidered band: clouds in the trim's colour, four to the band.</summary>
    void DrawBand(SKCanvas canvas)
    {
        using var ground = new SKPaint { Color = this[Swatch.Main].Towards(violet, 0.38f) };
        canvas.DrawRect(0, 96, Width, Cell, ground);
        using var thread = Brush.Line(this[Swatch.Trim], 4.5f);
        for (int x = 32; x < Width; x += 64)
        {
            using var cloud = SKPath.ParseSvgPathData(
                $"M{x - 30} 122 Q{x - 20} 104 {x - 4} 108 Q{x + 10} 114 {x} 120 Q{x - 8} 120 {x - 6} 115 " +
                $"M{x + 2} 121 Q{x + 18} 122 {x + 28} 108");
            canvas.DrawPath(cloud, thread);
        }
        canvas.DrawLine(0, 99, Width, 99, thread);
    }

    static SKColor Colour(Source source, Swatch swatch) => swatch switch
    {
        Swatch.MainDark => Colour(source, Swatch.Main).Towards(new(70, 40, 80), 0.28f),
        Swatch.Beard => source.Colour("beard", source.Colour("hair", "2C2430")),
        Swatch.Face => Colour(source, Swatch.Skin),
        // The scalp has the hair's colour but not its gleam, which would look like a bald patch on a smooth skull.
        Swatch.Scalp => Colour(source, Swatch.Hair),
        _ => source.Colour(swatch.ToString().ToLowerInvariant(), swatch switch
        {
            Swatch.Skin => "FFE0C8",
            Swatch.Hair => "2C2430",
            Swatch.Main => "C23B32",
            Swatch.Second => "3A2C3C",
            Swatch.Trim => "F0C35A",
            Swatch.Inner => "FFF4E0",
            Swatch.Boot => "4A3340",
            Swatch.Sash => "F6DFA6",
            Swatch.Metal => "C8D4E0",
            Swatch.Gem => "7FE8FF",
            Swatch.Wood => "7A4A2B",
            Swatch.Dark => "3A3038",
            Swatch.Eye => "7A4A28",
            _ => "FFFFFF",
        }),
    };
}

static class Brush
{
    public static SKPaint Fill(SKColor colour, float blur = 0) => new()
    {
        IsAntialias = true,
        Color = colour,
        MaskFilter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null,
    };

    public static SKPaint Line(SKColor colour, float width) => new()
    {
        IsAntialias = true,
        Color = colour,
        Style = SKPaintStyle.Stroke,
        StrokeWidth = width,
        StrokeCap = SKStrokeCap.Round,
        StrokeJoin = SKStrokeJoin.Round,
    };

    public static SKColor Towards(this SKColor from, SKColor to, float share) => new(Mix(from.Red, to.Red, share),
        Mix(from.Green, to.Green, share), Mix(from.Blue, to.Blue, share), from.Alpha);

    static byte Mix(byte a, byte b, float share) => (byte)MathF.Round(a + (b - a) * share);
}
