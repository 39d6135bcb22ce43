using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Realm;

/// <summary>Cleans what a player has written before others read it. Clients read square brackets as markup and angle brackets as links, so these
/// become their full-width forms.</summary>
static partial class PlayerText
{
    const int MostLines = 10, LongestChatWithLinks = 400;

    /// <summary>The links that a client may put into a line: the link to an item, a token for a team, a task, an item, a guild or a pet, and a voice
    /// message.</summary>
    [GeneratedRegex("""
        ( \[url=4_[^\[\]<>]+\] \[u\] \[009900\] \[[^\[\]<>=]+\] \[/u\] \[/url\]
        | <[12456]_[a-z0-9]*_[^\[\]<>_]*>
        | <v_[0-9]+_[0-9]+_[0-9]{1,2}> )
        """, RegexOptions.IgnorePatternWhitespace | RegexOptions.NonBacktracking)]
    private static partial Regex HarmlessLink { get; }

    /// <summary>Links that make the reader's client perform an action or travel when he taps them. Only the realm may write them.</summary>
    [GeneratedRegex("<0?[37]_[^>]*>", RegexOptions.NonBacktracking)]
    private static partial Regex ActionLink { get; }

    /// <summary>Returns the text as one line without markup, cut to this many characters.</summary>
    public static string Line(string text, int longest) => Cut(ChatRules.WithoutMarkup(Visible(text)), longest);

    /// <summary>Returns the text as a few lines without markup, cut to this many characters in all.</summary>
    public static string Paragraphs(string text, int longest) =>
        Cut(string.Join('\n', text.Trim().Split('\n', MostLines).Select(line => Line(line, longest))), longest);

    /// <summary>Returns a chat line with only its harmless links. It is empty if nothing is left of the line, or if it is too long.</summary>
    public static string Chat(string text)
    {
        // After the split, the pieces with odd indices are the links.
        string[] pieces = HarmlessLink.Split(ActionLink.Replace(Visible(text), ""));
        string line = string.Concat(pieces.Select((piece, i) => i % 2 == 0 ? ChatRules.WithoutMarkup(piece) : piece)).Trim();
        return line.Length > (pieces.Length > 1 ? LongestChatWithLinks : ChatRules.LongestLine) ? "" : line;
    }

    /// <summary>Counts a line that the player sends to others. Returns false if he sends them too fast.</summary>
    public static bool MaySpeak(this Player player) => player.Role.Limit<Speech>().Lines.TryTake(player.Server.Timers.Now);

    /// <summary>True if the character takes up room of its own and something of it can be seen. The replacement character counts as invisible: it
    /// stands for bytes that were no UTF-8.</summary>
    public static bool IsVisible(Rune sign) => !IsBlankLetter(sign) && sign != Rune.ReplacementChar && !Rune.IsSeparator(sign)
        && Rune.GetUnicodeCategory(sign) is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.PrivateUse
            or UnicodeCategory.OtherNotAssigned or UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark);

    /// <summary>True for letters and symbols without a visible shape: the Hangul fillers, the empty Braille cell, the object placeholder and the null
    /// note head.</summary>
    static bool IsBlankLetter(Rune sign) => sign.Value is 0x115F or 0x1160 or 0x3164 or 0xFFA0 or 0x2800 or 0xFFFC or 0x1D159;

    static string Visible(string text) =>
        string.Concat(text.EnumerateRunes().Select(sign => Rune.IsWhiteSpace(sign) ? " " : IsVisible(sign) ? sign.ToString() : ""));

    static string Cut(string text, int longest) => string.Concat(text.Trim().EnumerateRunes().Take(longest)).TrimEnd();

    sealed class Speech
    {
        public Allowance Lines { get; } = new(most: 5, secondsEach: 1);
    }
}
