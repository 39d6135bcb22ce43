using System.Text;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Pack;

/// <summary>Puts the single pictures of the skin into one document, each named like its file.</summary>
static partial class SkinSource
{
    static readonly XNamespace svg = "http://www.w3.org/2000/svg";

    public static byte[] Join(Repository repository)
    {
        string defs = Path.Combine(repository.Content, "art", "common.defs");
        var shared = Parse(defs, $"<defs xmlns=\"{svg}\">{File.ReadAllText(defs)}</defs>");
        var names = shared.Descendants().Select(e => (string?)e.Attribute("id")).OfType<string>().ToHashSet();
        var atlas = new XElement("atlas", shared);
        foreach (string file in repository.Files("art/skin", "*.svg"))
        {
            var picture = Parse(file, File.ReadAllText(file));
            CheckReferences(file, picture, names);
            picture.SetAttributeValue("id", Path.GetFileNameWithoutExtension(file));
            atlas.Add(picture);
        }
        return Encoding.UTF8.GetBytes(atlas.ToString(SaveOptions.DisableFormatting));
    }

    static XElement Parse(string file, string text)
    {
        try
        {
            return XElement.Parse(text, LoadOptions.SetLineInfo);
        }
        catch (XmlException e)
        {
            throw new SourceException(file, e.LineNumber, e.Message);
        }
    }

    /// <summary>A missing gradient would draw nothing, without a word.</summary>
    static void CheckReferences(string file, XElement picture, HashSet<string> shared)
    {
        var own = picture.Descendants().Select(e => (string?)e.Attribute("id")).OfType<string>().ToHashSet();
        foreach (var element in picture.Descendants())
            foreach (var attribute in element.Attributes())
                if (Reference().Match(attribute.Value) is { Success: true } m && !own.Contains(m.Groups[1].Value) && !shared.Contains(m.Groups[1].Value))
                    throw new SourceException(file, ((IXmlLineInfo)element).LineNumber, $"nothing is called {m.Groups[1].Value}");
    }

    [GeneratedRegex(@"^url\(#([^)]+)\)$")]
    private static partial Regex Reference();
}
