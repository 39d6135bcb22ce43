using System.Text.RegularExpressions;

namespace Qinglan;

// The markup of links, faces and voice messages in the lines of the chat.
partial class TalkManager
{
    public const string NAME_FMT = "[{0}]{1}[-]", CONTENT_FMT = "[{0}]说：{1}[-]", CONTENT_FMTS = "[{0}]{1}[-]";
    public const string FUNCTION_FMT = "[url={0}][{1}][u]{2}[/u][-][/url]";
    public const string ME_TO_WHISPER = "[{0}]我[-][{1}]对[-][url={2}][{3}][u]{4}[/u][-][/url]";
    /// <summary>A line that contains this word calls other players to help with an escort.</summary>
    public const string Escort = "押镖";

    /// <summary>The names of all voice recordings since the start of the game. A line contains only the index of its recording in this
    /// list.</summary>
    readonly List<string> voiceKey = [];

    [GeneratedRegex("[~@!#$%^&*_]")] public static partial Regex SPECIAL_SYMBOL { get; }

    /// <summary>A link as the server sends it: its kind, its parameter and the text to show.</summary>
    [GeneratedRegex("(<[0-9]{1,2}_[a-z0-9]*_.*?>)")] public static partial Regex FUNCTION_URL_SYMBOL { get; }

    /// <summary>A voice message as the server sends it (role, time, seconds). The next one is its form in the client's lines (index,
    /// seconds).</summary>
    [GeneratedRegex("(<[a-z]{1,2}_[0-9]*_[0-9]*_[0-9]{1,2}>)")] public static partial Regex FUNCTION_SYMOL_URL_SYMBOL { get; }
    [GeneratedRegex("(<[a-z]{1,2}_[0-9]*_[0-9]{1,2}>)")] public static partial Regex FUNCTION_VOICE_SYMOL_URL_SYMBOL { get; }

    [GeneratedRegex("[#]{1}[0-9]{3}")] public static partial Regex FUNCTION_FACE_SYMBOL { get; }
    [GeneratedRegex("[#]{1}[0-9]{0,3}[ ]{0,3}[\n]")] public static partial Regex FUNCTION_FACE_ENTER_SYMBOL { get; }

    /// <summary>Links in a line as the player sends it: any link, a link to an item, and one to a pet.</summary>
    [GeneratedRegex(@"\[url=.*?]\[u].*?\[/u]\[/url]")] public static partial Regex URL_SYMBOL { get; }
    [GeneratedRegex(@"\[url=4_.*?]\[u].*?\[/u]\[/url]")] public static partial Regex ITEM_URL_SYMBOL { get; }
    [GeneratedRegex(@"\[url=6_.*?]\[u].*?\[/u]\[/url]")] public static partial Regex PET_URL_SYMBOL { get; }

    [GeneratedRegex(@"\[([0-9a-fA-F]{6}|[0-9a-fA-F]{8}|-|/?[bius]|url=[^\]]*|/url)\]")]
    private static partial Regex Tag { get; }

    /// <summary>The text without colours, styles and links.</summary>
    public static string Plain(string text) => Tag.Replace(text, "");

    /// <summary>Replaces the dark brown for texts on paper by white, as it could not be read in front of the world.</summary>
    public static string Lightened(string text) => text.Replace("523c27", "ffffff");

    public void RegexVoice(ref string content) => content = FUNCTION_SYMOL_URL_SYMBOL.Replace(content, tag =>
        tag.Value[1..^1].Split('_') is ["v", var role, var time, var seconds] ? $"<v_{saveVoiceKey($"{role}_{time}")}_{seconds}>" : "");

    /// <summary>Replaces the index of each recording by its name, as the indexes are only valid until the game closes.</summary>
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
