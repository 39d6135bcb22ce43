using System.Text.RegularExpressions;

namespace Check;

/// <summary>Collects all faults, so that they are printed together at the end.</summary>
sealed partial class Report(string root)
{
    readonly RowPlaces rows = new();
    readonly List<(string File, string Fault)> faults = [];
    readonly ILookup<string, string> sources = Directory.EnumerateFiles(Path.Combine(root, "content"), "*", SearchOption.AllDirectories)
        .ToLookup(f => Path.GetFileNameWithoutExtension(f), f => Path.GetRelativePath(root, f));

    public string Root => root;
    public int Count => faults.Count;

    /// <summary>Adds a fault in the form "file:line: text". The name of a file is completed to the path of its source if only one file has this name,
    /// or if the text begins with the row of a table.</summary>
    public void Add(string fault)
    {
        int colon = Math.Max(fault.IndexOf(':'), 0);
        string file = fault[..colon];
        string[] known = [.. sources[Path.GetFileNameWithoutExtension(file)]];
        if (TableRow().Match(fault) is { Success: true } row && rows.Find(row.Groups[1].Value, row.Groups[2].Value) is { } place) file = place;
        else if (known.Length == 1 && !file.EndsWith(".cs")) file = known[0];
        if (!faults.Contains((file, fault[colon..]))) faults.Add((file, fault[colon..]));
    }

    [GeneratedRegex(@"^(\w+)\.xml: row (\w+)")] private static partial Regex TableRow();

    public void Print()
    {
        foreach (var (file, fault) in faults.OrderBy(f => f.File, StringComparer.Ordinal)) Console.WriteLine(file + fault);
        Console.WriteLine(Count == 0 ? "The content is sound." : $"Faults in the content: {Count}");
    }
}
