using System.Globalization;
using System.Text;

namespace Qinglan;

// Names as they come from the wire, and numbers and names as players read them.
sealed partial class Global
{
    public static StringBuilder m_pSb = new();

    /// <summary>The text before the first zero of a field of fixed width.</summary>
    public static string FromNetString(ReadOnlySpan<char> chars)
    {
        int end = chars.IndexOf('\0');
        return (end < 0 ? chars : chars[..end]).Trim().ToString();
    }

    public static string FromNetString(char[] chars) => FromNetString(chars.AsSpan());

    public static string ConvertBytesToString(BinaryReader reader, int length) =>
        FromNetString(Encoding.UTF8.GetString(reader.ReadBytes(length)));

    public static byte[] SetBytesArry(byte[] bytes, int index, int v)
    {
        bytes[index] = unchecked((byte)v);
        return bytes;
    }

    /// <summary>Large numbers in units of ten thousand or a hundred million; nothing at all below one.</summary>
    public static string ItemNumToString(int n, string prefix) => n switch
    {
        < 1 => "",
        < 10_000 => prefix + n,
        < 100_000_000 => prefix + Short(n / 10_000f) + "万",
        _ => prefix + Short(n / 100_000_000f) + "亿",
    };

    /// <summary>Cuts a name that is too long for its place, and closes its colour.</summary>
    public static string? SetNameFormat(string? name) => name is { Length: >= 17 } ? name[..12] + "...[-]" : name;

    /// <summary>Breaks the line of a long name before its bracket.</summary>
    public static string SetNameFormatEnter(string name) =>
        name.IndexOf('(') is var bracket and (12 or 13) ? name.Insert(bracket, "\n") : name;

    public static int GetStringIndex(char c, string s) => s.IndexOf(c);
    public static string GetString() => "未上榜";
    public static string GetAreaTips() => "今天挑战次数已用完,请明日再来!";

    public static string stringBuilder(string format, params object?[] values) => string.Format(format, values);
    public static string stringBuilder(string a, string b) => a + b;
    public static string stringBuilder(string a, string b, string c) => a + b + c;
    public static string stringBuilder(string a, string b, string c, string d) => a + b + c + d;
    public static string FormatStrimg(object format, params object?[] values) => string.Format(format.ToString()!, values);

    /// <summary>The address of an archive, made of the first two texts: the base address and the name. Any further text is ignored.</summary>
    public static string stringBuilders(string[] texts)
    {
        m_pSb.Clear();
        foreach (string text in texts.Take(2)) m_pSb.Append(text);
        return m_pSb.ToString();
    }

    static string Short(float number) => number.ToString("0.##", CultureInfo.InvariantCulture);
}
