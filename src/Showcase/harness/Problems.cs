using System.Text.RegularExpressions;

namespace Showcase;

/// <summary>Everything that a player should never meet: errors in the log, things that are missing, and keys in place of
/// texts.</summary>
sealed partial class Problems
{
    readonly HashSet<string> all = [];
    readonly Lock one = new();

    public int Count => all.Count;
    /// <summary>Tells why something could not be pressed.</summary>
    public string LastWarning { get; private set; } = "";

    public void Listen() => Log.Written += (kind, text, stack) =>
    {
        if (kind == LogKind.Warning) LastWarning = text;
        if (kind >= LogKind.Missing) Add($"{kind}: {(kind == LogKind.Exception ? stack : text)}");
    };

    /// <summary>Tells each only once.</summary>
    public void Add(string problem)
    {
        lock (one)
            if (all.Add(problem)) Console.Error.WriteLine("  problem: " + problem);
    }

    /// <summary>Looks at all texts that can be seen now.</summary>
    public void Read()
    {
        foreach (var label in Labels())
            if (Key().IsMatch(label.Text)) Add($"\"{label.Text}\" stands in place of a text on {label.Node.Parent?.Name}/{label.Node.Name}");
    }

    public static IEnumerable<Label> Labels() => World.Roots.SelectMany(root => root.All<Label>()).Where(label => label.Active && label.Alpha > 0);

    [GeneratedRegex("^[A-Za-z]+_[A-Za-z0-9_-]+$")]
    private static partial Regex Key();
}
