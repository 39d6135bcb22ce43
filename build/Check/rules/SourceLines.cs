using System.Text.RegularExpressions;

namespace Check;

/// <summary>Lines of code keep to the width of .editorconfig, which the compiler does not look at. Quoted markup may be wider.
/// And whoever searches finds: each part of a class in a file that bears its name, and whatever sets the state that all share by "name =".
/// Where many fields of a message are read in one line, nobody sees that two are swapped.</summary>
sealed partial class SourceLines : Rule
{
    const int Width = 160;

    public override void Check(Report report)
    {
        List<(string Class, string File, string Place)> parts = [];
        foreach (string folder in (string[])["src", "build", "tests", "bench"])
            foreach (string file in Directory.EnumerateFiles(Path.Combine(report.Root, folder), "*.cs", SearchOption.AllDirectories))
            {
                string name = Path.GetRelativePath(report.Root, file);
                if (name.Contains("/obj/")) continue;
                var shared = name.StartsWith("src/Client/") ? new SharedState() : null;
                foreach (var (index, line) in File.ReadLines(file).Index())
                {
                    string place = $"{name}:{index + 1}";
                    if (line.Length > Width && !IsMarkup(line)) report.Add($"{place}: wider than {Width} characters");
                    if (shared?.SetAmongOthers(line) is { } set)
                        report.Add($"{place}: others read {set}, and search for \"{set.Split('.')[^1]} =\": set it in a line of its own");
                    if (ManyFields().IsMatch(line)) report.Add($"{place}: reads more than three fields of a message: give each a line of its own");
                    // The rows of a table stand where it is read.
                    if (line.Contains("partial class ") && ClassIn(line) is { } part && !name.Contains("/tables/"))
                        parts.Add((part, Path.GetFileName(file), place));
                }
            }
        foreach (var all in parts.GroupBy(part => part.Class).Where(all => all.DistinctBy(part => part.File).Count() > 1))
            foreach (var part in all.Where(part => !part.File.StartsWith(all.Key + ".", StringComparison.OrdinalIgnoreCase)))
                report.Add($"{part.Place}: this part of {all.Key} belongs into a file of its own, named {all.Key}.Concern.cs after what it is about");
    }

    /// <summary>The class that begins in this line. One within another is not meant.</summary>
    public static string? ClassIn(string line) => ClassName().Match(line) is { Success: true } found ? found.Groups["name"].Value : null;

    static bool IsMarkup(string line) => line.TrimStart().StartsWith('<') || line.Contains("\"\"\"");

    /// <summary>Such as "(a, b, c, d) = (r…".</summary>
    [GeneratedRegex(@"\([^(),]+(, [^(),]+){3,}\) = \(.*\br\.\w+\(")] private static partial Regex ManyFields();
    [GeneratedRegex(@"^([a-z]+ )*class (?<name>\w+)")] private static partial Regex ClassName();
}
