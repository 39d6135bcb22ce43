namespace Qinglan;

// The latest lines of the chat, at the lower left.
partial class MainView
{
    const float ShortHeight = 96, LongHeight = 280, ChatBorder = 5;

    static readonly (string Name, string Colour) system = ("系统", "ffaa00");

    /// <summary>The channels that the strip shows.</summary>
    static readonly Dictionary<EChatChanel, (string Name, string Colour)> channels = new()
    {
        [EChatChanel.eChatChannel_None] = system,
        [EChatChanel.eChatChannel_System] = system,
        [EChatChanel.eChatChannel_Both] = system,
        [EChatChanel.eChatChannel_top] = system,
        [EChatChanel.eChatChannel_World] = ("世界", "05c8f4"),
        [EChatChanel.eChatChannel_WorldYY] = ("谣言", "e79cff"),
        [EChatChanel.eChatChannel_Guild] = ("帮派", "37e532"),
        [EChatChanel.eChatChannel_Team] = ("队伍", "f54ffb"),
        [EChatChanel.eChatChannel_Group] = ("组队", "86dcc2"),
        [EChatChanel.eChatChannel_Lound] = ("喇叭", "fcb136"),
        [EChatChanel.eChatChannel_Nonce] = ("附近", "d9cda8"),
    };

    [Child("bottom/func")] Node _chatObj = null!;
    [Child("bottom/func/chat/TextBackground")] Widget _talkBg = null!;
    [Child("bottom/func/chat/TalkPanel/item")] Node _talkListPre = null!;
    [Child("bottom/func/chat/TalkPanel/Grid")] Node _chatTran = null!;
    [Child("bottom/func/show")] Node _talkShowMore = null!;
    [Child("bottom/say")] Node _speak = null!;
    [Child("bottom/say/speak")] Node _speaking = null!;
    [Child("bottom/say/cancle")] Node _cancel = null!;

    /// <summary>The lines that were made, the lowest first; they are used again.</summary>
    readonly List<Label> talkPreList = [];
    bool isShowMore;

    /// <summary>The long strip reaches over the place of the joystick.</summary>
    public bool ChatIsLong => isShowMore && _chatObj.Active;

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
        _talkBg.Size = _talkBg.Size with { Y = isShowMore ? LongHeight : ShortHeight };
        UpdateTalkMsg();
    }

    /// <summary>Stacks the lines from the newest upwards, as many as the strip holds.</summary>
    public void UpdateTalkMsg()
    {
        if (!_chatObj.Active) return;
        var said = TalkManager.Instance.Contents;
        float room = (isShowMore ? LongHeight : ShortHeight) - ChatBorder, filled = ChatBorder;
        int shown = 0;
        for (int i = said.Count - 1; i >= 0; i--)
        {
            if (Format(said[i]) is not { } text) continue;
            if (shown == talkPreList.Count) talkPreList.Add(_talkListPre.Clone(_chatTran, "item").Get<Label>("Label"));
            var line = talkPreList[shown];
            (line.Node.Parent!.Active, line.Text) = (true, text);
            float height = line.PrintedSize.Y;
            if (shown > 0 && filled + height > room) break;
            line.Node.Parent.LocalPosition = new(0, filled + height / 2, 0);
            (filled, shown) = (filled + height, shown + 1);
        }
        foreach (var line in talkPreList.Skip(shown)) line.Node.Parent!.Active = false;
    }

    /// <summary>While another window records the player's voice.</summary>
    public void showSpeak(bool show) => _speak.Active = show;
    public void SetSpeakIcon(bool speaking) => (_speaking.Active, _cancel.Active) = (speaking, !speaking);

    /// <summary>Null for what the strip leaves out: other channels, and gains, of which there are too many.</summary>
    static string? Format(TalkVo line)
    {
        if (!channels.TryGetValue(line.Type, out var channel) || IsGain(line.Content)) return null;
        string sender = line.Sender.Length > 0 ? $"[f6d861]{line.Sender}[-]：" : "";
        return $"[{channel.Colour}]【{channel.Name}】[-]{sender}{line.Content}";
    }

    static bool IsGain(string text) => text.Length > "获得了".Length && (text.StartsWith("获得了", StringComparison.Ordinal)
        || text.StartsWith("您获得了", StringComparison.Ordinal) || text.Contains(LanguageManager.GetText("fenshen_get_exp")));
}
