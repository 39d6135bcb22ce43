/*
 * Turns a chat message of the server into a TalkVo. Read unpacks the fields in the order in which
 * they were sent; Apply only displays a TopShow line, and stamps, links and stores the others
 * through TalkManager.
 */
using System.Text.RegularExpressions;
using static Qinglan.EChatChanel;

namespace Qinglan;

/// <summary>Somebody has said something.</summary>
[ServerMessage(eG2CType.G2C_NotifyChatInfo)]
sealed partial class GCNotifyChatInfo : ServerMessage
{
    readonly TalkVo line = new();

    protected override void Read(ref FrameReader r)
    {
        // Five values share these bits: 2866 means level 50, sex 1, career 1, marriage state 1 and
        // office 0.
        uint speaker = r.U32();
        (line.SenderLevel, line.Sex, line.SenderCareer) = ((int)(speaker & 255), (eUseSex)(speaker >> 8 & 1), (CHARACTER_CAREER)(speaker >> 9 & 3));
        (line.MarryState, line.OfficeType) = ((int)(speaker >> 11 & 3), (GuildOffice)(speaker >> 13 & 7));
        (line.curUsedTalkID, line.curUsedTitleKuangID, line.curUsedTitleID) = (r.U32(), r.U32(), r.U32());
        (line.Type, line.Id, line.Sender) = ((EChatChanel)r.U8(), r.I32(), r.Text(Global.NameLength));
        ushort length = r.U16();
        // Rank and repetitions of a line that also scrolls as a notice.
        r.Skip(2);
        line.Content = r.Text(length);
    }

    protected override void Apply()
    {
        if (line.Type == eChatChannel_TopShow)
        {
            ViewHelper.DisplayMessage(line.Content);
            return;
        }
        line.timeStamp = Global.GetCurrentTime();
        // "<1_5_Sword>" becomes a link with the target "1_5_Sword" and the text "[Sword]". This
        // must precede AddLine, which announces the line at once.
        line.Content = Link().Replace(line.Content.Replace("[u]", ""), "[url=$1][0099cc][$2][/u][-][/url]");
        TalkManager.Instance.AddLine(line);
        if (line.Type is not (eChatChannel_World or eChatChannel_WorldYY or eChatChannel_Guild or eChatChannel_Person))
            TalkManager.Instance.addChatHubble(line.Type, line.Content, line.Id);
    }

    /// <summary>Kind, parameter and shown text.</summary>
    [GeneratedRegex("<([0-9]{1,2}_[a-z0-9]*_(.*?))>")]
    private static partial Regex Link();
}
