using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Pack;

/// <summary>Three colours, written rrggbb.</summary>
sealed record Palette(string Name, string Light, string Mid, string Dark);

/// <summary>Paints icons out of a shape and a palette, so that hundreds of items each get a picture of their own.</summary>
sealed partial class IconSource
{
    const int Pixels = 144, PortraitSize = 84;

    /// <summary>Each file of shapes with the place of its pictures and what stands around them.</summary>
    static readonly Sort[] sorts =
    [
        new("items", "UI/Texture/icon", 64, """
            <g opacity=".55" filter="url(#shadow)" transform="translate(1.5 3)"><ellipse cx="32" cy="54" rx="20" ry="5"/></g>
            <g stroke="#120C06" stroke-width="1.8" stroke-linejoin="round">{0}</g>
            """),
        new("skills", "UI/Texture/icon/jineng", 80, """
            <circle cx="40" cy="40" r="39" fill="url(#disc)"/>
            <g fill="none" stroke="light" stroke-linecap="round" opacity=".45"><path d="M10 52A32 32 0 0 1 22 13M70 28A32 32 0 0 1 58 67" stroke-width="3"/><path d="M17 60A30 30 0 0 0 44 71M63 20A30 30 0 0 0 36 9" stroke-width="2"/></g>
            <g fill="dark" stroke="dark" stroke-width="5" stroke-linejoin="round" opacity=".75" transform="translate(0 1.5)">{0}</g><g fill="url(#white)">{0}</g>
            """),
        new("heads", "UI/Texture/icon/head", 84, """
            <rect width="84" height="84" fill="url(#ground)"/>
            <g opacity=".5" filter="url(#shadow)" transform="translate(0 3) translate(6 6) scale(.857)"><g fill="#000" stroke="#000" stroke-width="3">{0}</g></g>
            <g stroke="#120C06" stroke-width="2" stroke-linejoin="round" transform="translate(6 6) scale(.857)">{0}</g>
            """),
        new("people", "UI/Texture/icon/npc", 84, """<rect width="84" height="84" fill="url(#ground)"/>{0}"""),
    ];

    /// <summary>Shapes that are only parts of others.</summary>
    static readonly string[] pieces = ["face_woman", "face_man", "clothes"];

    sealed record Sort(string File, string Folder, int Size, string Frame);

    readonly string folder;
    readonly List<Palette> palettes = [];
    readonly Dictionary<string, (Sort Sort, XElement Shape)> shapes = [];

    public IconSource(Repository repository)
    {
        folder = Path.Combine(repository.Content, "art", "icons");
        foreach (var (words, line) in Lines("palettes.txt"))
            palettes.Add(words.Length == 4 ? new(words[0], words[1], words[2], words[3]) : throw Fault("palettes.txt", line, "a palette has a name and three colours"));
        foreach (var sort in sorts)
            foreach (var shape in Shapes(sort.File + ".svg").Elements(SkinSource.Svg + "g"))
                shapes[(string)shape.Attribute("id")!] = (sort, shape);
    }

    XElement Shapes(string file) => SkinSource.Parse("content/art/icons/" + file, File.ReadAllText(Path.Combine(folder, file)));

    /// <summary>A job for each kind of shape; further names come with the last.</summary>
    public static IEnumerable<Job> Jobs(Repository repository)
    {
        foreach (var sort in sorts)
            yield return new("icons." + sort.File, [$"content/art/icons/{sort.File}.svg", "content/art/icons/palettes.txt"], output =>
            {
                var source = new IconSource(repository);
                var wanted = source.shapes.Where(s => s.Value.Sort == sort && !pieces.Contains(s.Key));
                source.Paint(output, [.. from shape in wanted from palette in source.palettes
                    select ($"{sort.Folder}/{shape.Key}_{palette.Name}", shape.Key, palette)]);
            });
        yield return new("icons.names", ["content/art/icons"], output =>
        {
            var source = new IconSource(repository);
            source.Paint(output, [.. source.Named()]);
        });
    }

    IEnumerable<(string Path, string Shape, Palette Palette)> Named()
    {
        foreach (var (words, line) in Lines("names.txt"))
        {
            if (words.Length != 4 || words[1] != "=" || !shapes.ContainsKey(words[2]) || Palette(words[3]) is not { } palette)
                throw Fault("names.txt", line, "write PATH = SHAPE PALETTE, with a shape and a palette that there are");
            yield return (words[0], words[2], palette);
        }
    }

    void Paint(Output output, (string Path, string Shape, Palette Palette)[] wanted)
    {
        var pictures = new byte[wanted.Length][];
        Parallel.For(0, wanted.Length, i => pictures[i] = Paint(wanted[i].Shape, wanted[i].Palette));
        for (int i = 0; i < wanted.Length; i++) output.Add(wanted[i].Path + ".png", pictures[i]);
    }

    byte[] Paint(string name, Palette palette)
    {
        using var picture = new SKSvg();
        var drawing = picture.FromSvg(Draw(name, palette));
        using var bitmap = new SKBitmap(new SKImageInfo(Pixels, Pixels, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale((float)Pixels / shapes[name].Sort.Size);
        canvas.DrawPicture(drawing);
        canvas.Flush();
        return bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    public bool Has(string shape) => shapes.ContainsKey(shape);
    public Palette? Palette(string name) => palettes.Find(p => p.Name == name);

    /// <summary>The icon as an SVG document.</summary>
    /// <param name="round">Portraits stand in rings: their corners are cut off.</param>
    public string Draw(string name, Palette palette, bool round = false)
    {
        var (sort, shape) = shapes[name];
        // Pieces that several shapes share are written out in place.
        string figure = Use().Replace(Inner(shape), m => Inner(shapes[m.Groups[1].Value].Shape));
        string picture = Dye(string.Format(CultureInfo.InvariantCulture, sort.Frame, figure), palette);
        if (round && sort.Size == PortraitSize) picture = $"<g clip-path=\"url(#round)\">{picture}</g>";
        return $"<svg xmlns=\"{SkinSource.Svg}\" width=\"{sort.Size}\" height=\"{sort.Size}\"><defs>{Dye(Definitions, palette)}</defs>{picture}</svg>";
    }

    static string Inner(XElement shape) => string.Concat(shape.Elements().Select(e => e.ToString(SaveOptions.DisableFormatting)));

    /// <summary>Puts the palette's colours in place of their names.</summary>
    static string Dye(string text, Palette palette) => ColourWord().Replace(text, m => $"{m.Groups[1].Value}=\"" + m.Groups[2].Value switch
    {
        "light" => "#" + palette.Light,
        "mid" => "#" + palette.Mid,
        "dark" => "#" + palette.Dark,
        _ => $"url(#{m.Groups[2].Value})",
    } + "\"");

    [GeneratedRegex("(fill|stroke|stop-color)=\"(main|light|mid|dark|gold|hair|skin)\"")]
    private static partial Regex ColourWord();

    [GeneratedRegex("""<use href="#(\w+)"[^>]*/>""")]
    private static partial Regex Use();

    IEnumerable<(string[] Words, int Line)> Lines(string file) => File.ReadLines(Path.Combine(folder, file))
        .Select(static (text, i) => (text.Split(' ', StringSplitOptions.RemoveEmptyEntries), i + 1))
        .Where(static l => l.Item1.Length > 0 && l.Item1[0][0] != '#');

    SourceException Fault(string file, int line, string text) => new("content/art/icons/" + file, line, text);

    const string Definitions = """
        <linearGradient id="main" x1="0" y1="0" x2=".7" y2="1"><stop offset="0" stop-color="light"/><stop offset=".5" stop-color="mid"/><stop offset="1" stop-color="dark"/></linearGradient>
        <linearGradient id="gold" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#FFF3C8"/><stop offset=".5" stop-color="#D9A441"/><stop offset="1" stop-color="#7A4F16"/></linearGradient>
        <linearGradient id="white" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#fff"/><stop offset="1" stop-color="light"/></linearGradient>
        <linearGradient id="skin" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#FFE9D2"/><stop offset="1" stop-color="#E9B795"/></linearGradient>
        <linearGradient id="hair" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#3A3542"/><stop offset="1" stop-color="#15131C"/></linearGradient>
        <radialGradient id="disc" cx=".5" cy=".42" r=".62"><stop offset="0" stop-color="light"/><stop offset=".45" stop-color="mid"/><stop offset="1" stop-color="dark"/></radialGradient>
        <radialGradient id="ground" cx=".5" cy=".38" r=".75"><stop offset="0" stop-color="#A9C4BA"/><stop offset=".55" stop-color="#4C6E66"/><stop offset="1" stop-color="#142522"/></radialGradient>
        <clipPath id="round"><circle cx="42" cy="42" r="42"/></clipPath>
        <filter id="shadow" x="-30%" y="-30%" width="160%" height="160%"><feGaussianBlur stdDeviation="1.6"/></filter>
        """;
}
