using System.Globalization;

namespace Qinglan;

/// <summary>What many windows need.</summary>
static partial class ViewHelper
{
    public static void DisplayMessage(string text) =>
        FloatMessage.GetInstance().PlayNewFloatMessage(text, false, UIManager.Instance.getRootTrans(), false);

    public static void DisplayMessageLanguage(string key) => DisplayMessage(LanguageManager.GetText(key));

    /// <summary>The text of a key with its places {0}, {1} filled.</summary>
    public static string FormatLanguage(string key, params object[] values) =>
        string.Format(CultureInfo.InvariantCulture, LanguageManager.GetText(key), values);

    /// <summary>The body of a role; empty for a career without one.</summary>
    public static string GetModelByCareer(CHARACTER_CAREER career, int sex) => (career, sex == Constant.SEX_MALE) switch
    {
        (CHARACTER_CAREER.CC_WUXUAN, true) => Constant.WUXUAN_NAN,
        (CHARACTER_CAREER.CC_WUXUAN, false) => Constant.WUXUAN_NV,
        (CHARACTER_CAREER.CC_JIANXIAN, true) => Constant.JIANXIAN_NAN,
        (CHARACTER_CAREER.CC_JIANXIAN, false) => Constant.JIANXIAN_NV,
        (CHARACTER_CAREER.CC_MOMEI, true) => Constant.MOMEI_NAN,
        (CHARACTER_CAREER.CC_MOMEI, false) => Constant.MOMEI_NV,
        _ => "",
    };

    /// <summary>Whether the player owns so much of a currency.</summary>
    public static bool CheckIsHava(eGoldType type, float amount, bool showMessage) => CharacterPlayer.character_asset is { } owned && type switch
    {
        eGoldType.gold => owned.gold,
        eGoldType.zuanshi => owned.diamond,
        eGoldType.shuijing => owned.Crystal,
        eGoldType.rongyu => owned.Honor,
        _ => 0,
    } >= amount;
}
