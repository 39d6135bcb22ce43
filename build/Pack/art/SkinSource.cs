/*
 * Builds one XML document: an atlas that begins with shared definitions and then holds an svg
 * element for each drawing and a same element for each further name. Join keeps a fixed order of
 * steps, with the named entries last, because they may refer to sprites added before them.
 * Drawings enter through Add, which parses and checks them and claims their name in sprites.
 * IconSource reads its shapes through the same Parse.
 */
using System.Text;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;

namespace Pack;

/// <summary>Puts all pictures of the skin into one document: those drawn one by one, each named like its file, the icons
/// of functions, and those that content/art/names lists.</summary>
sealed partial class SkinSource
{
    public static readonly XNamespace Svg = "http://www.w3.org/2000/svg";

    readonly XElement shared;
    readonly XElement atlas;
    /// <summary>
    /// The ids of common.defs, to which any picture may refer, and the names given so far, both of
    /// drawings and of further names for them.
    /// </summary>
    readonly HashSet<string> sharedNames, sprites = [];

    SkinSource(Repository repository)
    {
        const string defs = "content/art/common.defs";
        // The defs element gives the content a root and the SVG namespace. Its tag adds no line
        // break, so line numbers in errors still match the file.
        shared = Parse(defs, $"<defs xmlns=\"{Svg}\">{File.ReadAllText(Path.Combine(repository.Root, defs))}</defs>");
        sharedNames = NamesIn(shared);
        atlas = new("atlas", shared);
    }

    public static byte[] Join(Repository repository)
    {
        var skin = new SkinSource(repository);
        foreach (string file in repository.Files("art/skin", "*.svg"))
            skin.Add(Path.GetRelativePath(repository.Root, file), Path.GetFileNameWithoutExtension(file), File.ReadAllText(file));
        foreach (string file in repository.Files("art/icons", "functions*.svg")) skin.AddFunctions(file);
        foreach (string file in repository.Files("art/icons", "faces.svg")) skin.AddFaces(file);
        var icons = new IconSource(repository);
        // Sorting needs all entries, so each names file is read to its end before the first entry
        // is added. The sort is stable: within each of the two groups the order of files and lines
        // stays, so a name that refers to another alias must come after it.
        var named = from file in repository.Files("art/names", "*.txt")
                    from entry in new SkinNames(file, icons).Read()
                    orderby entry.Picture.StartsWith('<') descending // The drawn pictures come first: the others may refer to them.
                    select (file, entry);
        foreach (var (file, (names, line, picture)) in named) skin.AddNamed(file, names, line, picture);
        return Encoding.UTF8.GetBytes(skin.atlas.ToString(SaveOptions.DisableFormatting));
    }

    /// <summary>Adds each pictogram of a file twice: on a disc of jade, and alone.</summary>
    void AddFunctions(string file)
    {
        foreach (var figure in Parse(file, File.ReadAllText(file)).Elements(Svg + "g"))
        {
            string name = (string)figure.Attribute("id")!;
            string inner = string.Concat(figure.Elements().Select(e => e.ToString(SaveOptions.DisableFormatting)));
            // Parts with fill="cut" are holes in the figure. In solid they lose that fill and take
            // the one of the group around them, which closes the shadow; in cut they get a dark
            // green.
            string solid = inner.Replace("fill=\"cut\"", ""), cut = inner.Replace("\"cut\"", "\"#16302A\"");
            Add(file, "ico_" + name, string.Format(System.Globalization.CultureInfo.InvariantCulture, Disc, solid, cut));
            // Figures are drawn in a square of 64 and shown here at half that size. The gradient
            // gold is not defined in this text, so common.defs must have it, or CheckReferences
            // refuses the picture.
            Add(file, "pic_" + name, $"""<svg xmlns="{Svg}" width="32" height="32" viewBox="0 0 64 64"><g fill="url(#gold)">{cut}</g></svg>""");
        }
    }

    /// <summary>Adds the two frames of each face of the chat. The first group of the file is the head that all faces share.</summary>
    void AddFaces(string file)
    {
        const string pen = """fill="none" stroke="#5A3410" stroke-width="2.400" stroke-linecap="round" stroke-linejoin="round" """;
        var groups = Parse(file, File.ReadAllText(file)).Elements(Svg + "g").ToList();
        foreach (var face in groups.Skip(1))
            foreach (string frame in (string[])["1", "2"])
            {
                // A part with class 1 or 2 appears only in that frame, a part without a class in
                // both. The head comes first, so that the face is painted over it.
                string parts = string.Concat(groups[0].Elements().Concat(face.Elements()).Where(e => ((string?)e.Attribute("class") ?? frame) == frame));
                Add(file, $"{face.Attribute("id")!.Value}-{frame}", $"""<svg xmlns="{Svg}" width="48" height="48"><g {pen}>{parts}</g></svg>""");
            }
    }

    /// <summary>
    /// A picture that is no drawing must be the name of a sprite already added. If it contains a
    /// slash, it passes as the path of a texture without being looked up.
    /// </summary>
    void AddNamed(string file, string[] names, int line, string picture)
    {
        foreach (string name in names)
            if (sprites.Contains(name)) throw new SourceException(file, line, $"there is a sprite {name} already");
        // The name to which the others will point. The line a b = sword red draws a and makes b
        // the same as a; a later c = a draws nothing and makes c the same as a.
        string first = picture;
        if (picture.StartsWith('<')) Add(file, first = names[0], picture);
        else if (!sprites.Contains(picture) && !picture.Contains('/')) throw new SourceException(file, line, $"there is no sprite {picture}");
        foreach (string name in names.Where(n => n != first))
        {
            sprites.Add(name);
            atlas.Add(new XElement("same", new XAttribute("id", name), new XAttribute("as", first)));
        }
    }

    void Add(string file, string name, string text)
    {
        var picture = Parse(file, text);
        CheckReferences(file, picture);
        picture.SetAttributeValue("id", name);
        if (!sprites.Add(name)) throw new SourceException(file, 1, $"there is a sprite {name} already");
        atlas.Add(picture);
    }

    /// <exception cref="SourceException">The text is no XML, or one of its paths is wrong.</exception>
    public static XElement Parse(string file, string text)
    {
        try
        {
            // Without SetLineInfo, the line numbers that later checks take from the elements would
            // all be 0.
            var picture = XElement.Parse(text, LoadOptions.SetLineInfo);
            CheckPaths(file, picture);
            return picture;
        }
        catch (XmlException e)
        {
            throw new SourceException(file, e.LineNumber, e.Message);
        }
    }

    /// <summary>Refuses references to gradients and other parts that do not exist: they would draw nothing, without an error.</summary>
    void CheckReferences(string file, XElement picture)
    {
        // A reference may lead to an id in the picture itself or in common.defs, but not to one in
        // another picture.
        var own = NamesIn(picture);
        foreach (var element in picture.Descendants())
            foreach (var attribute in element.Attributes())
                if (Reference().Match(attribute.Value) is { Success: true } m && !own.Contains(m.Groups[1].Value) && !sharedNames.Contains(m.Groups[1].Value))
                    throw new SourceException(file, ((IXmlLineInfo)element).LineNumber, $"nothing is called {m.Groups[1].Value}");
    }

    /// <summary>Refuses faulty paths: they would draw nothing, without an error.</summary>
    static void CheckPaths(string file, XElement picture)
    {
        foreach (var element in picture.Descendants(Svg + "path"))
        {
            // A path without data is given a question mark, which cannot be parsed, so it is
            // refused like a faulty one. Skia reports both by returning null, not by an exception.
            using var path = SKPath.ParseSvgPathData((string?)element.Attribute("d") ?? "?");
            if (path is null) throw new SourceException(file, ((IXmlLineInfo)element).LineNumber, "there is a slip in the path");
        }
    }

    static HashSet<string> NamesIn(XElement element) =>
        [.. element.Descendants().Select(e => (string?)e.Attribute("id")).OfType<string>()];

    /// <summary>
    /// Matches only if the whole value is a reference: url(#gold) gives gold.
    /// </summary>
    [GeneratedRegex(@"^url\(#([^)]+)\)$")]
    private static partial Regex Reference();

    /// <summary>
    /// A format string: {0} is the solid figure for the shadow, {1} the golden one. The transform
    /// centres the figure: its middle, 32, comes to 32 × 0.6 + 10.8 = 30, the middle of the disc.
    /// </summary>
    const string Disc = """
        <svg xmlns="http://www.w3.org/2000/svg" width="60" height="60" viewBox="0 0 60 60">
        <defs><radialGradient id="m" cx=".5" cy=".3" r=".75"><stop offset="0" stop-color="#3B7A6A"/><stop offset=".6" stop-color="#1D453C"/><stop offset="1" stop-color="#0E2520"/></radialGradient></defs>
        <circle cx="30" cy="31.5" r="27" opacity=".55" filter="url(#b1)"/><circle cx="30" cy="30" r="26.5" fill="url(#m)"/>
        <circle cx="30" cy="30" r="26.5" fill="none" stroke="#2B1C09" stroke-width="4"/><circle cx="30" cy="30" r="26.5" fill="none" stroke="url(#gold)" stroke-width="2.2"/>
        <g transform="translate(10.8 10.8) scale(.6)"><g fill="#0A1F1A" stroke="#0A1F1A" stroke-width="6" stroke-linejoin="round" opacity=".8" transform="translate(0 2)">{0}</g><g fill="url(#gold)">{1}</g></g>
        </svg>
        """;
}
