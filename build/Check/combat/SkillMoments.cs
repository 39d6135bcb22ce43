using System.Text.RegularExpressions;
using Qinglan;

namespace Check;

/// <summary>Checks that figures have each function that is called at a moment of a clip. The game does not report a misspelt name, but leaves out the
/// call.</summary>
sealed partial class SkillMoments : Rule
{
    public override void Check(Report report)
    {
        HashSet<string> functions = [.. from type in (Type[])[typeof(CharacterAnimCallback), typeof(MonsterAnimCallback)]
                                        from method in type.GetMethods()
                                        select method.Name];
        foreach (string name in (string[])["moments.txt", "AnimationEvent.xml"])
            foreach (string file in Directory.EnumerateFiles(Path.Combine(report.Root, "content/tables"), name, SearchOption.AllDirectories))
                foreach (var (index, line) in File.ReadLines(file).Index())
                    foreach (Match call in Call().Matches(line))
                        if (call.Groups["function"].Value is var function && !functions.Contains(function))
                            report.Add($"{Path.GetRelativePath(report.Root, file)}:{index + 1}: figures have no function {function}");
    }

    /// <summary>Finds the name of a function, either behind a skill and a count or in a cell.</summary>
    [GeneratedRegex(@"(^\d+\s+\d+\s+|functionName\d+="")(?<function>\w+)")] private static partial Regex Call();
}
