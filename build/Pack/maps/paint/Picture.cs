using SkiaSharp;

namespace Pack.Maps;

/// <summary>The finished picture of a map, and a small one of its lamps' halo that is laid over it at the
/// end.</summary>
sealed unsafe class Picture : IDisposable
{
    /// <summary>Halos are soft, so their picture only needs a quarter of the width and height.</summary>
    const int coarse = 4;

    readonly SKBitmap bitmap, halo;
    readonly byte* pixels;
    readonly Vector3[] lights;
    bool shines;

    public Picture(int tiles)
    {
        Side = tiles * View.Tile;
        bitmap = new SKBitmap(Side, Side, SKColorType.Rgba8888, SKAlphaType.Opaque);
        halo = new SKBitmap(Side / coarse, Side / coarse, SKColorType.Rgba8888, SKAlphaType.Opaque);
        pixels = (byte*)bitmap.GetPixels();
        lights = new Vector3[Side / coarse * (Side / coarse)];
    }

    public int Side { get; }

    /// <summary>Sets a pixel and its halo. Several pixels share one pixel of the halo, but those of different patches never do, so patches can be
    /// painted at the same time.</summary>
    public void Set(int x, int y, Vector3 colour, float shine)
    {
        Write(pixels + ((long)y * Side + x) * 4, colour);
        if (shine <= 0) return;
        shines = true;
        lights[y / coarse * (Side / coarse) + x / coarse] += colour * shine / (coarse * coarse);
    }

    /// <summary>Lays blurred light over lamps and windows.</summary>
    public void AddHalos()
    {
        if (!shines) return;
        var small = (byte*)halo.GetPixels();
        for (int i = 0; i < lights.Length; i++) Write(small + i * 4, lights[i] * new Vector3(1, 0.85f, 0.65f));
        using var canvas = new SKCanvas(bitmap);
        foreach (var (blur, strength) in ((float, byte)[])[(7, 150), (24, 170)])
        {
            using var filter = SKImageFilter.CreateBlur(blur, blur);
            using var paint = new SKPaint();
            (paint.BlendMode, paint.ImageFilter, paint.Color) = (SKBlendMode.Screen, filter, new(255, 255, 255, strength));
            using var image = SKImage.FromBitmap(halo);
            canvas.DrawImage(image, SKRect.Create(Side, Side), new SKSamplingOptions(SKFilterMode.Linear), paint);
        }
    }

    public byte[] Png(Window? only)
    {
        using var part = new SKBitmap();
        var (left, top, width, height) = only ?? new Window(0, 0, Side, Side);
        bitmap.ExtractSubset(part, SKRectI.Create(left, top, width, height));
        using var data = part.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    /// <summary>Marks the cells in the picture, for designing maps: blocked cells red, water blue, shaded cells yellow, with a line at every
    /// tile.</summary>
    public void MarkCells(Cells cells)
    {
        const int cell = View.Tile / Cells.PerTile;
        using var canvas = new SKCanvas(bitmap);
        using var paint = new SKPaint();
        for (int row = 0; row < cells.Side; row++)
            for (int column = 0; column < cells.Side; column++)
            {
                paint.Color = cells[column, row] switch
                {
                    Cell.Wall => new(230, 40, 40, 90),
                    Cell.Blocked => new(40, 60, 230, 90),
                    Cell.Shaded => new(250, 230, 40, 110),
                    _ => new(255, 255, 255, 25),
                };
                canvas.DrawRect(column * cell + 1, Side - (row + 1) * cell + 1, cell - 2, cell - 2, paint);
            }
        paint.Color = new(0, 0, 0, 120);
        for (int i = 0; i < Side; i += View.Tile)
        {
            canvas.DrawRect(i, 0, 2, Side, paint);
            canvas.DrawRect(0, i, Side, 2, paint);
        }
    }

    /// <summary>The tiles of the picture, row by row from the top left.</summary>
    public byte[][] Tiles(int quality)
    {
        int across = Side / View.Tile;
        var tiles = new byte[across * across][];
        Parallel.For(0, tiles.Length, i =>
        {
            using var tile = new SKBitmap();
            bitmap.ExtractSubset(tile, SKRectI.Create(i % across * View.Tile, i / across * View.Tile, View.Tile,
                View.Tile));
            using var data = tile.Encode(SKEncodedImageFormat.Jpeg, quality);
            tiles[i] = data.ToArray();
        });
        return tiles;
    }

    /// <summary>The whole map at another size.</summary>
    public byte[] Small(int side, int quality)
    {
        using var small = bitmap.Resize(new SKImageInfo(side, side),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using var data = small.Encode(SKEncodedImageFormat.Jpeg, quality);
        return data.ToArray();
    }

    public void Dispose()
    {
        bitmap.Dispose();
        halo.Dispose();
    }

    static void Write(byte* pixel, Vector3 colour)
    {
        colour = Vector3.Clamp(colour, Vector3.Zero, Vector3.One) * 255 + new Vector3(0.5f);
        (pixel[0], pixel[1], pixel[2], pixel[3]) = ((byte)colour.X, (byte)colour.Y, (byte)colour.Z, 255);
    }
}
