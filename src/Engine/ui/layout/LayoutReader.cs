using System.Collections.Frozen;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>Turns the text of a layout into a tree of parts. The grammar:
/// <code>
/// line  = ["-"] name [kind] word*         "-": inactive; two blanks deeper: child; "#" first: comment
/// name  = bare | 'with blanks'            x{1..8} or {a,b,c} repeats the line with its children
/// word  = size | place | "text" | flag | key=value | +Class(field=value, ...)
/// size  = 300x40 | *x40 | 300x            *: all there is; nothing: as large as the content
/// place = x,y | x,y,z | edge[:dx,dy]      edge: tl t tr l c r bl b br; dx,dy lead inwards
/// a|b|c in any word gives each repetition its own; nothing stands for none, the last one repeats
/// </code></summary>
sealed partial class LayoutReader
{
    /// <summary>The keys that every kind of node understands.</summary>
    public static readonly FrozenSet<string> CommonKeys = FrozenSet.Create(
        "turn", "scale", "layer", "tag", "tween", "bind", "demo", "use");

    static readonly FrozenSet<string> edges = FrozenSet.Create("tl", "t", "tr", "l", "c", "r", "bl", "b", "br");

    readonly LayoutFaults faults;
    readonly Func<string, string?>? fragments;

    LayoutReader(LayoutFaults faults, Func<string, string?>? fragments) =>
        (this.faults, this.fragments) = (faults, fragments);

    /// <param name="file">The name of the file, for messages about faults.</param>
    /// <param name="fragments">Gives the text of the layout that a line takes over by use=.</param>
    /// <exception cref="InvalidDataException">The layout has faults. The message names all of them with file and line.</exception>
    public static LayoutPart Read(string text, string file, Func<string, string?>? fragments, out string[] warnings)
    {
        var faults = new LayoutFaults(file);
        var reader = new LayoutReader(faults, fragments);
        var lines = LayoutLine.Read(text, faults);
        var top = new List<LayoutPart>();
        foreach (var line in lines) reader.Add(line, null, top, 0);
        if (top.Count != 1) faults.Add(lines.Count > 1 ? lines[1].Number : 1, "a layout has one line that is not indented");
        foreach (var part in top) LayoutAdvice.Check(part);
        faults.ThrowIfAny();
        warnings = [.. faults.Warnings];
        return top[0];
    }

    void Add(LayoutLine line, LayoutPart? parent, List<LayoutPart> into, int index)
    {
        string name = line.Words[0];
        bool active = name[0] != '-' || name.Length == 1;
        if (!active) name = name[1..];
        bool repeats = TryRepeat(name, line.Number, out var names);
        for (int i = 0; i < names.Count; i++)
            into.Add(ReadPart(line, names[i], active, parent, repeats ? i : index));
    }

    /// <summary>Reads a name that repeats its line: x{1..3} gives x1, x2, x3 and {a,b} gives a, b.</summary>
    bool TryRepeat(string name, int line, out List<string> names)
    {
        names = [name.Trim('\'')];
        int open = name.IndexOf('{'), close = name.IndexOf('}');
        if (open < 0 || close < open) return false;
        string inner = name[(open + 1)..close];
        string[] range = inner.Split("..");
        IEnumerable<string> each = inner.Split(',');
        if (range.Length == 2)
        {
            if (!int.TryParse(range[0], out int first) || !int.TryParse(range[1], out int last) || last < first || last - first > 999)
            {
                faults.Add(line, $"{{{inner}}} is no range such as {{1..8}}");
                return false;
            }
            each = Enumerable.Range(first, last - first + 1).Select(i => i.ToString(CultureInfo.InvariantCulture));
        }
        names = [.. each.Select(e => (name[..open] + e + name[(close + 1)..]).Trim('\''))];
        return true;
    }

    LayoutPart ReadPart(LayoutLine line, string name, bool active, LayoutPart? parent, int index)
    {
        string kindName = line.Words.Count > 1 ? LayoutLine.Pick(line.Words[1], index) : "node";
        var kind = LayoutKinds.Find(kindName);
        if (kind is null) faults.Add(line.Number, $"no kind of node is called \"{kindName}\"");
        var part = new LayoutPart(name, kind ?? new(kindName), parent, line.Number, faults) { Active = active };
        foreach (string word in line.Words.Skip(2)) ReadWord(part, word, index, checkKeys: kind is not null);
        if (part.Get("use") is { } use) Take(use, part, index);
        foreach (var child in line.Children) Add(child, part, part.Children, index);
        return part;
    }

    void ReadWord(LayoutPart part, string word, int index, bool checkKeys)
    {
        if (word[0] == '+')
        {
            ReadClass(part, word[1..], index);
            return;
        }
        if (word[0] == '"')
        {
            part.Text = LayoutLine.Plain(LayoutLine.Pick(word.Trim('"'), index));
            return;
        }
        int equals = word.IndexOf('=');
        string key = equals < 0 ? LayoutLine.Pick(word, index) : word[..equals];
        string value = equals < 0 ? "1" : LayoutLine.Plain(LayoutLine.Pick(word[(equals + 1)..].Trim('"'), index));
        if (key.Length == 0 || value.Length == 0) return;
        if (equals < 0 && (TrySize(part, key) || TryPlace(part, key))) return;
        // "bind" is short for the component TipBind, which hundreds of widgets have: the guide finds them by the number in it.
        if (key == "bind") part.Classes.Add(("TipBind", [("Id", value)]));
        else if (checkKeys && !CommonKeys.Contains(key) && !part.Kind.Knows(key))
            part.Fault($"\"{key}\" means nothing for a {part.Kind.Name}");
        else part.Set(key, value);
    }

    static bool TrySize(LayoutPart part, string word)
    {
        int x = word.IndexOf('x');
        if (x < 0 || word.Length == 1 || !TryLength(word[..x], out float width) || !TryLength(word[(x + 1)..], out float height))
            return false;
        part.Size = new(width, height);
        return true;
    }

    static bool TryLength(string text, out float length)
    {
        length = text == "*" ? float.PositiveInfinity : float.NaN;
        return text is "" or "*" || (char.IsAsciiDigit(text[0]) && float.TryParse(text, CultureInfo.InvariantCulture, out length));
    }

    static bool TryPlace(LayoutPart part, string word)
    {
        int colon = word.IndexOf(':');
        string edge = colon < 0 ? word : word[..colon];
        if (edges.Contains(edge))
        {
            var inwards = Vector3.Zero;
            if (colon >= 0)
            {
                if (!Numbers.TryParse(word[(colon + 1)..], out var d) || d.Length != 2) return false;
                inwards = new(d[0], d[1], 0);
            }
            part.Place = new(edge, inwards);
            return true;
        }
        if (!Numbers.TryParse(word, out var at) || at.Length is not (2 or 3)) return false;
        part.Place = new(null, new(at[0], at[1], at.Length == 3 ? at[2] : 0));
        return true;
    }

    /// <summary>Reads a component of the game, written as Class(field=value, other="a b").</summary>
    static void ReadClass(LayoutPart part, string word, int index)
    {
        int open = word.IndexOf('(');
        string inner = open < 0 ? "" : word[(open + 1)..^1];
        var fields = Field().Matches(inner);
        if (fields.Count == 0 && inner.Length > 0) part.Fault($"+{word}: a field is written name=value");
        part.Classes.Add((open < 0 ? word : word[..open],
            [.. fields.Select(f => (f.Groups[1].Value, LayoutLine.Plain(LayoutLine.Pick(f.Groups[2].Value.Trim('"'), index))))]));
    }

    // A value ends where the next "name=" begins, as vectors have commas too.
    [GeneratedRegex("""(\w+)\s*=\s*("[^"]*"|.*?)\s*(?:,(?=\s*\w+\s*=)|$)""")]
    private static partial Regex Field();

    /// <summary>Gives the part the children of a shared layout.</summary>
    void Take(string name, LayoutPart part, int index)
    {
        string? text = fragments?.Invoke(name);
        if (text is null) part.Fault($"use={name}: there is no such layout");
        for (var above = part.Parent; above is not null && text is not null; above = above.Parent)
            if (above.Get("use") == name)
            {
                part.Fault($"use={name}: it uses itself");
                text = null;
            }
        if (text is null) return;
        var inner = new LayoutReader(faults.In(name), fragments);
        foreach (var line in LayoutLine.Read(text, inner.faults).SelectMany(l => l.Children))
            inner.Add(line, part, part.Children, index);
    }
}
