using System.Reflection;
using System.Text.RegularExpressions;

namespace Check;

/// <summary>Reads a file of the client line by line, and finds the lines that set several values at once, one of which other classes read. Such a
/// value is a static member, or a member of a class that has only one object, such as a manager.</summary>
sealed partial class SharedState
{
    const BindingFlags All = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.FlattenHierarchy;
    const string Single = "GetInstance";

    readonly Dictionary<string, string> locals = [];
    Type? within;

    /// <returns>The value that other classes read, such as "Global.isShow", if the line sets it together with another one; otherwise null.</returns>
    public string? SetAmongOthers(string line)
    {
        if (SourceLines.ClassIn(line) is { } name) within = ClassNamed(name);
        if (Local().Match(line) is { Success: true } local) locals[local.Groups["name"].Value] = local.Groups["path"].Value;
        return SeveralAtOnce().Match(line) is { Success: true } several ? several.Groups["to"].Value.Split(", ").FirstOrDefault(IsShared) : null;
    }

    bool IsShared(string path)
    {
        string[] steps = StepsOf(path);
        // Other classes seldom read the members of a view or a figure, so only its static members that are not private count as shared.
        if (steps.Length == 1 && within?.IsSubclassOf(typeof(Engine.Component)) == true) return Find(within, path) is { Private: false, Static: true };
        if (steps.Length > 1 && locals.TryGetValue(steps[0], out string? known)) steps = [.. StepsOf(known), .. steps[1..]];
        var holder = within;
        foreach (string step in steps[..^1]) holder = Find(holder, step)?.Type ?? ClassNamed(step);
        return Find(holder, steps[^1]) is { Private: false } target && (target.Static || IsSingle(holder!));
    }

    static string[] StepsOf(string path) => path.Replace($".{Single}()", "").Split(['.', '!', '?'], StringSplitOptions.RemoveEmptyEntries);

    static bool IsSingle(Type type) => type.GetMethod(Single, All) is not null
        || type.GetMembers(All).Any(member => Find(type, member.Name) is { Static: true } found && found.Type == type);

    static Type? ClassNamed(string name) => typeof(Qinglan.Game).Assembly.GetType("Qinglan." + name);

    static (Type Type, bool Static, bool Private)? Find(Type? holder, string name) =>
        holder?.GetField(name, All) is { } field ? (field.FieldType, field.IsStatic, field.IsPrivate)
        : holder?.GetMethod("get_" + name, All) is { } getter ? (getter.ReturnType, getter.IsStatic, getter.IsPrivate)
        : null;

    /// <summary>Finds an assignment to several values, such as "(a, b) = (1, 2)".</summary>
    [GeneratedRegex(@"(^|[;{>)]|\belse)\s*\((?<to>[A-Za-z_][\w.!?()]*(, [A-Za-z_][\w.!?()]*)+)\) = ")] private static partial Regex SeveralAtOnce();
    [GeneratedRegex(@"^\s+var (?<name>\w+) = (?<path>[\w.!()]+);")] private static partial Regex Local();
}
