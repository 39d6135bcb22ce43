using System.Globalization;
using System.Xml;

namespace Rules;

/// <summary>A static table as plain text: ID, then column, then the cell's text. Cells without text are left out.</summary>
public static class RawTable
{
    public static Dictionary<int, Dictionary<string, string>> Read(TextReader text) => Read(text, []);

    /// <summary>Reads a table, and adds its rows to the given ones. Elements without a valid ID are skipped.</summary>
    public static Dictionary<int, Dictionary<string, string>> Read(
        TextReader text, Dictionary<int, Dictionary<string, string>> rows)
    {
        using var xml = XmlReader.Create(text);
        while (xml.Read())
        {
            if (xml.NodeType != XmlNodeType.Element || !xml.HasAttributes) continue;
            if (!int.TryParse(xml.GetAttribute("ID"), NumberStyles.Integer, CultureInfo.InvariantCulture, out int id)) continue;
            while (xml.MoveToNextAttribute())
                if (xml.Value.Length > 0) Put(rows, id, xml.Name, xml.Value);
        }
        return rows;
    }

    public static void Put(Dictionary<int, Dictionary<string, string>> rows, int id, string column, string text)
    {
        if (!rows.TryGetValue(id, out var row)) rows[id] = row = [];
        row[column] = text;
    }
}
