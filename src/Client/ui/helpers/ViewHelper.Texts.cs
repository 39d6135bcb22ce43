using System.Globalization;

namespace Qinglan;

// Texts for labels.
partial class ViewHelper
{
    /// <summary>The text of a key with its places {0}, {1} filled.</summary>
    public static string FormatLanguage(string message, params object[] args) => Format(LanguageManager.GetText(message), args);

    /// <summary>Fills the places {0}, {1} of a text with values. A text with more places than values is shown as it is: a table has a mistake, but
    /// the player can still read the text.</summary>
    internal static string Format(string text, params object[] args)
    {
        try
        {
            return string.Format(CultureInfo.InvariantCulture, text, args);
        }
        catch (FormatException)
        {
            Log.Warn($"{args.Length} values don't fill \"{text}\"");
            return text;
        }
    }

    /// <summary>The name of a currency.</summary>
    public static string GetResoucesString(eGoldType type) => FormatLanguage($"resource_{(int)type}");

    /// <summary>The name of a common currency; empty for any other.</summary>
    public static string GetCurrentNameByType(eGoldType type) =>
        type is >= eGoldType.gold and <= eGoldType.battleAchievement ? GetResoucesString(type) : "";

    /// <summary>Hours and minutes of a number of seconds; empty below a minute.</summary>
    public static string conversionTime(int time)
    {
        const int minute = 60, hour = 3600;
        int minutes = time % hour / minute;
        if (time >= hour) return minutes == 0 ? $"{time / hour}小时" : $"{time / hour}小时{minutes}分钟";
        return minutes > 0 ? $"{minutes}分钟" : "";
    }

    /// <summary>For scripts: a random one of the hints that the loading screen shows.</summary>
    public static string GetTips() =>
        ConfigDataManager.GetInstance().getLoadingTipsConfig().getTipData(Dice.Shared.Next(1, Constant.LOAD_TIP_MAX)).tip;

    /// <summary>The name of a piece of equipment without its colour and the first two characters, which name its tier: "长剑" for
    /// "[ff9a2a]精铁长剑[-]".</summary>
    public static string GetEquipName(string s)
    {
        const int mark = 3;
        int start = s.IndexOf(']') + mark, end = s.LastIndexOf('[');
        if (start >= mark && end >= start) return s[start..end];
        Log.Error("GS Error");
        return s;
    }

    /// <summary>The name of a person or monster as it stands in a sentence: "铁匠雷大锤" for "铁匠·雷大锤".</summary>
    public static string NameInSentence(string name) => name.Replace("·", "");

    public static string GetStringByCareer(CHARACTER_CAREER career) => career switch
    {
        CHARACTER_CAREER.CC_BEGIN => "通用",
        CHARACTER_CAREER.CC_WUXUAN => "武玄",
        CHARACTER_CAREER.CC_JIANXIAN => "剑仙",
        CHARACTER_CAREER.CC_MOMEI => "魔魅",
        CHARACTER_CAREER.CC_WUXUAN_JIANXIAN => "武玄 剑仙",
        CHARACTER_CAREER.CC_JIANXIAN_MOMEI => "剑仙 魔魅",
        _ => "",
    };

    public static string GetStringBySex(eUseSex usesex) => usesex switch
    {
        eUseSex.Female => "女",
        eUseSex.Male => "男",
        eUseSex.NotLimit => "通用",
        _ => "",
    };

    public static string GetStringByCurrCamp() => Global.currentCamp switch
    {
        CHARACTER_CAMP.CC_REN => "人",
        CHARACTER_CAMP.CC_TIAN => "天",
        CHARACTER_CAMP.CC_MO => "魔",
        _ => "",
    };

    /// <summary>Fills a bar and writes "30/100" on its label.</summary>
    public static void ShowProgress(Slider bar, Label numbers, long value, long most)
    {
        bar.Value = most > 0 ? (float)value / most : 0;
        numbers.Text = $"{value}/{most}";
    }
}
