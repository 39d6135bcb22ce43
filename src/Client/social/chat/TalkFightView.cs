/*
 * Redraws a short list from TalkManager's lines whenever a new one has arrived. Update compares
 * the last line with the one drawn last, and UpdateTalkMsg then rebuilds the whole list through
 * Format.
 */
using static Qinglan.EChatChanel;

namespace Qinglan;

/// <summary>Shows the last lines of the chat during fights that have a window of their own in place of the main window.</summary>
sealed class TalkFightView : Component
{
    const int Lines = 4;

    [Child("bottom/func/chat/TextListBoard")] TextList _talkList = null!;

    readonly List<TalkVo> talks = TalkManager.Instance.Contents;
    TalkVo? newest;

    public override void Start() => UpdateTalkMsg();

    public override void Update()
    {
        // Compares the line itself and not the count, which stays the same when a full channel
        // drops its oldest line for the new one.
        if (talks is [.., var last] && !ReferenceEquals(last, newest)) UpdateTalkMsg();
    }

    public void UpdateTalkMsg()
    {
        newest = talks.LastOrDefault();
        _talkList.Clear();
        foreach (var line in talks.TakeLast(Lines)) AddTalkMsg(line);
    }

    public void AddTalkMsg(TalkVo vo)
    {
        // A channel without a format gives null and is skipped, but its line still counts among
        // the last four, so fewer may appear.
        if (Format(vo) is { } text) _talkList.Add(TalkManager.Lightened(text));
    }

    static string? Format(TalkVo vo) => vo.Type switch
    {
        eChatChannel_None or eChatChannel_System or eChatChannel_Both or eChatChannel_top => TalkManager.FormatSystem(vo),
        eChatChannel_World => TalkManager.FormatWorldText(vo),
        eChatChannel_WorldYY => TalkManager.FormatWorldYYText(vo),
        eChatChannel_Guild => TalkManager.FormatGuildText(vo),
        eChatChannel_Team => TalkManager.FormatTeamText(vo),
        eChatChannel_Group => TalkManager.FormatGroupText(vo),
        eChatChannel_Lound => TalkManager.FormatLoudText(vo),
        eChatChannel_Person => TalkManager.FormatWhisper(vo),
        eChatChannel_Nonce => TalkManager.FormatCurrentText(vo),
        _ => null,
    };
}
