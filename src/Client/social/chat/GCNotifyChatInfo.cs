using static Qinglan.EChatChanel;

namespace Qinglan;

/// <summary>Brings a line that somebody has said in the chat, or a notice of the server itself.</summary>
[ServerMessage(eG2CType.G2C_NotifyChatInfo)]
sealed class GCNotifyChatInfo : ServerMessage
{
    const string LinkColour = "0099cc", LoudLinkColour = "1de81d";

    readonly TalkVo line = new();
    /// <summary>The priority and the number of repetitions, if the line also scrolls across the screen as a notice.</summary>
    byte order, repeats;

    protected override void Read(ref FrameReader r)
    {
        uint speaker = r.U32();
        (line.SenderLevel, line.Sex) = ((int)(speaker & 255), (eUseSex)(speaker >> 8 & 1));
        line.SenderCareer = (CHARACTER_CAREER)(speaker >> 9 & 3);
        (line.MarryState, line.OfficeType) = ((int)(speaker >> 11 & 3), (GuildOffice)(speaker >> 13 & 7));
        (line.curUsedTalkID, line.curUsedTitleKuangID, line.curUsedTitleID) = (r.U32(), r.U32(), r.U32());
        (line.Type, line.Id, line.Sender) = ((EChatChanel)r.U8(), r.I32(), r.Text(Global.NameLength));
        ushort length = r.U16();
        (order, repeats) = (r.U8(), r.U8());
        line.Content = r.Text(length);
    }

    protected override void Apply()
    {
        // A player on the black list is ignored completely: his line appears neither in the chat, nor above his head, nor as a notice.
        if (FriendManager.Instance.CheckIsMyBlack(line.Sender ?? "")) return;
        if (line.Type == eChatChannel_TopShow)
        {
            ViewHelper.DisplayMessage(line.Content);
            return;
        }
        line.timeStamp = Global.GetCurrentTime();
        if (line.Type is eChatChannel_Map or eChatChannel_Lound or eChatChannel_Announcement or eChatChannel_Both or eChatChannel_top)
            TakeAsNotice();
        else TakeAsTalk();
        TalkManager.Instance.AddLine(line);
        if (line.Type is not (eChatChannel_World or eChatChannel_WorldYY or eChatChannel_Guild or eChatChannel_Person))
            TalkManager.Instance.addChatHubble(line.Type, line.Content, line.Id);
    }

    void TakeAsTalk()
    {
        var links = line.LinkList = [];
        string text = Rewrite(plain => plain.Replace("[u]", ""), (inner, pieces) =>
        {
            if (pieces is not [var type, var parameter, var shown]) return "";
            links.Add(new() { fType = (TalkFunctionType)int.Parse(type), fParam = parameter, url = shown });
            return $"[url={inner}][{LinkColour}][{shown}][/u][-][/url]";
        });
        TalkManager.Instance.RegexVoice(ref text);
        line.Content = text;
    }

    void TakeAsNotice()
    {
        string colour = line.Type == eChatChannel_Lound ? LoudLinkColour : LinkColour;
        line.Content = Rewrite(plain => plain, (inner, pieces) => string.Format(TalkManager.FUNCTION_FMT, inner, colour, pieces[2]));
        CommonNoticeManager.Instance.Queue(line.Type, line.Sender!, order, repeats, line.Content);
        if (!line.Content.Contains(TalkManager.Escort)) return;
        Global.isadd = true;
        Global.curentTime = 0;
        Gate.Send(MsgConstant.MSG_ADDTIME);
    }

    /// <summary>Changes the plain texts and the links of the line. After the split, the links stand at the odd indexes.</summary>
    string Rewrite(Func<string, string> plain, Func<string, string[], string> link) => string.Concat(
        TalkManager.FUNCTION_URL_SYMBOL.Split(line.Content)
            .Select((part, i) => i % 2 == 0 ? plain(part) : link(part[1..^1], part[1..^1].Split('_'))));
}
