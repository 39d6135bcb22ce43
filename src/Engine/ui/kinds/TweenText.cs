using System.Text.RegularExpressions;

namespace Engine;

/// <summary>Movements that a layout gives a node: a name from the list below, or a text such as
/// <c>tween="move 0,-40 > 0,0 0.3 out; fade 0 > 1 0.2 after 0.1"</c>. They play whenever the node is shown, unless the
/// word "idle" stands there: then they wait for code to play them.</summary>
static partial class TweenText
{
    static readonly Dictionary<string, string> presets = new()
    {
        ["pop"] = "scale 0.9 > 1 0.16 out; fade 0 > 1 0.12",
        ["fade"] = "fade 0 > 1 0.25",
        ["pulse"] = "scale 0.6 > 1 0.35 bounceout",
    };

    public static void Add(Node node, LayoutPart part, string text)
    {
        foreach (string one in presets.GetValueOrDefault(text, text).Split(';'))
        {
            var m = Form().Match(one.Trim());
            if (!m.Success || !Enum.TryParse(m.Groups["kind"].Value, ignoreCase: true, out TweenKind kind)
                || !TryValue(m.Groups["from"].Value, kind, out var from) || !TryValue(m.Groups["to"].Value, kind, out var to)
                || (m.Groups["ease"].Success && Ease.Named(m.Groups["ease"].Value) is null))
            {
                part.Fault($"tween={text}: {string.Join(", ", presets.Keys)} or \"move 0,-40 > 0,0 0.3 out\" can stand here");
                return;
            }
            node.Add<Tween>(t =>
            {
                (t.Kind, t.From, t.To) = (kind, from, to);
                t.Seconds = Seconds(m.Groups["seconds"]);
                t.Delay = Seconds(m.Groups["after"]);
                t.Ease = Ease.Named(m.Groups["ease"].Value) ?? Ease.Linear;
                t.PlaysOnShow = !m.Groups["idle"].Success;
            });
        }
    }

    [GeneratedRegex(@"^(?<kind>\w+) (?<from>\S+) > (?<to>\S+) (?<seconds>[\d.]+)" +
                    @"( (?<ease>(?!after|idle)\w+))?( after (?<after>[\d.]+))?( (?<idle>idle))?$")]
    private static partial Regex Form();

    static float Seconds(Group group) => group.Success && Numbers.TryParse(group.Value, out var n) ? n[0] : 0;

    /// <summary>Reads up to three numbers, of which a single one stands for all three, or a colour written as rrggbb.</summary>
    static bool TryValue(string text, TweenKind kind, out Vector4 value)
    {
        value = default;
        if (kind == TweenKind.Tint)
        {
            if (text.Length is not (6 or 8) || !text.All(char.IsAsciiHexDigit)) return false;
            value = Color.Hex(text).Vector;
            return true;
        }
        if (!Numbers.TryParse(text, out var n) || n.Length is < 1 or > 3) return false;
        value = n.Length == 1 ? new(n[0]) : new(n[0], n[1], n.Length == 3 ? n[2] : 0, 0);
        return true;
    }
}
