using System.Text;
using System.Text.RegularExpressions;

namespace Client.Tests;

/// <summary>Collects the parts that windows looked for in vain, and writes them as lines for their layouts.</summary>
sealed partial class MissingParts
{
    static readonly Dictionary<string, string> kinds = new()
    {
        ["Label"] = "label",
        ["Image"] = "sprite",
        ["Grid"] = "grid",
        ["ScrollView"] = "scroll",
        ["Toggle"] = "toggle",
        ["Slider"] = "bar",
        ["TextInput"] = "input",
        ["TextList"] = "list",
        ["HitBox"] = "button",
    };

    readonly Part top = new();

    /// <summary>False if the text of the log tells of something else.</summary>
    public bool Take(string text)
    {
        var m = Form().Match(text);
        if (!m.Success) return false;
        var part = top;
        foreach (string name in $"{m.Groups["place"].Value}/{m.Groups["path"].Value}".Split('/')) part = part.Child(name);
        part.Kind = kinds.GetValueOrDefault(m.Groups["kind"].Value, "node");
        return true;
    }

    public override string ToString()
    {
        var lines = new StringBuilder();
        top.Write(lines, "");
        return lines.ToString();
    }

    [GeneratedRegex("""^(?<place>.+): no "(?<path>.+)"( with an? (?<kind>\w+))?$""")]
    private static partial Regex Form();

    sealed class Part
    {
        readonly Dictionary<string, Part> children = [];

        /// <summary>None for those that are there, or may be.</summary>
        public string Kind { get; set; } = "";

        public Part Child(string name) => children.TryGetValue(name, out var child) ? child : children[name] = new();

        public void Write(StringBuilder lines, string indent)
        {
            foreach (var (name, child) in children)
            {
                lines.AppendLine($"{indent}{(name.Contains(' ') ? $"'{name}'" : name)} {child.Kind}".TrimEnd());
                child.Write(lines, indent + "  ");
            }
        }
    }
}
