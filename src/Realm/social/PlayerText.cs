using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Realm;

/// <summary>Cleans what a player has written before others read it. Clients take square brackets for markup and pointed ones
/// for links, so these become their full-width forms.</summary>
static partial class PlayerText
{
    const int MostLines = 10, LongestChatWithLinks = 400;

    /// <summary>What a client puts into a line itself: the link to an item; a token for a team, task, item, guild or pet; a voice.</summary>
    [GeneratedRegex("""
        ( \[url=4_[^\[\]<>]+\] \[u\] \[009900\] \[[^\[\]<>=]+\] \[/u\] \[/url\]
        | <[12456]_[a-z0-9]*_[^\[\]<>_]*>
        | <v_[0-9]+_[0-9]+_[0-9]{1,2}> )
        """, RegexOptions.IgnorePatternWhitespace | RegexOptions.NonBacktracking)]
    private static partial Regex HarmlessLink { get; }

    /// <summary>A tap on these makes the reader's client perform an action or travel: only the realm writes them.</summary>
    [GeneratedRegex("<0?[37]_[^>]*>", RegexOptions.NonBacktracking)]
    private static partial Regex ActionLink { get; }

    /// <summary>One plain line of at most so many characters.</summary>
    public static string Line(string text, int longest) => Cut(ChatRules.WithoutMarkup(Visible(text)), longest);

    /// <summary>A few plain lines, together of at most so many characters.</summary>
    public static string Paragraphs(string text, int longest) =>
        Cut(string.Join('\n', text.Trim().Split('\n', MostLines).Select(line => Line(line, longest))), longest);

    /// <summary>One line with its harmless links; empty if nothing is left of it, or if it is too long.</summary>
    public static string Chat(string text)
    {
        // Splitting leaves the links at the odd places.
        string[] pieces = HarmlessLink.Split(ActionLink.Replace(Visible(text), ""));
        string line = string.Concat(pieces.Select((piece, i) => i % 2 == 0 ? ChatRules.WithoutMarkup(piece) : piece)).Trim();
        return line.Length > (pieces.Length > 1 ? LongestChatWithLinks : ChatRules.LongestLine) ? "" : line;
    }

    /// <summary>Counts one more line that the player sends to others; false if they come too fast.</summary>
    public static bool MaySpeak(this Player player) => player.Role.Limit<Speech>().Lines.TryTake(player.Server.Timers.Now);

    /// <summary>Whether it takes room of its own and leaves ink. Bytes that were no UTF-8 have become the replacement character.</summary>
    public static bool IsVisible(Rune sign) => !IsBlankLetter(sign) && sign != Rune.ReplacementChar && !Rune.IsSeparator(sign)
        && Rune.GetUnicodeCategory(sign) is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.PrivateUse
            or UnicodeCategory.OtherNotAssigned or UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark);

    /// <summary>The Hangul fillers, the empty Braille cell, the object placeholder and the null note head.</summary>
    static bool IsBlankLetter(Rune sign) => sign.Value is 0x115F or 0x1160 or 0x3164 or 0xFFA0 or 0x2800 or 0xFFFC or 0x1D159;

    static string Visible(string text) =>
        string.Concat(text.EnumerateRunes().Select(sign => Rune.IsWhiteSpace(sign) ? " " : IsVisible(sign) ? sign.ToString() : ""));

    static string Cut(string text, int longest) => string.Concat(text.Trim().EnumerateRunes().Take(longest)).TrimEnd();

    sealed class Speech
    {
        public Allowance Lines { get; } = new(most: 5, secondsEach: 1);
    }
}
