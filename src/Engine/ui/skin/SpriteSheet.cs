using System.IO.Compression;
using SkiaSharp;
using Svg.Skia;

namespace Engine;

/// <summary>Sprites drawn for one scale of the interface, side by side in one picture. Making one needs no window.</summary>
sealed class SpriteSheet
{
    /// <summary>Empty pixels between sprites, so that the colours of one do not run into the next.</summary>
    const int Gap = 2;

    readonly Dictionary<string, (int X, int Y, int Width, int Height)> places = [];

    /// <summary>Pixels of the window for each unit of the interface.</summary>
    public float Scale { get; }
    /// <summary>Pixels of this picture for each unit: fewer than in the window if the graphics card could not hold so large a picture.</summary>
    public float Detail { get; private set; }
    public int Width { get; private set; }
    public int Height { get; private set; }
    /// <summary>Red, green, blue and alpha of each pixel, premultiplied.</summary>
    public byte[] Pixels { get; private set; }

    /// <param name="largest">Pixels that the picture may have on each side.</param>
    /// <param name="cache">How the path of the file begins that keeps the finished picture for the next start.</param>
    public SpriteSheet(IReadOnlyList<SpriteArt> arts, float scale, int largest, string cache)
    {
        Scale = Detail = scale;
        for (Place(arts); Height > largest; Place(arts)) Detail *= 0.95f;
        string file = FormattableString.Invariant($"{cache}-{Detail:0.0000}.sheet");
        Pixels = Load(file) ?? Draw(arts);
        if (!File.Exists(file)) Save(file);
    }

    /// <summary>Frees the pixels, once the graphics card has them.</summary>
    public void Forget() => Pixels = [];

    public bool TryFind(string name, out (int X, int Y, int Width, int Height) place) => places.TryGetValue(name, out place);

    void Place(IReadOnlyList<SpriteArt> arts)
    {
        Width = Detail > 1.5f ? 4096 : 2048;
        int x = Gap, y = Gap, row = 0;
        foreach (var art in arts.OrderByDescending(a => a.Height).ThenBy(a => a.Name, StringComparer.Ordinal))
        {
            int w = (int)MathF.Ceiling(art.Width * Detail), h = (int)MathF.Ceiling(art.Height * Detail);
            if (x + w + Gap > Width) (x, y, row) = (Gap, y + row + Gap, 0);
            places[art.Name] = (x, y, w, h);
            x += w + Gap;
            row = Math.Max(row, h);
        }
        Height = y + row + Gap;
    }

    byte[] Draw(IReadOnlyList<SpriteArt> arts)
    {
        var pixels = new byte[Width * Height * 4];
        Parallel.ForEach(arts, art =>
        {
            var (x, y, w, h) = places[art.Name];
            using var picture = new SKBitmap(new SKImageInfo(w, h, SKColorType.Rgba8888, SKAlphaType.Premul));
            using var canvas = new SKCanvas(picture);
            canvas.Clear(SKColors.Transparent);
            canvas.Scale(w / art.Width, h / art.Height);
            using var svg = new SKSvg();
            canvas.DrawPicture(svg.FromSvg(art.Svg));
            canvas.Flush();
            var drawn = picture.GetPixelSpan();
            for (int line = 0; line < h; line++)
                drawn.Slice(line * picture.RowBytes, w * 4).CopyTo(pixels.AsSpan(((y + line) * Width + x) * 4));
        });
        return pixels;
    }

    byte[]? Load(string file)
    {
        if (!File.Exists(file)) return null;
        var pixels = new byte[Width * Height * 4];
        try
        {
            using var stream = new DeflateStream(File.OpenRead(file), CompressionMode.Decompress);
            stream.ReadExactly(pixels);
            return pixels;
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            File.Delete(file);
            return null;
        }
    }

    void Save(string file)
    {
        string draft = $"{file}.{Environment.ProcessId}";
        try
        {
            using (var stream = new DeflateStream(File.Create(draft), CompressionLevel.Fastest)) stream.Write(Pixels);
            File.Move(draft, file, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"the interface's pictures could not be kept for the next start: {e.Message}");
        }
    }
}
