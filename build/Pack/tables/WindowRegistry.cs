using System.Xml.Linq;

namespace Pack.Tables;

/// <summary>Writes the registry of windows: a row for every layout that lies in content/ui itself. Where a window differs
/// from the others, the first line of its layout says so: <c>#window viewClass=MailView ShowGuide=1</c></summary>
static class WindowRegistry
{
    const string Mark = "#window ";

    public static string Of(string folder)
    {
        var files = Directory.GetFiles(folder, "*.layout").Order(StringComparer.Ordinal);
        return new XElement("Root", files.Select(Row)).ToString();
    }

    static XElement Row(string file)
    {
        string name = Path.GetFileNameWithoutExtension(file);
        var row = new XElement("Window", new XAttribute("Name", name), new XAttribute("Source", "UI/Prefab/" + name),
            new XAttribute("Scale", "1,1,1"), new XAttribute("Parent", "Camera"), new XAttribute("openMusice", "1"));
        string first = File.ReadLines(file).FirstOrDefault("");
        if (!first.StartsWith(Mark, StringComparison.Ordinal)) return row;
        foreach (string word in first[Mark.Length..].Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (word.Split('=') is not [var column, var value]) throw new SourceException(file, 1, $"\"{word}\" is not written column=value");
            row.SetAttributeValue(column, value);
        }
        return row;
    }
}
