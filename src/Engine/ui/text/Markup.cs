namespace Engine;

enum MarkKind { None, Color, EndColor, Bold, EndBold, Underline, EndUnderline, Link, EndLink }

/// <summary>A tag inside of a text, such as [fcb136] or [/url].</summary>
readonly ref struct Mark
{
    public MarkKind Kind { get; private init; }
    /// <summary>Characters from the opening bracket up to behind the closing one.</summary>
    public int Length { get; private init; }
    public Color Color { get; private init; }
    public ReadOnlySpan<char> Target { get; private init; }

    /// <summary>Reads the tag with which the text begins. The kind is None if there is no tag, as brackets may also stand for themselves.</summary>
    public static Mark Read(ReadOnlySpan<char> text)
    {
        int end = text.IndexOf(']');
        if (end <= 0 || text[0] != '[') return default;
        var tag = text[1..end];
        int length = end + 1;
        if (tag.StartsWith("url=")) return new() { Kind = MarkKind.Link, Length = length, Target = tag[4..] };
        if (TryColor(tag, out var color)) return new() { Kind = MarkKind.Color, Length = length, Color = color };
        var kind = tag switch
        {
            "-" => MarkKind.EndColor,
            "b" => MarkKind.Bold,
            "/b" => MarkKind.EndBold,
            "u" => MarkKind.Underline,
            "/u" => MarkKind.EndUnderline,
            "/url" => MarkKind.EndLink,
            _ => MarkKind.None,
        };
        return new() { Kind = kind, Length = kind == MarkKind.None ? 0 : length };
    }

    /// <summary>Ends the colours that a text has left open, so that they do not run on into the next one.</summary>
    public static string Closed(string text)
    {
        int open = 0;
        for (int i = 0; i < text.Length;)
        {
            var mark = Read(text.AsSpan(i));
            if (mark.Kind == MarkKind.Color) open++;
            else if (mark.Kind == MarkKind.EndColor) open = Math.Max(open - 1, 0);
            i += Math.Max(mark.Length, 1);
        }
        return open == 0 ? text : text + string.Concat(Enumerable.Repeat("[-]", open));
    }

    static bool TryColor(ReadOnlySpan<char> tag, out Color color)
    {
        color = default;
        if (tag.Length is not (6 or 8)) return false;
        uint bits = 0;
        foreach (char c in tag)
        {
            if (!char.IsAsciiHexDigit(c)) return false;
            bits = bits << 4 | (uint)Convert.ToInt32(char.IsAsciiDigit(c) ? c - '0' : (c | 32) - 'a' + 10);
        }
        if (tag.Length == 6) bits = bits << 8 | 255;
        color = Color.Bytes((int)(bits >> 24), (int)(bits >> 16 & 255), (int)(bits >> 8 & 255), (int)(bits & 255));
        return true;
    }
}
