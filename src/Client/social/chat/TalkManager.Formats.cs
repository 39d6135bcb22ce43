/*
 * Builds the coloured text of a chat line, usually the speaker's name in brackets followed by the
 * content. Each channel has its own method, chosen by the caller, and these share the helpers
 * Said, Unspoken and FormatSystem. The methods only read the line, but whispers rely on the
 * receiver that Store has filled in before.
 */
using static Qinglan.EChatChanel;

namespace Qinglan;

// Formats a line of the chat with its speaker as one text.
partial class TalkManager
{
    public const string WORLD = "[fca318]【世界】[-]", WORLDYY = "[fca318]【谣言】[-]", CURRENT = "[eaead6]【地图】[-]";
    public const string GUILD = "[37E532]【帮派】[-]", TEAM = "[00aeff]【队伍】[-]", GROUP = "[f0ea87]【组队】[-]";
    public const string SYSTEM = "[eaead6]【系统】[-]", LOUD = "[f9f934]【喇叭】[-]", WHISPER = "[c43e86]【私聊】[-]";
    public const string WORLD_CHANNEL = "[d27910]世界频道[-]", GRILD_CHANNEL = "[37E532]公会频道[-]", WHISPER_CHANNEL = "[c43e86]私聊频道[-]";
    public const string MysteryPerson = "神秘人";

    const string NameColour = "0099cc", ContentColour = "eaead6", WhisperColour = "c43e86";

    public static string FormatWhipserName(string name) => ColorConst.Format(WhisperColour, name);
    public static string FormatWorldText(TalkVo vo) => HasLinks(vo) || vo.Sender != "" ? Said(vo.Sender, vo) : Unspoken(vo);
    /// <summary>
    /// Puts MysteryPerson in the place of the sender, so that a rumour does not show who spread it.
    /// </summary>
    public static string FormatWorldYYText(TalkVo vo) => Said(MysteryPerson, vo);
    public static string FormatWorldAndPostText(TalkVo vo) => WORLD + FormatSystem(vo);
    public static string FormatLoudAndPostText(TalkVo vo) => Bracketed(vo.Sender) + FormatSystem(vo);
    public static string FormatGuildText(TalkVo vo) => vo.Sender != "" ? Said(vo.Sender, vo) : Unspoken(vo);
    /// <summary>
    /// A null sender, as AddContentInLua passes it, means that nobody speaks. An empty name still
    /// gets its brackets here, unlike in FormatGuildText.
    /// </summary>
    public static string FormatTeamText(TalkVo vo) => vo.Sender is not null ? Said(vo.Sender, vo) : Unspoken(vo);
    /// <summary>
    /// Both branches start with the name in brackets; only the template of the content differs,
    /// CONTENT_FMT with links and CONTENT_FMTS without.
    /// </summary>
    public static string FormatGroupText(TalkVo vo) => HasLinks(vo) ? Said(vo.Sender, vo) : FormatLoudAndPostText(vo);
    public static string FormatCurrentText(TalkVo vo) => Said(vo.Sender, vo);
    public static string FormatSystem(TalkVo vo) => string.Format(CONTENT_FMTS, ContentColour, vo.Content);
    public static string FormatLoudText(TalkVo vo) => LOUD + string.Format(CONTENT_FMT, ContentColour, vo.Content);

    /// <summary>
    /// The sender decides the direction: the player's own whisper names its receiver, any other
    /// names its sender.
    /// </summary>
    public static string FormatWhisper(TalkVo vo) =>
        vo.Sender == OwnName ? FormatMeWhisper(vo.Receiver ?? "", vo.Content) : WHISPER + FormatLoudAndPostText(vo);

    /// <summary>
    /// The template takes the name twice, as its third and fifth argument, so the order of the
    /// arguments must match its placeholders.
    /// </summary>
    public static string FormatMeWhisper(string name, string content) =>
        WHISPER + string.Format(ME_TO_WHISPER, "33ccff", WhisperColour, name, NameColour, name) + ColorConst.Format(ContentColour, content);

    /// <summary>For scripts: the content of the line without its speaker, in the colour of its channel.</summary>
    public static string FormatShotMsg(TalkVo vo) => vo.Type switch
    {
        eChatChannel_None or eChatChannel_System or eChatChannel_Both or eChatChannel_top => ColorConst.Format("f61515", vo.Content),
        eChatChannel_World or eChatChannel_WorldYY or eChatChannel_Lound => ColorConst.Format("fca318", vo.Content),
        eChatChannel_Guild or eChatChannel_Team or eChatChannel_Group => ColorConst.Format("37E532", vo.Content),
        eChatChannel_Person => ColorConst.Format(WhisperColour, vo.Content),
        eChatChannel_Nonce => ColorConst.Format(ContentColour, vo.Content),
        _ => "",
    };

    public static string FormatSender(string sender) => SpeaksAsCastellan(sender) ? $"[城主]{sender}" : sender;

    /// <summary>
    /// The test for an empty sender comes first, so that a line without a speaker cannot match a
    /// castellan without a name. A valid eDT_HUANGQUAN suppresses the title.
    /// </summary>
    public static bool SpeaksAsCastellan(string? sender) => sender is { Length: > 0 }
        && CityWarManager.Instance.CurCastellanVo is { } castellan && castellan.name == sender
        && !castellan.IsKingPowerValid(EDroitType.eDT_HUANGQUAN);

    static bool HasLinks(TalkVo vo) => vo.LinkList is { Count: > 0 };
    static string Bracketed(string? name) => string.Format(NAME_FMT, NameColour, $"[ {name} ]");
    static string Said(string? name, TalkVo vo) => Bracketed(name) + string.Format(CONTENT_FMT, ContentColour, vo.Content);
    /// <summary>
    /// Fills the name template with an empty name, so the text keeps the same structure as a spoken
    /// line.
    /// </summary>
    static string Unspoken(TalkVo vo) => string.Format(NAME_FMT, NameColour, "") + FormatSystem(vo);
}
