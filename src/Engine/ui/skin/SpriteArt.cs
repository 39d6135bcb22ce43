using System.Globalization;
using System.Xml;

namespace Engine;

/// <summary>A picture of the interface as it was drawn: lines and colours, no pixels.</summary>
/// <param name="Slice">Borders left, top, right and bottom that keep their size when the sprite is stretched.</param>
/// <param name="Outset">How far shadow and ornaments reach beyond the widget.</param>
sealed record SpriteArt(string Name, float Width, float Height, Vector4 Slice, float Outset, string Svg)
{
    /// <summary>Reads all sprites of an atlas: an XML document with the shared definitions and one svg element for each.</summary>
    /// <param name="names">Further names of sprites.</param>
    public static List<SpriteArt> ReadAll(Stream stream, out Dictionary<string, string> names)
    {
        names = [];
        using var reader = XmlReader.Create(stream);
        string shared = "";
        var arts = new List<SpriteArt>();
        reader.MoveToContent();
        reader.Read();
        while (reader.NodeType is not (XmlNodeType.EndElement or XmlNodeType.None))
        {
            if (reader.NodeType != XmlNodeType.Element) reader.Read();
            else if (reader.Name == "defs") shared = reader.ReadOuterXml();
            else if (reader.Name == "same")
            {
                names[reader.GetAttribute("id")!] = reader.GetAttribute("as")!;
                reader.Read();
            }
            else arts.Add(Read(reader, shared));
        }
        return arts;
    }

    static SpriteArt Read(XmlReader reader, string shared)
    {
        string name = reader.GetAttribute("id") ?? "";
        float[] slice = Numbers(reader.GetAttribute("data-slice") ?? "0 0 0 0");
        var (width, height) = (Number("width"), Number("height"));
        float outset = Number("data-outset");
        string svg = reader.ReadOuterXml();
        return new(name, width, height, new(slice), outset, svg.Insert(svg.IndexOf('>') + 1, shared));

        float Number(string attribute) => Numbers(reader.GetAttribute(attribute) ?? "0")[0];
    }

    static float[] Numbers(string text) =>
        [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(n => float.Parse(n, CultureInfo.InvariantCulture))];
}
