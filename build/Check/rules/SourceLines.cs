using System.Text.RegularExpressions;

namespace Check;

/// <summary>Lines of code keep to the width of .editorconfig, which the compiler does not look at. Quoted markup may be wider.
/// And whoever searches finds: each part of a class in a file that bears its name, and whatever sets the state that all share by "name =".</summary>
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
                Type? type = null;
                foreach (var (index, line) in File.ReadLines(file).Index())
                {
                    string place = $"{name}:{index + 1}";
                    if (line.Length > Width && !IsMarkup(line)) report.Add($"{place}: wider than {Width} characters");
                    if (ClassName().Match(line) is { Success: true } found)
                    {
                        type = typeof(Qinglan.Game).Assembly.GetType("Qinglan." + found.Groups["name"].Value);
                        // The rows of a table stand where it is read.
                        if (found.Groups["part"].Success && !name.Contains("/tables/")) parts.Add((found.Groups["name"].Value, Path.GetFileName(file), place));
                    }
                    if (name.StartsWith("src/Client/") && SeveralAtOnce().Match(line) is { Success: true } several
                        && several.Groups["to"].Value.Split(',').FirstOrDefault(to => SharedState.Holds(type, to.Trim())) is { } shared)
                        report.Add($"{place}: others read {shared.Trim()}, so it is set in a line of its own");
                }
            }
        foreach (var part in parts.GroupBy(part => part.Class).Where(all => all.Select(part => part.File).Distinct().Count() > 1).SelectMany(all => all))
            if (!part.File.StartsWith(part.Class + ".", StringComparison.OrdinalIgnoreCase))
                report.Add($"{part.Place}: this part of {part.Class} belongs into a file {part.Class}.Concern.cs");
    }

    static bool IsMarkup(string line) => line.TrimStart().StartsWith('<') || line.Contains("\"\"\"");

    [GeneratedRegex(@"^[a-z ]*?(?<part>partial )?class (?<name>\w+)")] private static partial Regex ClassName();
    /// <summary>Such as "(a, b) = (1, 2)".</summary>
    [GeneratedRegex(@"(^|[;{>)]|\belse)\s*\((?<to>[A-Za-z_][\w.!?]*(, [A-Za-z_][\w.!?]*)+)\) = ")] private static partial Regex SeveralAtOnce();
}
