using System.Text.RegularExpressions;

namespace Check;

/// <summary>
/// Checks that each number which both client and realm name, such as the ID of an item, a map or an action, stands only once, in src/Rules. With two
/// copies, one of them would be forgotten at a change. The number of a refusal may stand only where that refusal is declared, as the player would
/// otherwise read the text of another one.
/// </summary>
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

    /// <summary>Finds the long numbers in the code of a project.</summary>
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

    /// <summary>True for round numbers, which are units or the borders of ranges.</summary>
    static bool IsRound(string number) => number.Trim('-', '0').Length == 1;

    /// <summary>Finds numbers with six digits or more. A number at the beginning of a string is left out, as it is the key of a text.</summary>
    [GeneratedRegex(@"(?<![\w.""-])-?[1-9](_?\d){5,}")]
    private static partial Regex LongNumber();
}
