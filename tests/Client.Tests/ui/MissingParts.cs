using System.Text;
using System.Text.RegularExpressions;

namespace Client.Tests;

/// <summary>Collects the parts that windows did not find, and writes them as lines for the layouts of the windows.</summary>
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

    /// <summary>Reads a line of the log; false if it does not report a missing part.</summary>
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

        /// <summary>The kind of the missing part. It is empty for a part that exists, or that may be missing.</summary>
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
