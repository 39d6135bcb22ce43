using System.Text;

namespace Engine;

/// <summary>A text broken into lines, with the place of each character in pixels from its top left corner, y down.
/// It is set anew only when text, style, width or scale change; setting it again reuses all memory.</summary>
sealed class PlacedText
{
    /// <summary>Characters that no line begins with.</summary>
    const string NeverFirst = "，。！？、；：）》」』】”’…,.!?;:)]%";
    /// <summary>Characters that no line ends with.</summary>
    const string NeverLast = "“‘（《「『【";

    public struct Letter
    {
        /// <summary>Left end of the letter on its base line.</summary>
        public int X, Y;
        /// <summary>Numbers in <see cref="Glyphs"/>; -1 where the letter has no outline.</summary>
        public int Glyph, Outline;
        /// <summary>The letter's index in the text.</summary>
        public int At;
        public Color Color;
        /// <summary>Whether the letter has the colour of the style, and so its gradient, too. False if the text itself colours the letter.</summary>
        public bool Plain;
        public bool Underlined;
        /// <summary>The number of the link to which the letter belongs, counted from 1; 0 for none.</summary>
        public int Link;
    }

    Letter[] letters = [];
    int count, lineStart, lastBreak, pen, top, ascent;
    float limit, slack;
    int align;

    public ReadOnlySpan<Letter> Letters => letters.AsSpan(0, count);
    public string[] Links { get; private set; } = [];
    public int Width { get; private set; }
    public int Height { get; private set; }
    public int LineHeight { get; private set; }
    /// <summary>Size of the characters in pixels.</summary>
    public int Size { get; private set; }

    /// <param name="width">Lines break at so many pixels; 0: never.</param>
    /// <param name="align">-1 left, 0 centred, 1 right.</param>
    /// <param name="slack">So many pixels may a line be longer.</param>
    public void Set(ReadOnlySpan<char> text, TextStyle style, Ground ground, float scale, float width, int align,
        bool markup = true, float slack = 1)
    {
        Size = Math.Max(6, (int)MathF.Round(style.Size * scale));
        LineHeight = (int)MathF.Round(Size * TextStyle.Line);
        ascent = (int)MathF.Round((LineHeight - Size) / 2f + Size * 0.88f);
        (count, lineStart, lastBreak, pen, top) = (0, 0, -1, 0, 0);
        (Width, limit, this.align, this.slack) = (0, width, align, slack);
        Links = [];
        if (letters.Length < text.Length) letters = new Letter[text.Length];

        int spacing = (int)MathF.Round(style.Spacing * scale);
        int growth = style.Effect == TextEffect.Outline ? (int)(style.Width * scale * 16) : 0;
        Span<Color> colors = stackalloc Color[8];
        int depth = 0, bold = 0, underlined = 0, link = 0;
        colors[0] = style.Color;
        for (int i = 0; i < text.Length;)
        {
            if (text[i] == '[' && markup && Mark.Read(text[i..]) is { Kind: not MarkKind.None } mark)
            {
                switch (mark.Kind)
                {
                    case MarkKind.Color when depth < colors.Length - 1: colors[++depth] = Readable.On(ground, mark.Color); break;
                    case MarkKind.EndColor when depth > 0: depth--; break;
                    case MarkKind.Bold: bold++; break;
                    case MarkKind.EndBold: bold--; break;
                    case MarkKind.Underline: underlined++; break;
                    case MarkKind.EndUnderline: underlined--; break;
                    case MarkKind.EndLink: link = 0; break;
                    case MarkKind.Link:
                        Links = [.. Links, mark.Target.ToString()];
                        link = Links.Length;
                        break;
                }
                i += mark.Length;
                continue;
            }
            if (text[i] == '\n')
            {
                EndLine(count, pen);
                pen = 0;
                i++;
                continue;
            }
            Rune.DecodeFromUtf16(text[i..], out var rune, out int used);
            var face = bold > 0 && style.Face == Face.Plain ? Face.Bold : style.Face;
            Add(new()
            {
                Glyph = Glyphs.Find(rune.Value, face, Size),
                Outline = growth > 0 ? Glyphs.Find(rune.Value, face, Size, growth) : -1,
                At = i, Color = colors[depth], Plain = depth == 0, Underlined = underlined > 0, Link = link,
            }, rune.Value, spacing);
            i += used;
        }
        EndLine(count, pen);
        Height = top;
    }

    void Add(Letter letter, int rune, int spacing)
    {
        int advance = Glyphs.Advance(letter.Glyph);
        if (MayBreakBefore(rune)) lastBreak = count;
        if (limit > 0 && pen + advance > limit + slack && count > lineStart && rune != ' ') Wrap();
        (letter.X, letter.Y) = (pen, top + ascent);
        letters[count++] = letter;
        pen += advance + spacing;
        if (rune == ' ') lastBreak = count;
    }

    /// <summary>Whether a line may end before this character. Chinese text breaks anywhere but before closing punctuation and after opening
    /// one.</summary>
    bool MayBreakBefore(int rune)
    {
        if (count == lineStart || (rune < 0x10000 && NeverFirst.Contains((char)rune))) return false;
        int before = Glyphs.Rune(letters[count - 1].Glyph);
        return (IsChinese(rune) || IsChinese(before)) && (before >= 0x10000 || !NeverLast.Contains((char)before));
    }

    static bool IsChinese(int rune) => rune >= 0x2e80;

    /// <summary>Ends the line at the last place where it may break and takes the rest to the next one.</summary>
    void Wrap()
    {
        int at = lastBreak > lineStart ? lastBreak : count;
        int width = at < count ? letters[at].X : pen;
        int rest = count;
        EndLine(at, width);
        for (int i = at; i < rest; i++)
        {
            letters[i].X -= width;
            letters[i].Y += LineHeight;
        }
        pen -= width;
    }

    void EndLine(int end, int width)
    {
        if (align >= 0 && limit > 0)
        {
            int shift = (int)MathF.Floor((limit - width) * (align == 0 ? 0.5f : 1));
            for (int i = lineStart; i < end; i++) letters[i].X += shift;
        }
        Width = Math.Max(Width, width);
        top += LineHeight;
        lineStart = end;
        lastBreak = -1;
    }

    /// <summary>Where the text cursor stands before the character of this index: left end and top of the line.</summary>
    public (int X, int Y) Cursor(int index)
    {
        for (int i = 0; i < count; i++)
            if (letters[i].At >= index) return (letters[i].X, letters[i].Y - ascent);
        if (count == 0) return (0, 0);
        // The cursor stands behind the last letter, or on the empty line that follows it.
        var last = letters[count - 1];
        return last.Y - ascent < top - LineHeight ? (0, top - LineHeight) : (last.X + Glyphs.Advance(last.Glyph), last.Y - ascent);
    }

    /// <summary>The index of the character before which a point lies; <paramref name="length"/> if it lies behind all characters.</summary>
    public int IndexAt(float x, float y, int length)
    {
        for (int i = 0; i < count; i++)
        {
            ref var letter = ref letters[i];
            if (y >= letter.Y - ascent + LineHeight) continue;
            if (x < letter.X + Glyphs.Advance(letter.Glyph) / 2f || y < letter.Y - ascent) return letter.At;
        }
        return length;
    }

    public string? LinkAt(float x, float y)
    {
        foreach (ref readonly var letter in Letters)
            if (letter.Link > 0 && x >= letter.X && x < letter.X + Glyphs.Advance(letter.Glyph)
                && y >= letter.Y - ascent && y < letter.Y - ascent + LineHeight)
                return Links[letter.Link - 1];
        return null;
    }
}
