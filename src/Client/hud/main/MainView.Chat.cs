namespace Qinglan;

// The latest lines of the chat, at the lower left.
partial class MainView
{
    const int ShortLines = 4, LongLines = 8;
    const float LineHeight = 22, Border = 12, ShortHeight = ShortLines * LineHeight + Border;

    static readonly Dictionary<EChatChanel, (string Name, string Colour)> channels = new()
    {
        [EChatChanel.eChatChannel_System] = ("系统", "ffaa00"),
        [EChatChanel.eChatChannel_World] = ("世界", "05c8f4"),
        [EChatChanel.eChatChannel_Guild] = ("帮派", "37e532"),
        [EChatChanel.eChatChannel_Team] = ("队伍", "f54ffb"),
        [EChatChanel.eChatChannel_Group] = ("组队", "86dcc2"),
        [EChatChanel.eChatChannel_Lound] = ("喇叭", "fcb136"),
        [EChatChanel.eChatChannel_Nonce] = ("附近", "d9cda8"),
    };

    [Child("bottom/func")] Node _chatObj = null!;
    [Child("bottom/func/chat/TextBackground")] Widget _talkBg = null!;
    [Child("bottom/func/chat/TalkPanel/item")] Node _talkListPre0 = null!;
    [Child("bottom/func/chat/TalkPanel/Grid")] Node _chatTran0 = null!;
    [Child("bottom/func/show")] Node _talkShowMore = null!;

    bool isShowMore;

    public void DisplayChat(bool show)
    {
        _chatObj.Active = show;
        UpdateTalkMsg();
    }

    public void ChangeChatDisplay() => DisplayChat(!_chatObj.Active);

    public void chatShowMore()
    {
        isShowMore = !isShowMore;
        _talkShowMore.LocalAngles = new(0, 0, isShowMore ? 180 : 0);
        UpdateTalkMsg();
    }

    public void UpdateTalkMsg()
    {
        if (!_chatObj.Active) return;
        int most = isShowMore ? LongLines : ShortLines;
        string[] lines = [.. TalkManager.Instance.Contents.Where(static line => channels.ContainsKey(line.Type)).TakeLast(most).Select(Format)];
        ViewHelper.FormatTemplate(_talkListPre0, _chatTran0, lines, static (text, row) => row.Get<Label>("Label").Text = text);
        // Nobody has said anything yet.
        _talkBg.Active = _talkShowMore.Active = lines.Length > 0;
        Grow(Math.Max(lines.Length, ShortLines) * LineHeight + Border);
    }

    /// <summary>The strip stands on the lower edge.</summary>
    void Grow(float height)
    {
        _talkBg.Size = _talkBg.Size with { Y = height };
        _chatTran0.LocalPosition = new(0, height - (ShortHeight + Border + LineHeight) / 2, 0);
    }

    static string Format(TalkVo line)
    {
        var (name, colour) = channels[line.Type];
        string sender = line.Sender.Length > 0 ? $"[f6d861]{line.Sender}[-]：" : "";
        return $"[{colour}]【{name}】[-]{sender}{line.Content}";
    }
}
