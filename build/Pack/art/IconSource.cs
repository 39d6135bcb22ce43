/*
 * Turns SVG shapes and palettes of three colours into square PNG icons. The constructor reads the
 * palettes and shapes; after that the object is only read, so icons can be painted in parallel.
 * Jobs plans the work: every shape in every palette, and the pictures that files of names list.
 * When a job runs, Paint has Draw put the shape into the frame of its sort and replace the colour
 * words, and then lets Skia turn the document into pixels. SkinNames calls Has, Palette and Draw
 * itself, and so gets the SVG text instead of a PNG.
 */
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
    /// <summary>
    /// The side of each PNG, whatever units its sort is drawn in: Paint scales items by 144 / 64 =
    /// 2.25 and skills by 144 / 80 = 1.8.
    /// </summary>
    const int Pixels = 144;

    /// <summary>The sorts of icons: the file of their shapes, the folder of their pictures, their size, and what is drawn around each
    /// shape.</summary>
    static readonly Sort[] sorts =
    [
        new("items", "UI/Texture/icon", 64, """
            <g opacity=".55" filter="url(#shadow)" transform="translate(1.5 3)"><ellipse cx="32" cy="54" rx="20" ry="5"/></g>
            <g stroke="#120C06" stroke-width="1.8" stroke-linejoin="round">{0}</g>
            """),
        new("skills", "UI/Texture/icon/jineng", 80, """
            <g clip-path="url(#round)"><circle cx="40" cy="40" r="39" fill="url(#disc)"/>
            <g fill="mid" opacity=".55" filter="url(#shadow)"><path d="M2 50Q8 14 46 6Q16 22 12 60ZM78 28Q74 66 34 75Q64 58 68 20Z"/></g>
            <g fill="none" stroke="light" stroke-linecap="round" opacity=".3"><path d="M6 52A35 35 0 0 1 24 9M74 28A35 35 0 0 1 56 71"/></g>
            <g fill="mid" stroke="mid" stroke-width="9" stroke-linejoin="round" filter="url(#glow)">{0}</g>
            <g fill="dark" stroke="dark" stroke-width="2.4" stroke-linejoin="round">{0}</g><g fill="url(#white)">{0}</g>
            <g fill="light"><path d="M15 17l1 3 3 1-3 1-1 3-1-3-3-1 3-1ZM66 55l.8 2.200 2.200 .8-2.200 .8-.8 2.200-.8-2.200-2.200-.8 2.200-.8Z"/>
            <circle cx="58" cy="12" r=".9"/><circle cx="9" cy="45" r=".8"/><circle cx="27" cy="71" r="1"/></g></g>
            """),
    ];

    /// <summary>
    /// Size is the side of the square in which the shapes are drawn, in SVG units. Frame is a
    /// format string: {0} may stand in it several times, as in skills, where the same shape is
    /// glow, edge and face in turn. Any other brace in it would have to be doubled.
    /// </summary>
    sealed record Sort(string File, string Folder, int Size, string Frame);

    readonly List<Palette> palettes = [];
    readonly Dictionary<string, (Sort Sort, XElement Shape)> shapes = [];
    /// <summary>
    /// Remembers the file behind each shape, so that a job of named pictures can list the shape
    /// files it depends on.
    /// </summary>
    readonly Dictionary<string, string> fileOfShape = [];

    public IconSource(Repository repository)
    {
        string colours = PaletteFile(repository);
        // The colours are written without a #, since Dye puts it in front of them.
        foreach (var (words, line) in Lines(colours))
            palettes.Add(words is [var name, var light, var mid, var dark]
                ? new(name, light, mid, dark)
                : throw new SourceException(colours, line, "a palette has a name and three colours"));
        // One set of keys serves both sorts, because shapes is keyed by the id alone: an item and
        // a skill cannot share an id.
        var ids = new UniqueKeys("shape");
        foreach (var (sort, file) in ShapeFiles(repository))
            foreach (var shape in SkinSource.Parse(file, File.ReadAllText(file)).Elements(SkinSource.Svg + "g"))
            {
                string id = (string)shape.Attribute("id")!;
                // The line number is known only because SkinSource.Parse loads the XML with its
                // line info.
                ids.Add(id, file, ((System.Xml.IXmlLineInfo)shape).LineNumber);
                shapes[id] = (sort, shape);
                fileOfShape[id] = file;
            }
    }

    static string PaletteFile(Repository repository) => Path.Combine(repository.Content, "art", "icons", "palettes.txt");

    /// <summary>All files of shapes: those such as items.svg, and those such as items-pet.svg, in which a feature adds its own.</summary>
    static IEnumerable<(Sort Sort, string File)> ShapeFiles(Repository repository) =>
        from sort in sorts from file in repository.Files("art/icons", sort.File + "*.svg") select (sort, file);

    /// <summary>A job for each file of shapes and for each file of names.</summary>
    public static IEnumerable<Job> Jobs(Repository repository)
    {
        // As this method is an iterator, the files are read, and mistakes in them reported, when
        // the caller starts to enumerate and not at the call.
        var source = new IconSource(repository);
        string colours = PaletteFile(repository);
        foreach (var (sort, file) in ShapeFiles(repository))
        {
            // Only a query, which runs when the job paints. A shape sword and a palette red give
            // the path UI/Texture/icon/sword_red, to which Paint adds .png.
            var wanted = from shape in source.fileOfShape
                         where shape.Value == file
                         from palette in source.palettes
                         select ($"{sort.Folder}/{shape.Key}_{palette.Name}", shape.Key, palette, "");
            yield return new("icons." + Path.GetFileNameWithoutExtension(file), [file, colours],
                output => source.Paint(output, [.. wanted]));
        }
        // Shared by all files of names, so that a path is also compared with those of the other
        // files.
        var paths = new UniqueKeys("picture");
        foreach (string file in repository.Files("art/icons/names", "*.txt"))
        {
            // Run at once, unlike the query above: the inputs of the job are worked out from these
            // shapes, and a wrong line is reported before its job exists.
            var named = source.Named(file, paths).ToArray();
            yield return new("icons.names." + Path.GetFileNameWithoutExtension(file),
                [file, colours, .. named.Select(picture => source.fileOfShape[picture.Shape]).Distinct()],
                output => source.Paint(output, named));
        }
    }

    /// <summary>
    /// Takes lines such as a/b = sword red, with an optional fifth word as the character. Words are
    /// split at spaces, so neither the path nor the character can contain one.
    /// </summary>
    IEnumerable<(string Path, string Shape, Palette Palette, string Character)> Named(string file, UniqueKeys paths)
    {
        foreach (var (words, line) in Lines(file))
        {
            // The count must be tested first, as the tests after it reach up to words[3].
            if (words.Length is not (4 or 5) || words[1] != "=" || !shapes.ContainsKey(words[2]) || Palette(words[3]) is not { } palette)
                throw new SourceException(file, line, "write PATH = SHAPE PALETTE, with a shape and a palette that there are, and perhaps a character");
            paths.Add(words[0], file, line);
            yield return (words[0], words[2], palette, words.ElementAtOrDefault(4) ?? "");
        }
    }

    void Paint(Output output, (string Path, string Shape, Palette Palette, string Character)[] wanted)
    {
        // Each thread writes only to the slot of its own index, so no lock is needed. The pictures
        // are then added in the order of wanted, in whatever order the threads finish.
        var pictures = new byte[wanted.Length][];
        Parallel.For(0, wanted.Length, i => pictures[i] = Paint(wanted[i].Shape, wanted[i].Palette, wanted[i].Character));
        for (int i = 0; i < wanted.Length; i++) output.Add(wanted[i].Path + ".png", pictures[i]);
    }

    byte[] Paint(string name, Palette palette, string character)
    {
        using var picture = new SKSvg();
        var drawing = picture.FromSvg(Draw(name, palette, character));
        using var bitmap = new SKBitmap(new SKImageInfo(Pixels, Pixels, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        // Has to come before the drawing: the shapes themselves are enlarged, not a finished
        // bitmap, which keeps their edges sharp.
        canvas.Scale((float)Pixels / shapes[name].Sort.Size);
        canvas.DrawPicture(drawing);
        canvas.Flush();
        return bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    public bool Has(string shape) => shapes.ContainsKey(shape);
    /// <summary>
    /// Null if no palette has exactly this name, in the same case; callers turn that into an error
    /// with a line number.
    /// </summary>
    public Palette? Palette(string name) => palettes.Find(p => p.Name == name);

    /// <summary>The icon as an SVG document.</summary>
    /// <param name="character">A Chinese character that is written on the shape; empty for none.</param>
    public string Draw(string name, Palette palette, string character = "")
    {
        var (sort, shape) = shapes[name];
        // The frame is filled before it is dyed, so one pass replaces the colour words of frame,
        // shape and character alike. Braces inside a shape stay as they are, since Format
        // interprets only the frame.
        string picture = Dye(string.Format(CultureInfo.InvariantCulture, sort.Frame, Inner(shape) + Lettering.OnIcon(character, sort.Size)), palette);
        return $"<svg xmlns=\"{SkinSource.Svg}\" width=\"{sort.Size}\" height=\"{sort.Size}\"><defs>{Dye(Definitions, palette)}</defs>{picture}</svg>";
    }

    /// <summary>
    /// Takes only the children: attributes on the shape's own g, such as a transform, do not reach
    /// the icon.
    /// </summary>
    static string Inner(XElement shape) => string.Concat(shape.Elements().Select(e => e.ToString(SaveOptions.DisableFormatting)));

    /// <summary>Puts the palette's colours in place of their names.</summary>
    static string Dye(string text, Palette palette) => ColourWord().Replace(text, m => $"{m.Groups[1].Value}=\"" + m.Groups[2].Value switch
    {
        "light" => "#" + palette.Light,
        "mid" => "#" + palette.Mid,
        "dark" => "#" + palette.Dark,
        _ => $"url(#{m.Groups[2].Value})",
    } + "\"");

    /// <summary>
    /// Matches whole attribute values only: fill="mid" gets the palette's colour, stroke="gold"
    /// becomes stroke="url(#gold)", and id="main" stays. The words main and gold stand for
    /// gradients in Definitions, so another such word needs an entry in both places.
    /// </summary>
    [GeneratedRegex("(fill|stroke|stop-color)=\"(main|light|mid|dark|gold)\"")]
    private static partial Regex ColourWord();

    static IEnumerable<(string[] Words, int Line)> Lines(string file) => File.ReadLines(file)
        .Select(static (text, i) => (text.Split(' ', StringSplitOptions.RemoveEmptyEntries), i + 1))
        .Where(static l => l.Item1.Length > 0 && l.Item1[0][0] != '#');

    /// <summary>
    /// Each icon carries these parts with it, so that its references also hold once it stands in
    /// the skin. The circle of the clip path is measured for skills, which are 80 wide, and has to
    /// change along with that size.
    /// </summary>
    const string Definitions = """
        <linearGradient id="main" x1="0" y1="0" x2=".7" y2="1"><stop offset="0" stop-color="light"/><stop offset=".5" stop-color="mid"/><stop offset="1" stop-color="dark"/></linearGradient>
        <linearGradient id="gold" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#FFF3C8"/><stop offset=".5" stop-color="#D9A441"/><stop offset="1" stop-color="#7A4F16"/></linearGradient>
        <linearGradient id="white" x1=".7" y1="0" x2=".3" y2="1"><stop offset=".15" stop-color="#fff"/><stop offset=".6" stop-color="light"/>
            <stop offset="1" stop-color="mid"/></linearGradient>
        <radialGradient id="disc" cx=".5" cy=".45" r=".6"><stop offset="0" stop-color="mid"/><stop offset=".6" stop-color="dark"/>
            <stop offset="1" stop-color="#0A0810"/></radialGradient>
        <clipPath id="round"><circle cx="40" cy="40" r="39"/></clipPath>
        <filter id="glow" x="-30%" y="-30%" width="160%" height="160%"><feGaussianBlur stdDeviation="3.5"/></filter>
        <filter id="shadow" x="-30%" y="-30%" width="160%" height="160%"><feGaussianBlur stdDeviation="1.6"/></filter>
        """;
}
