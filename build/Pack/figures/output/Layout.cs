using System.Globalization;
using System.Text;

namespace Pack.Figures;

/// <summary>Writes the text of a template: one line per node, children indented.</summary>
sealed class Layout
{
    readonly StringBuilder text = new();
    int depth;

    public Layout Node(string name, string kind, Vector3 at = default, string words = "")
    {
        text.Append(' ', 2 * depth).Append(name.Contains(' ') ? $"'{name}'" : name).Append(' ').Append(kind);
        if (at != default) text.Append(' ').Append(Numbers(at));
        if (words.Length > 0) text.Append(' ').Append(words);
        text.Append('\n');
        return this;
    }

    /// <summary>The nodes that the action writes become children of the last node.</summary>
    public Layout Inside(Action children)
    {
        depth++;
        children();
        depth--;
        return this;
    }

    public static string Numbers(Vector3 v) => string.Join(',', new[] { v.X, v.Y, v.Z }.Select(n =>
        (MathF.Round(n, 4) + 0f).ToString(CultureInfo.InvariantCulture)));

    public byte[] ToBytes() => Encoding.UTF8.GetBytes(text.ToString());
}
