using SkiaSharp;

namespace Engine;

enum Face { Plain, Bold, Brush }

/// <summary>The interface's fonts, from the system's font folders. Sizes are whole pixels.</summary>
static class Fonts
{
    /// <summary>In a collection of fonts, the one for simplified Chinese.</summary>
    const int SimplifiedChinese = 2;

    static readonly string[] folders =
    [
        "/usr/share/fonts", "/usr/local/share/fonts",
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".local/share/fonts"),
        Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
    ];

    static readonly SKTypeface[] faces = [Load("NotoSansCJK-Regular.ttc"), Load("NotoSansCJK-Bold.ttc"), Load("LXGWWenKai-Bold.ttf")];
    static readonly Dictionary<(Face, int), SKFont> sizes = [];

    public static SKFont Get(Face face, int size)
    {
        if (sizes.TryGetValue((face, size), out var font)) return font;
        return sizes[(face, size)] = new SKFont(faces[(int)face], size)
        {
            Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.Slight, Subpixel = false,
        };
    }

    /// <summary>The face that has the character, if any of them does.</summary>
    public static Face For(int rune, Face wanted)
    {
        if (Has(wanted, rune)) return wanted;
        foreach (var other in (ReadOnlySpan<Face>)[Face.Plain, Face.Bold, Face.Brush])
            if (Has(other, rune)) return other;
        return wanted;
    }

    static bool Has(Face face, int rune) => Get(face, 16).ContainsGlyph(rune);

    static SKTypeface Load(string file)
    {
        foreach (string folder in folders.Where(Directory.Exists))
            if (Directory.EnumerateFiles(folder, file, SearchOption.AllDirectories).FirstOrDefault() is { } path)
                return SKTypeface.FromFile(path, file.EndsWith(".ttc", StringComparison.Ordinal) ? SimplifiedChinese : 0);
        Log.Missing($"the font {file} is not installed");
        return SKTypeface.Default;
    }
}
