/*
 * Turns the lines of a names file into entries that SkinSource.Join adds to the skin. Read tells
 * the forms of a line apart by two patterns; Picture then has Lettering or IconSource draw, or
 * passes a name on. A drawing starts with <, which a passed name cannot, and SkinSource relies on
 * this to tell the two apart.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Pack;

/// <summary>Reads a file of content/art/names: pictures that the game asks for by fixed names.</summary>
sealed partial class SkinNames(string file, IconSource icons)
{
    /// <summary>For each line the names of a picture, and the picture itself: an SVG document, the name of another sprite or the path of a
    /// texture.</summary>
    public IEnumerable<(string[] Names, int Line, string Picture)> Read()
    {
        int number = 0;
        foreach (string text in File.ReadLines(file))
        {
            number++;
            if (text.Length == 0 || text[0] == '#') continue;
            if (Digits().Match(text) is { Success: true } digits)
            {
                // One line makes twelve entries: digits hit red gives hit0 to hit9, hit+ and hit-.
                foreach (char c in "0123456789+-")
                    yield return ([digits.Groups[1].Value + c], number, Lettering.Digit(c, Palette(digits.Groups[2].Value, number)));
                continue;
            }
            var form = Form().Match(text);
            if (!form.Success) throw new SourceException(file, number, "write NAME = SPRITE, NAME = SHAPE PALETTE or NAME = FRAME \"TEXT\" PALETTE");
            yield return (form.Groups["names"].Value.Split(' ', StringSplitOptions.RemoveEmptyEntries), number, Picture(form, number));
        }
    }

    string Picture(Match form, int line)
    {
        string what = form.Groups["what"].Value;
        // Without a palette nothing is drawn, and SkinSource.AddNamed checks the name later.
        if (!form.Groups["palette"].Success) return what;
        var palette = Palette(form.Groups["palette"].Value, line);
        if (form.Groups["text"].Success)
            return Lettering.Write(what, form.Groups["text"].Value, palette)
                ?? throw new SourceException(file, line, $"text stands in a tag, a seal or a word, not in a {what}");
        return icons.Has(what) ? icons.Draw(what, palette) : throw new SourceException(file, line, $"there is no shape {what}");
    }

    Palette Palette(string name, int line) => icons.Palette(name) ?? throw new SourceException(file, line, $"there is no palette {name}");

    /// <summary>
    /// In a b = word "Hi" red, the names are a and b, what is word, the text is Hi and the palette
    /// red.
    /// </summary>
    [GeneratedRegex("""^(?<names>[^=]+) = (?<what>[\w/]+)( "(?<text>[^"]+)")?( (?<palette>\w+))?$""")]
    private static partial Regex Form();

    [GeneratedRegex(@"^digits (\w+) (\w+)$")]
    private static partial Regex Digits();
}
