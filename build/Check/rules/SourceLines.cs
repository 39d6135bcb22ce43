using System.Text.RegularExpressions;

namespace Check;

/// <summary>
/// Checks the form of the source code. Lines keep to the width in .editorconfig, which the compiler does not check; only quoted markup may be wider.
/// Each part of a class stands in a file that begins with the name of the class. A value that many classes read is set in a line of its own, so that
/// a search for "name =" finds it. At most three fields of a message are read in one line, as nobody would notice two swapped ones in a longer list.
/// </summary>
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
                    // The classes for the rows of a table are left out, as they stand in the file that reads the table.
                    if (line.Contains("partial class ") && ClassIn(line) is { } part && !name.Contains("/tables/"))
                        parts.Add((part, Path.GetFileName(file), place));
                }
            }
        foreach (var all in parts.GroupBy(part => part.Class).Where(all => all.DistinctBy(part => part.File).Count() > 1))
            foreach (var part in all.Where(part => !part.File.StartsWith(all.Key + ".", StringComparison.OrdinalIgnoreCase)))
                report.Add($"{part.Place}: this part of {all.Key} belongs into a file of its own, named {all.Key}.Concern.cs after what it is about");
    }

    /// <summary>Finds the name of the class that begins in this line. Nested classes are left out.</summary>
    public static string? ClassIn(string line) => ClassName().Match(line) is { Success: true } found ? found.Groups["name"].Value : null;

    static bool IsMarkup(string line) => line.TrimStart().StartsWith('<') || line.Contains("\"\"\"");

    /// <summary>Finds an assignment of more than three fields of a message, such as "(a, b, c, d) = (r…".</summary>
    [GeneratedRegex(@"\([^(),]+(, [^(),]+){3,}\) = \(.*\br\.\w+\(")] private static partial Regex ManyFields();
    [GeneratedRegex(@"^([a-z]+ )*class (?<name>\w+)")] private static partial Regex ClassName();
}
