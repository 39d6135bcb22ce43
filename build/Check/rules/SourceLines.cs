namespace Check;

/// <summary>Lines of code keep to the width of .editorconfig, which the compiler does not look at. Quoted markup may be wider.</summary>
sealed class SourceLines : Rule
{
    const int Width = 160;

    public override void Check(Report report)
    {
        foreach (string folder in (string[])["src", "build", "tests", "bench"])
            foreach (string file in Directory.EnumerateFiles(Path.Combine(report.Root, folder), "*.cs", SearchOption.AllDirectories))
            {
                string name = Path.GetRelativePath(report.Root, file);
                if (name.Contains("/obj/")) continue;
                foreach (var (index, line) in File.ReadLines(file).Index())
                    if (line.Length > Width && !IsMarkup(line)) report.Add($"{name}:{index + 1}: wider than {Width} characters");
            }
    }

    static bool IsMarkup(string line) => line.TrimStart().StartsWith('<') || line.Contains("\"\"\"");
}
