using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Check;

/// <summary>Checks that every sound is played somewhere, and that every map which the player can enter has its music.</summary>
sealed partial class Sounds : Rule
{
    const string Root = "Sound/";
    /// <summary>Two files that name sounds without playing them: one loads them at the start, the other one lists their kinds.</summary>
    const string Preloads = "AudioManager.Interface.cs", Kinds = "UIMusicEffect_Type.cs";

    public override void Check(Report report)
    {
        string[] code = [.. from file in Directory.EnumerateFiles(Path.Combine(report.Root, "src/Client"), "*.cs", SearchOption.AllDirectories)
                            where Path.GetFileName(file) is not (Preloads or Kinds) && !file.Contains("/obj/")
                            select File.ReadAllText(file)];
        HashSet<string> played = [.. code.SelectMany(text => Quoted().Matches(text)).Select(match => match.Groups[1].Value),
            .. from table in GameTables.Names
               from row in GameTables.Table(table).Rows
               from cell in row.Cells.Attributes()
               where cell.Value.StartsWith(Root, StringComparison.Ordinal)
               select cell.Value];
        string preloads = File.ReadAllText(Directory.EnumerateFiles(Path.Combine(report.Root, "src/Client"), Preloads, SearchOption.AllDirectories).Single());
        foreach (Match kind in Kind().Matches(preloads))
            if (code.Any(text => Regex.IsMatch(text, $@"\b{kind.Groups[1].Value}\b"))) played.Add(kind.Groups[2].Value);
        foreach (Match path in Clicked().Matches(preloads)) played.Add(path.Groups[1].Value);

        foreach (string file in Directory.EnumerateFiles(Path.Combine(report.Root, "content/sounds"))
            .Where(file => !file.EndsWith(".md", StringComparison.Ordinal)))
            foreach (var (index, line) in File.ReadLines(file).Index())
                if (line.StartsWith("as ", StringComparison.Ordinal) && !line[3..].Split(',').Any(path => played.Contains(Root + path.Trim())))
                    report.Add($"{Path.GetFileName(file)}:{index + 1}: nothing plays this sound");

        foreach (var (id, map) in GameTables.Table("Map").Rows)
            if (map.Attribute("mapCate")?.Value is not (null or "0") && map.Attribute("defaultSound") is null)
                report.Add($"Map.xml: row {id} has no music");
    }

    [GeneratedRegex("\"(Sound/[^\"]+)\"")]
    private static partial Regex Quoted();

    /// <summary>Finds a kind of the interface's sounds and its path.</summary>
    [GeneratedRegex("""\((UIMusicType_\w+), "(Sound/[^"]+)"\)""")]
    private static partial Regex Kind();

    /// <summary>Finds the sounds of buttons.</summary>
    [GeneratedRegex("(?:=>|\\?|:) \"(Sound/[^\"]+)\"")]
    private static partial Regex Clicked();
}
