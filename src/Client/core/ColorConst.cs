/*
 * Keeps the game's text colours in two forms and wraps texts in colour marks. The strings are hex
 * digits without brackets, which the Format methods put in front of a text as "[digits]" and close
 * with "[-]"; the Color fields hold parsed values for code that sets a colour directly.
 * GetClearColorString goes the other way and strips such marks from a text.
 */
using System.Text;

namespace Qinglan;

/// <summary>Colours of texts, and the marks that put a text in a colour.</summary>
static class ColorConst
{
    // colours as they stand in marks: rrggbb or rrggbbaa
    public const string Color_green = "12EB45FF";
    /// <summary>
    /// Six digits make a mark of eight characters, the length that GetClearColorString cuts off.
    /// Constants with eight digits, the last two for alpha, make a mark of ten.
    /// </summary>
    public const string Color_hese1 = "523c27";
    public const string Color_Green = "37E532";
    public const string Color_Red = "f61515";
    public const string Color_HeSe = "8d6130";
    public const string Color_QianBai = "efd4a9";
    public const string Color_AttName = "CB9653";
    public const string Color_AttValue = "bd9868";
    public const string Color_HongHeSe = "9D180DFF";
    public const string Color_Juhuang = "d27910";
    public const string Color_Orange = "fca318";
    public const string Color_LiangHuang = "fce449";
    public const string Clolor_JinHuang = "f9f934";
    public const string Color_Pink = "c43e86";
    public const string Color_Blue = "0099cc";
    public const string Color_BlueGreen = "11fffc";
    public const string Color_DanHuang = "f0ea87";
    public const string Color_Shenlan = "00aeff";
    public const string Color_Qianlan = "33ccff";
    public const string Color_Purple = "7a2168";
    public const string Color_Bai = "eaead6";
    public const string Color_YellowExt1 = "ffff00";
    /// <summary>
    /// The three top ranks, the other ranks and ColorRank_bangpai share one value but are separate
    /// constants, so a new colour for all of them must be entered in each.
    /// </summary>
    public const string ColorRank1 = "CB9653";
    public const string ColorRank2 = "CB9653";
    public const string ColorRank3 = "CB9653";
    public const string ColorRankOther = "CB9653";
    public const string ColorRank_bangpai = "CB9653";
    public const string ColorRankOfline = "888888";
    public const string Color_QianGreen = "154C00FF";
    public const string Color_GreenExt1 = "2db813";
    public const string Color_GreenAllNum = "00FF00FF";
    public const string Color_SuperGreen = "05F31AFF";
    public const string Color_Gray = "92BCBFFF";
    public const string Color_White = "FFFFFFFF";
    public const string Color_Asset_HeiSe = "000000FF";
    public const string Color_Asset_QianLanSe = "0080FFFF";
    public const string Color_Asset_ChengSe = "D37000FF";
    public const string Color_Asset_ZiSe = "B516E5FF";
    public const string Color_Asset_LvSe = "189134FF";
    public const string ColorMyName = "11fffc";
    public const string ColorOtherName = "35ff30";
    public const string ColorGuildName = "f3ff2c";
    public const string Color_Qulity_Write = "ffffff";
    public const string Color_Qulity_Yellow = "ffff00";
    public const string Color_Quality_Blue = "3e97fc";
    public const string Color_Quality_Green = "25da13";
    public const string Color_Quality_Purple = "b516e5";
    public const string Color_Quality_Orange = "ff8a01";

    /// <summary>
    /// These values are parsed when the class is initialised and are written out separately from
    /// the strings above. Changing a string does not change the field with a similar name, and some
    /// pairs differ: Color_Green is 37E532, while Color_Green_Color is 1de81d.
    /// </summary>
    public static Color Color_DanHuang_Color = Global.HexNumberToColor("f0ea87");
    public static Color Clolor_JinHuang_Color = Global.HexNumberToColor("f9f934");
    public static Color Color_Green_Color = Global.HexNumberToColor("1de81d");
    public static Color Color_Blue_Color = Global.HexNumberToColor("0000ff");
    public static Color Color_White_Color = Global.HexNumberToColor("ffffff");
    public static Color Color_Red_Color = Global.HexNumberToColor("f61515");
    public static Color Color_Black_Color = Global.HexNumberToColor("000000");
    public static Color ColorMyName_Color = Global.HexNumberToColor("11fffc");
    public static Color ColorOtherName_Color = Global.HexNumberToColor("35ff30");
    public static Color ColorGuildName_Color = Global.HexNumberToColor("f3ff2c");
    public static Color Color_QBai = Global.HexNumberToColor("f8d4a9");
    public static Color ColorQulity_Write = Global.HexNumberToColor("ffffff");
    public static Color ColorQuality_Green = Global.HexNumberToColor("009933");
    public static Color ColorQuality_Blue = Global.HexNumberToColor("3e97fc");
    public static Color ColorQuality_Purple = Global.HexNumberToColor("2db813");
    public static Color ColorQuality_Orange = Global.HexNumberToColor("ff8a01");
    public static Color ColorQuality_Yellow = Global.HexNumberToColor("2db813");
    public static Color ColorSuitGray = Global.HexNumberToColor("ffffff");

    /// <summary>
    /// Holds the builder of the latest call of Format with a list. That call replaces the object
    /// instead of clearing it, so a reference taken earlier keeps its old text.
    /// </summary>
    public static StringBuilder sb = new();

    /// <summary>
    /// Format(Color_Red, "5") gives "[f61515]5[-]".
    /// </summary>
    public static string Format(string color, string text) => $"[{color}]{text}[-]";
    /// <summary>
    /// Takes numbers and other single values; null leaves nothing between the marks.
    /// </summary>
    public static string Format(string color, object value) => $"[{color}]{value}[-]";
    public static string FormatExp(string color, string text) => Format(color, text);
    /// <summary>
    /// The plus sign is added whatever the text is, so callers pass an amount without a sign: "12"
    /// becomes "+12" inside the marks.
    /// </summary>
    public static string FormatAdd(string color, string text) => $"[{color}]+{text}[-]";
    /// <summary>
    /// Suits progress such as 3/10, with both numbers and the slash in the same colour.
    /// </summary>
    public static string FormatSymbol(string color, string first, string second) => $"[{color}]{first}/{second}[-]";

    /// <summary>
    /// Arrays and lists bind to this overload rather than to the one for object, which would print
    /// only their type name. The values are joined without a separator: 1 and 2 give "12" inside
    /// the marks. A null element adds nothing, and an empty list gives just the two marks.
    /// </summary>
    public static string Format(string color, IList values)
    {
        sb = new StringBuilder().Append('[').Append(color).Append(']');
        foreach (object? value in values) sb.Append(value);
        return sb.Append("[-]").ToString();
    }

    /// <summary>Removes the six-digit colour mark at the start of a text, and with it every mark that ends a colour.</summary>
    public static string GetClearColorString(string text)
    {
        // One bracket, six digits and one bracket.
        const int mark = 8;
        // A text that does not start with a mark comes back unchanged, even if it has "[-]"
        // further on.
        if (!text.StartsWith('[')) return text;
        // "[f61515]Li[-]" becomes "Li". The first eight characters are cut without a look at what
        // they hold, so the mark must have six digits. A text of eight characters or fewer is not
        // cut and loses only its end marks.
        return (text.Length > mark ? text[mark..] : text).Replace("[-]", "");
    }
}
