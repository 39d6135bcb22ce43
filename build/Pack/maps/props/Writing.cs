using Engine;
using SkiaSharp;

namespace Pack.Maps;

/// <summary>Characters on boards and banners, laid out of thin strips that face the viewer.</summary>
static class Writing
{
    const int Pixels = 40;

    /// <param name="step">The distance from the middle of one character to that of the next.</param>
    public static void Add(Shape shape, string text, Vector3 middle, Vector3 step, float size, Vector3 colour)
    {
        using var font = new SKFont(Fonts.Get(Face.Brush, Pixels).Typeface, Pixels) { Embolden = true };
        for (int i = 0; i < text.Length; i++)
        {
            using var outline = font.GetTextPath(text[i].ToString(), new SKPoint(0, Pixels * 0.86f));
            AddCharacter(shape, outline, middle + step * (i - (text.Length - 1) / 2f), size, colour);
        }
    }

    static void AddCharacter(Shape shape, SKPath outline, Vector3 middle, float size, Vector3 colour)
    {
        for (int y = 0; y < Pixels; y++)
            for (int x = 0; x < Pixels; x++)
            {
                int from = x;
                while (outline.Contains(x + 0.5f, y + 0.5f)) x++;
                if (x > from) shape.Quad(At(from, y + 1), At(x, y + 1), At(x, y), At(from, y), colour, Finish.Matte, -Vector3.UnitZ);
            }

        Vector3 At(int x, int y) => middle + new Vector3((float)x / Pixels - 0.5f, 0.5f - (float)y / Pixels, 0) * size;
    }
}
