using Silk.NET.OpenGL;
using SkiaSharp;

namespace Engine;

/// <summary>A character in one face and size. Its picture is drawn when it is first shown.</summary>
struct Glyph
{
    public int Rune;
    public Face Face;
    public ushort Size;
    /// <summary>Sixteenths of a pixel by which an outline layer is wider than the character.</summary>
    public ushort Growth;
    /// <summary>Pixels to the next character.</summary>
    public short Advance;
    /// <summary>From the pen on the base line to the picture's top left corner.</summary>
    public short Left, Top;
    public short X, Y, Width, Height;
    /// <summary>The number of the page with the picture, counted from 1; 0 while there is no picture.</summary>
    public byte Page;
}

/// <summary>All characters in use. Pictures share a few large pages, so that text of all sizes is one draw call.</summary>
static unsafe class Glyphs
{
    const int PageSize = 2048, MostPages = 4;
    /// <summary>Stands in place of a page's number for characters that show nothing, such as blanks.</summary>
    const byte Blank = 255;

    /// <summary>How many characters there is room for from the start. More are rarely in use, and making room for them would hold up the game for a
    /// frame.</summary>
    const int Usual = 16384;

    static readonly Dictionary<ulong, int> known = new(Usual);
    static readonly List<Page> pages = [];
    static readonly SKPaint white = new() { IsAntialias = true, Color = SKColors.White };
    static Glyph[] glyphs = new Glyph[Usual];
    static int count, filling;

    sealed class Page
    {
        public readonly SKBitmap Bitmap = new(new SKImageInfo(PageSize, PageSize, SKColorType.Alpha8, SKAlphaType.Premul));
        public readonly SKCanvas Canvas;
        public readonly uint Texture;
        public int X = 1, Y = 1, RowHeight, FirstNewRow = PageSize, EndOfNew;

        public Page()
        {
            Bitmap.Erase(SKColors.Transparent);
            Canvas = new(Bitmap);
            Texture = GraphicsCard.Texture((void*)Bitmap.GetPixels(), PageSize, PageSize, grey: true);
        }
    }

    /// <summary>The number by which a <see cref="PlacedText"/> refers to a character. It is found without a window, too.</summary>
    public static int Find(int rune, Face face, int size, int growth = 0)
    {
        ulong key = (uint)rune | (ulong)face << 21 | (ulong)(uint)size << 24 | (ulong)(uint)growth << 40;
        if (known.TryGetValue(key, out int index)) return index;
        if (count == glyphs.Length) Array.Resize(ref glyphs, count * 2);
        var real = Fonts.For(rune, face);
        var font = Fonts.Get(real, size);
        ReadOnlySpan<ushort> id = [font.GetGlyph(rune)];
        glyphs[count] = new()
        {
            Rune = rune, Face = real, Size = (ushort)size, Growth = (ushort)growth,
            Advance = (short)MathF.Round(font.MeasureText(id, out _, null)),
        };
        return known[key] = count++;
    }

    public static int Advance(int index) => glyphs[index].Advance;
    public static int Rune(int index) => glyphs[index].Rune;

    /// <summary>The character with its picture, which is drawn if it is missing.</summary>
    public static ref readonly Glyph Shown(int index)
    {
        if (glyphs[index].Page == 0)
        {
            if (glyphs[index].Growth == 0) Draw(index);
            else Grow(index);
        }
        return ref glyphs[index];
    }

    public static uint Texture(in Glyph glyph) => pages[glyph.Page - 1].Texture;

    /// <summary>Place of the picture on its page, from 0 to 1.</summary>
    public static Frame Area(in Glyph glyph)
    {
        const float texel = 1f / PageSize;
        return new(glyph.X * texel, glyph.Y * texel, (glyph.X + glyph.Width) * texel, (glyph.Y + glyph.Height) * texel);
    }

    /// <summary>Hands new pictures to the graphics card; call it before the batch draws.</summary>
    public static void Upload()
    {
        foreach (var page in pages)
        {
            if (page.EndOfNew <= page.FirstNewRow) continue;
            // Whole rows are handed over, as these follow each other in memory.
            byte* from = (byte*)page.Bitmap.GetPixels() + page.FirstNewRow * PageSize;
            GraphicsCard.Gl.BindTexture(TextureTarget.Texture2D, page.Texture);
            GraphicsCard.Gl.TexSubImage2D(TextureTarget.Texture2D, 0, 0, page.FirstNewRow, PageSize, (uint)(page.EndOfNew - page.FirstNewRow),
                PixelFormat.Red, PixelType.UnsignedByte, from);
            (page.FirstNewRow, page.EndOfNew) = (PageSize, 0);
        }
    }

    static void Draw(int index)
    {
        ref var glyph = ref glyphs[index];
        var font = Fonts.Get(glyph.Face, glyph.Size);
        ReadOnlySpan<ushort> id = [font.GetGlyph(glyph.Rune)];
        font.MeasureText(id, out var bounds, null);
        if (bounds.Width <= 0 || glyph.Rune <= ' ')
        {
            glyph.Page = Blank;
            return;
        }
        int left = (int)MathF.Floor(bounds.Left) - 1, top = (int)MathF.Floor(bounds.Top) - 1;
        var page = Room(ref glyph, (int)MathF.Ceiling(bounds.Right) + 1 - left, (int)MathF.Ceiling(bounds.Bottom) + 1 - top);
        (glyph.Left, glyph.Top) = ((short)left, (short)top);
        page.Canvas.DrawText(char.ConvertFromUtf32(glyph.Rune), glyph.X - left, glyph.Y - top, SKTextAlign.Left, font, white);
    }

    /// <summary>Widens the finished character with a round brush, which is many times faster than stroking its path.</summary>
    static void Grow(int index)
    {
        int plain = Find(glyphs[index].Rune, glyphs[index].Face, glyphs[index].Size);
        var source = Shown(plain);
        ref var glyph = ref glyphs[index];
        if (source.Page == Blank)
        {
            glyph.Page = Blank;
            return;
        }
        float radius = glyph.Growth / 16f;
        int margin = (int)MathF.Ceiling(radius);
        var page = Room(ref glyph, source.Width + 2 * margin, source.Height + 2 * margin);
        // Making room may have thrown away the picture that was to be widened.
        if (glyphs[plain].Page == 0) Draw(plain);
        source = glyphs[plain];
        (glyph.Left, glyph.Top) = ((short)(source.Left - margin), (short)(source.Top - margin));
        byte* from = (byte*)pages[source.Page - 1].Bitmap.GetPixels() + source.Y * PageSize + source.X;
        byte* to = (byte*)page.Bitmap.GetPixels() + (glyph.Y + margin) * PageSize + glyph.X + margin;
        for (int dy = -margin; dy <= margin; dy++)
            for (int dx = -margin; dx <= margin; dx++)
            {
                float cover = Math.Clamp(radius + 0.5f - MathF.Sqrt(dx * dx + dy * dy), 0, 1);
                if (cover > 0.02f) Brighten(from, to + dy * PageSize + dx, source.Width, source.Height, (int)(cover * 256));
            }
    }

    static void Brighten(byte* from, byte* to, int width, int height, int cover)
    {
        for (int y = 0; y < height; y++, from += PageSize, to += PageSize)
            for (int x = 0; x < width; x++)
            {
                int value = from[x] * cover >> 8;
                if (to[x] < value) to[x] = (byte)value;
            }
    }

    /// <summary>Reserves a place for a character's picture, with an empty pixel around it.</summary>
    static Page Room(ref Glyph glyph, int width, int height)
    {
        if (pages.Count == 0) pages.Add(new());
        if (!Fits(pages[filling], width, height))
        {
            if (++filling == MostPages) Clean();
            if (filling == pages.Count) pages.Add(new());
        }
        var page = pages[filling];
        (glyph.X, glyph.Y, glyph.Width, glyph.Height) = ((short)page.X, (short)page.Y, (short)width, (short)height);
        glyph.Page = (byte)(filling + 1);
        page.X += width + 1;
        page.RowHeight = Math.Max(page.RowHeight, height);
        page.FirstNewRow = Math.Min(page.FirstNewRow, glyph.Y);
        page.EndOfNew = Math.Max(page.EndOfNew, glyph.Y + height);
        return page;
    }

    static bool Fits(Page page, int width, int height)
    {
        if (page.X + width >= PageSize) (page.X, page.Y, page.RowHeight) = (1, page.Y + page.RowHeight + 1, 0);
        return page.Y + height < PageSize;
    }

    /// <summary>Empties all pages when they are full. Characters that are still shown are drawn again.</summary>
    static void Clean()
    {
        UiBatch.Flush();
        for (int i = 0; i < count; i++) glyphs[i].Page = 0;
        foreach (var page in pages)
        {
            page.Bitmap.Erase(SKColors.Transparent);
            (page.X, page.Y, page.RowHeight, page.FirstNewRow, page.EndOfNew) = (1, 1, 0, 0, PageSize);
        }
        filling = 0;
    }
}
