/*
 * Compares, tests, trims and formats text, with its own short set of white space instead of the
 * larger one of .NET.
 */
using System.Diagnostics.CodeAnalysis;

namespace Qinglan;

static class StringUtil
{
    const string Whitespace = "\t\n\f\r ";

    /// <summary>
    /// Invariant lower case keeps the result independent of the system's language.
    /// </summary>
    public static bool isEqualIgnoreCase(string a, string b) => a.ToLowerInvariant() == b.ToLowerInvariant();
    public static bool IsNullOrEmpty([NotNullWhen(false)] string? text) => string.IsNullOrEmpty(text);
    public static bool isWhitespace(char c) => Whitespace.Contains(c);
    /// <summary>
    /// Only the first character counts: " a" gives true, null and "" give false.
    /// </summary>
    public static bool isWhitespace(string? text) => !IsNullOrEmpty(text) && isWhitespace(text[0]);
    public static string trim(string? text) => text?.Trim(Whitespace.ToCharArray()) ?? "";
    /// <summary>
    /// Throws if n is negative or exceeds the length; "abc" and 1 give "ab".
    /// </summary>
    public static string getCutEndStr(string text, int n) => text[..^n];

    /// <summary>Puts the values into a format. A format that does not fit its values is returned unchanged.</summary>
    public static string substitute(string format, params object?[] values)
    {
        try
        {
            return string.Format(format, values);
        }
        catch (FormatException)
        {
            // For example, "{1}" with a single value ends here.
            return format;
        }
    }
}
