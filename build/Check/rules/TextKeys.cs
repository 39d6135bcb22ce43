using System.Text.RegularExpressions;
using Mono.Cecil.Rocks;
using Qinglan;

namespace Check;

/// <summary>Checks that there is a text for each key in the code, and for each refusal of the realm. Otherwise the player would read the
/// key.</summary>
sealed partial class TextKeys : Rule
{
    public override void Check(Report report)
    {
        HashSet<string> known = [.. from file in Directory.EnumerateFiles(Path.Combine(report.Root, "content/texts/zh_cn"))
                                    from line in File.ReadLines(file)
                                    where line.Contains('=')
                                    select line.Split('=')[0].Trim()];
        var named =
            from program in (Type[])[typeof(LanguageManager), typeof(Realm.ScriptMessages)]
            from type in Programs.With(program).GetTypes()
            from method in type.Methods.Where(method => method.HasBody)
            from at in method.Body.Instructions
            where at.Operand is string key && Key().IsMatch(key) && !known.Contains(key)
            where at.Uses(method).Any(use => (use.Method.DeclaringType.Name, use.Method.Name, use.Argument)
                is (nameof(LanguageManager), _, 0) or (_, nameof(Realm.ScriptMessages.Notice), 0) or (_, nameof(UIManager.ShowDialog), 1))
            select ((string)at.Operand, (type.DeclaringType ?? type).Name);
        foreach (var (key, place) in named) report.Add($"{place}.cs: there is no text {key}");
        // This refusal needs no text, as each currency that the player may lack has a text of its own.
        known.Add($"{(int)Realm.Result.NotEnoughCurrency}");
        foreach (var (number, place) in SharedNumbers.In(report.Root, "Realm"))
            if (number[0] == '-' && !known.Contains(number)) report.Add($"{place}: the refusal {number} has no text");
    }

    [GeneratedRegex("^[A-Za-z_][A-Za-z0-9_]{2,}$")]
    private static partial Regex Key();
}
