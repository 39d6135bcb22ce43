using SkiaSharp;

namespace Engine;

enum Face { Plain, Bold, Brush }

/// <summary>The interface's fonts, from the system's font folders. Sizes are whole pixels.</summary>
static class Fonts
{
    /// <summary>The number of the font for simplified Chinese in a file with several fonts.</summary>
    const int SimplifiedChinese = 2;

    static readonly string[] folders =
    [
        "/usr/share/fonts", "/usr/local/share/fonts",
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".local/share/fonts"),
        Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
    ];

    /// <summary>The fonts of the three faces. Newer releases of the brush font call its bold file Medium; the strokes are the same.</summary>
    static readonly SKTypeface[] faces =
        [Load("NotoSansCJK-Regular.ttc"), Load("NotoSansCJK-Bold.ttc"), Find("LXGWWenKai-Medium.ttf", "LXGWWenKai-Bold.ttf") ?? LoadPlainTitles()];
    static readonly Dictionary<(Face, int), SKFont> sizes = [];

    /// <summary>The font of a face. Any thread may ask for it.</summary>
    public static SKTypeface Typeface(Face face) => faces[(int)face];

    public static SKFont Get(Face face, int size)
    {
        if (sizes.TryGetValue((face, size), out var font)) return font;
        return sizes[(face, size)] = new SKFont(faces[(int)face], size)
        {
            Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.Slight, Subpixel = false,
        };
    }

    /// <summary>The wanted face or, if it lacks the character, another one that has it.</summary>
    public static Face For(int rune, Face wanted)
    {
        if (Has(wanted, rune)) return wanted;
        foreach (var other in (ReadOnlySpan<Face>)[Face.Plain, Face.Bold, Face.Brush])
            if (Has(other, rune)) return other;
        return wanted;
    }

    static bool Has(Face face, int rune) => Get(face, 16).ContainsGlyph(rune);

    static SKTypeface Load(string name)
    {
        if (Find(name) is { } font) return font;
        Log.Missing($"the font {name} is not installed");
        return SKTypeface.Default;
    }

    /// <summary>Some systems have no package of the brush font. The game can be played without it.</summary>
    static SKTypeface LoadPlainTitles()
    {
        Log.Warn("the font LXGW WenKai is not installed, so titles look plainer");
        return Load("NotoSansCJK-Bold.ttc");
    }

    /// <param name="names">The names that the file may have.</param>
    static SKTypeface? Find(params string[] names)
    {
        foreach (string folder in folders.Where(Directory.Exists))
            foreach (string name in names)
                if (Directory.EnumerateFiles(folder, name, SearchOption.AllDirectories).FirstOrDefault() is { } path)
                    return SKTypeface.FromFile(path, name.EndsWith(".ttc", StringComparison.Ordinal) ? SimplifiedChinese : 0);
        return null;
    }
}
