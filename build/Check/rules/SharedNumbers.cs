using System.Text.RegularExpressions;

namespace Check;

/// <summary>The number of an item, a map, an action, a result or whatever else client and realm both name stands once, in src/Rules:
/// where each end has its own, one of them is forgotten when it changes. And a refusal's number stands only where that refusal is declared:
/// where a second one takes it, the player reads the words of the first.</summary>
sealed partial class SharedNumbers : Rule
{
    public override void Check(Report report)
    {
        var realm = In(report.Root, "Realm").ToLookup(use => use.Number, use => use.Place);
        foreach (var (number, place) in In(report.Root, "Client"))
            if (realm[number].FirstOrDefault() is { } other) report.Add($"{place}: {number} stands also in {other}, and belongs into src/Rules");
        var refusals = In(report.Root, "Rules").Concat(In(report.Root, "Realm")).Where(use => use.Number[0] == '-');
        foreach (var uses in refusals.GroupBy(use => use.Number, use => use.Place))
            foreach (string place in uses.Skip(1)) report.Add($"{place}: {uses.Key} is the number of another refusal, in {uses.First()}");
    }

    /// <summary>The long numbers in the code of a project.</summary>
    public static IEnumerable<(string Number, string Place)> In(string root, string project) =>
        from file in Directory.EnumerateFiles(Path.Combine(root, "src", project), "*.cs", SearchOption.AllDirectories)
        let name = Path.GetRelativePath(root, file)
        where !name.Contains("/obj/")
        from line in File.ReadLines(file).Index()
        where !line.Item.TrimStart().StartsWith("//")
        from match in LongNumber().Matches(line.Item)
        let number = match.Value.Replace("_", "")
        where !IsRound(number)
        select (number, $"{name}:{line.Index + 1}");

    /// <summary>Units, and the borders of ranges.</summary>
    static bool IsRound(string number) => number.Trim('-', '0').Length == 1;

    /// <summary>Six digits or more. What begins a quotation is the key of a text.</summary>
    [GeneratedRegex(@"(?<![\w.""-])-?[1-9](_?\d){5,}")]
    private static partial Regex LongNumber();
}
