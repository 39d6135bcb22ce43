namespace Qinglan;

/// <summary>The words for what sharpening gives. Grey ones stand for what does not work yet.</summary>
static class SharpenTexts
{
    static readonly string[] elements = ["Huo", "Mu", "Shui", "Jin", "Tu"];

    /// <param name="element">Counts from 1; anything else has no name.</param>
    public static string Element(int element, bool grey) =>
        elements.ElementAtOrDefault(element - 1) is { } name ? Text($"sharpenFiveelements{name}", grey) : "";

    /// <summary>"无视防御+2.5%"</summary>
    public static string Unique(eUniqueAtt kind, uint value, bool grey) => Text($"{kind}", grey) + GetUniqueAttValueStr(kind, value, grey);

    public static string GetUniqueAttValueStr(eUniqueAtt name, uint value, bool isGrey)
    {
        string text = name switch
        {
            eUniqueAtt.eUA_CriDef => $"{value}",
            >= eUniqueAtt.eUA_IgnoreDef and <= eUniqueAtt.eUA_ReflectDamage => $"{value / 100f}%",
            _ => "",
        };
        return isGrey ? ColorConst.Format("808080FF", text) : text;
    }

    static string Text(string key, bool grey) => LanguageManager.GetText(grey ? key + "_1" : key);
}
