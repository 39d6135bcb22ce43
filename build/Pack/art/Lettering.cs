using System.Globalization;
using Engine;
using SkiaSharp;

namespace Pack;

/// <summary>Turns words into drawings, as the game cannot count on a font for its pictures.</summary>
static class Lettering
{
    /// <summary>The text in a frame, as an SVG document; null if no frame has this name.</summary>
    public static string? Write(string frame, string text, Palette palette) => frame switch
    {
        "tag" => Tag(text, palette),
        "seal" => Seal(text, palette),
        "word" => Word(text, palette, Face.Brush, 44, 5),
        _ => null,
    };

    /// <summary>A digit of the numbers that fly up in fights. All digits are equally high, so that they can stand in a row.</summary>
    public static string Digit(char digit, Palette palette) => Word(digit.ToString(), palette, Face.Bold, 36, 4);

    /// <summary>A character in the middle of an icon, as a part of its drawing.</summary>
    /// <param name="side">The width of the icon. The character takes half of it.</param>
    public static string OnIcon(string character, int side)
    {
        if (character.Length == 0) return "";
        int size = side / 2;
        var (_, width) = Outline(character, Face.Brush, size, 0, 0);
        return $"""<path d="{Outline(character, Face.Brush, size, (side - width) / 2, side / 2 + size * 0.34f).Path}" fill="dark" stroke="none"/>""";
    }

    static string Tag(string text, Palette p)
    {
        const int size = 15, height = 22;
        var (path, width) = Outline(text, Face.Bold, size, 7, 16.5f);
        return Document(width + 14, height, p, $"""
            <rect x="1" y="1" width="{N(width + 12)}" height="{height - 2}" rx="5" fill="url(#fill)" stroke="#{p.Light}" stroke-opacity=".7"/>
            <path d="{path}" fill="#000" opacity=".45" transform="translate(0 1)"/><path d="{path}" fill="#fff"/>
            """);
    }

    static string Seal(string text, Palette p)
    {
        const int size = 22, side = 36;
        var (_, width) = Outline(text, Face.Brush, size, 0, 0);
        var (path, _) = Outline(text, Face.Brush, size, (side - width) / 2, 26);
        return Document(side, side, p, $"""
            <circle cx="18" cy="19" r="16" opacity=".5"/><circle cx="18" cy="18" r="16" fill="url(#fill)" stroke="#2B1C09" stroke-width="3"/>
            <circle cx="18" cy="18" r="16" fill="none" stroke="url(#gold)" stroke-width="1.8"/>
            <path d="{path}" fill="#{p.Dark}" transform="translate(0 1.2)"/><path d="{path}" fill="#fff"/>
            """);
    }

    /// <summary>Words that are light at the top and dark at the foot, with a dark edge.</summary>
    static string Word(string text, Palette p, Face face, int size, int edge)
    {
        var (path, width) = Outline(text, face, size, edge, size * 0.88f + edge);
        return Document(width + 2 * edge, size * 1.1f + 2 * edge, p, $"""
            <path d="{path}" fill="#120A06" stroke="#120A06" stroke-width="{edge}" stroke-linejoin="round" transform="translate(0 1)"/>
            <path d="{path}" fill="url(#letters)"/>
            """);
    }

    static string Document(float width, float height, Palette p, string inner) => $"""
        <svg xmlns="{SkinSource.Svg}" width="{N(width)}" height="{N(height)}" viewBox="0 0 {N(width)} {N(height)}">
        <defs><linearGradient id="fill" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#{p.Mid}"/><stop offset="1" stop-color="#{p.Dark}"/></linearGradient>
        <linearGradient id="letters" x1="0" y1="0" x2="0" y2="1"><stop offset=".1" stop-color="#FFFDF4"/><stop offset=".35" stop-color="#{p.Light}"/><stop offset=".75" stop-color="#{p.Mid}"/></linearGradient></defs>
        {inner}</svg>
        """;

    /// <param name="left">Where the text begins, measured from the left.</param>
    /// <param name="baseLine">The height of the line on which the text stands, measured from the top.</param>
    static (string Path, float Width) Outline(string text, Face face, int size, float left, float baseLine)
    {
        using var font = new SKFont(Fonts.Typeface(face), size);
        using var path = font.GetTextPath(text, new SKPoint(left, baseLine));
        return (path.ToSvgPathData(), font.MeasureText(text));
    }

    static string N(float number) => number.ToString("0.##", CultureInfo.InvariantCulture);
}
