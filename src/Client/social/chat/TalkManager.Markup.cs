using System.Text.RegularExpressions;

namespace Qinglan;

// How links, faces and voices are written in a line.
partial class TalkManager
{
    public const string NAME_FMT = "[{0}]{1}[-]", CONTENT_FMT = "[{0}]说：{1}[-]", CONTENT_FMTS = "[{0}]{1}[-]";
    public const string FUNCTION_FMT = "[url={0}][{1}][u]{2}[/u][-][/url]";
    public const string ME_TO_WHISPER = "[{0}]我[-][{1}]对[-][url={2}][{3}][u]{4}[/u][-][/url]";
    /// <summary>A line with this word calls for help with an escort.</summary>
    public const string Escort = "押镖";

    /// <summary>The names of all recordings of this run; a line holds only the slot of its own.</summary>
    readonly List<string> voiceKey = [];

    [GeneratedRegex("[~@!#$%^&*_]")] public static partial Regex SPECIAL_SYMBOL { get; }

    /// <summary>A link as it travels: kind, parameter and shown text.</summary>
    [GeneratedRegex("(<[0-9]{1,2}_[a-z0-9]*_.*?>)")] public static partial Regex FUNCTION_URL_SYMBOL { get; }

    /// <summary>A voice as it travels (role, time, seconds), and as it is kept (slot, seconds).</summary>
    [GeneratedRegex("(<[a-z]{1,2}_[0-9]*_[0-9]*_[0-9]{1,2}>)")] public static partial Regex FUNCTION_SYMOL_URL_SYMBOL { get; }
    [GeneratedRegex("(<[a-z]{1,2}_[0-9]*_[0-9]{1,2}>)")] public static partial Regex FUNCTION_VOICE_SYMOL_URL_SYMBOL { get; }

    [GeneratedRegex("[#]{1}[0-9]{3}")] public static partial Regex FUNCTION_FACE_SYMBOL { get; }
    [GeneratedRegex("[#]{1}[0-9]{0,3}[ ]{0,3}[\n]")] public static partial Regex FUNCTION_FACE_ENTER_SYMBOL { get; }

    /// <summary>Links as a label shows them: any, to an item, to a pet.</summary>
    [GeneratedRegex(@"\[url=.*?]\[u].*?\[/u]\[/url]")] public static partial Regex URL_SYMBOL { get; }
    [GeneratedRegex(@"\[url=4_.*?]\[u].*?\[/u]\[/url]")] public static partial Regex ITEM_URL_SYMBOL { get; }
    [GeneratedRegex(@"\[url=6_.*?]\[u].*?\[/u]\[/url]")] public static partial Regex PET_URL_SYMBOL { get; }

    [GeneratedRegex(@"\[([0-9a-fA-F]{6}|[0-9a-fA-F]{8}|-|/?[bius]|url=[^\]]*|/url)\]")]
    private static partial Regex Tag { get; }

    /// <summary>Without colours, styles and links.</summary>
    public static string Plain(string text) => Tag.Replace(text, "");

    /// <summary>The dark brown of papers would not be seen over the world.</summary>
    public static string Lightened(string text) => text.Replace("523c27", "ffffff");

    public void RegexVoice(ref string content) => content = FUNCTION_SYMOL_URL_SYMBOL.Replace(content, tag =>
        tag.Value[1..^1].Split('_') is ["v", var role, var time, var seconds] ? $"<v_{saveVoiceKey($"{role}_{time}")}_{seconds}>" : "");

    /// <summary>Puts the names of recordings in place of their slots, which mean nothing in another run.</summary>
    public string NameVoices(string content) => FUNCTION_VOICE_SYMOL_URL_SYMBOL.Replace(content, tag =>
        tag.Value[1..^1].Split('_') is [var kind, var slot, var seconds] && getVoiceKey(Number<int>(slot)) is { Length: > 0 } key
            ? $"<{kind}_{key}_{seconds}>" : "");

    public int saveVoiceKey(string key)
    {
        voiceKey.Add(key);
        return voiceKey.Count - 1;
    }

    public string getVoiceKey(int handle) => voiceKey.ElementAtOrDefault(handle) ?? "";
}
