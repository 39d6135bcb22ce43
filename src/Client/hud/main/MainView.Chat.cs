using static Qinglan.EChatChanel;

namespace Qinglan;

// The latest lines of the chat, at the lower left.
partial class MainView
{
    const float ShortHeight = 96, LongHeight = 222, ChatBorder = 5, LineHeight = 20;
    /// <summary>The height of the buttons above the strip. When the strip is long, they lie within it.</summary>
    const float HeadHeight = 22;

    /// <summary>The channels that the strip shows, each with the setting that can hide it and the function that formats its lines.</summary>
    static readonly Dictionary<EChatChanel, (ChannelGroup? Group, Func<TalkVo, string> Format)> channels = new()
    {
        [eChatChannel_None] = (ChannelGroup.System, TalkManager.FormatSystem),
        [eChatChannel_System] = (ChannelGroup.System, TalkManager.FormatSystem),
        [eChatChannel_Both] = (ChannelGroup.System, TalkManager.FormatSystem),
        [eChatChannel_top] = (ChannelGroup.System, TalkManager.FormatSystem),
        [eChatChannel_World] = (ChannelGroup.World, TalkManager.FormatWorldText),
        [eChatChannel_WorldYY] = (ChannelGroup.World, TalkManager.FormatWorldYYText),
        [eChatChannel_Guild] = (ChannelGroup.Guild, TalkManager.FormatGuildText),
        [eChatChannel_Team] = (ChannelGroup.Team, TalkManager.FormatTeamText),
        [eChatChannel_Group] = (ChannelGroup.Recruiting, TalkManager.FormatGroupText),
        [eChatChannel_Lound] = (null, TalkManager.FormatLoudAndPostText),
        [eChatChannel_Nonce] = (ChannelGroup.Nearby, TalkManager.FormatCurrentText),
    };

    [Child("bottom/func")] Node _chatObj = null!;
    [Child("bottom/func/chat/TextBackground")] Widget _talkBg = null!;
    [Child("bottom/func/chat/TextListBoard")] Node _talkBackBord = null!;
    [Child("bottom/func/chat/TalkPanel/item")] Node _talkListPre = null!;
    [Child("bottom/func/chat/TalkPanel/Grid")] Node _chatTran = null!;
    [Child("bottom/func/show")] Node _talkShowMore = null!;
    [Child("bottom/func/key")] Node _chatKey = null!;
    [Child("bottom/func/pingbi")] Node _shield = null!;
    [Child("bottom/supplies/raised")] Node _refill = null!;
    [Child("bottom/say")] Node _speak = null!;
    [Child("bottom/say/speak")] Node _speaking = null!;
    [Child("bottom/say/cancle")] Node _cancel = null!;

    /// <summary>The labels of the lines, the lowest first. They are reused when the strip is redrawn.</summary>
    readonly List<Label> talkPreList = [];
    bool isShowMore;
    /// <summary>The link below the pointer when the player pressed the strip. Null if he opens the chat by its key.</summary>
    string? pressedLink;

    /// <summary>Whether the strip has its full height, at which it covers the joystick and the dragon stone.</summary>
    public bool ChatIsLong => isShowMore && _chatObj.Active;

    public void DisplayChat(bool show)
    {
        _chatObj.Active = show;
        _btnDragonStone.RefreshDragonStoneEffect();
        if (!show) return;
        UpdateTalkMsg();
        TalkManager.Instance.SendType = eChatChannel_World;
    }

    public void ChangeChatDisplay() => DisplayChat(Input.Switched(_chatObj.Active));

    public void chatShowMore()
    {
        isShowMore = Input.Switched(isShowMore);
        _talkShowMore.LocalAngles = new(0, 0, isShowMore ? 180 : 0);
        _talkBg.Size = _talkBg.Size with { Y = isShowMore ? LongHeight : ShortHeight };
        var raised = new Vector3(0, (LongHeight - ShortHeight - HeadHeight) * (isShowMore ? 1 : -1), 0);
        _chatKey.LocalPosition += raised;
        _shield.LocalPosition += raised;
        _refill.LocalPosition += raised;
        _btnDragonStone.RefreshDragonStoneEffect();
        UpdateTalkMsg();
    }

    /// <summary>Stacks the lines from the newest upwards, as many as the strip holds.</summary>
    public void UpdateTalkMsg()
    {
        if (!_chatObj.Active) return;
        var said = TalkManager.Instance.Contents;
        float room = (isShowMore ? LongHeight - HeadHeight : ShortHeight) - ChatBorder, filled = ChatBorder;
        int shown = 0;
        for (int i = said.Count - 1; i >= 0; i--)
        {
            if (Format(said[i]) is not { } text) continue;
            if (shown == talkPreList.Count) talkPreList.Add(_talkListPre.Clone(_chatTran, "item").Get<Label>("Label"));
            var line = talkPreList[shown];
            float height = CreateTalkList(line, text, ViewHelper.GetChannelIcon(said[i]));
            if (shown > 0 && filled + height > room) break;
            line.Node.Parent!.LocalPosition = new(0, filled + height - LineHeight / 2, 0);
            (filled, shown) = (filled + height, shown + 1);
        }
        foreach (var line in talkPreList.Skip(shown)) line.Node.Parent!.Active = false;
    }

    public string? GetURLLinkString() => talkPreList.Where(line => line.Node.ActiveInTree)
        .Select(line => line.LinkAt(Input.Pointer)).FirstOrDefault(link => link is not null);

    /// <summary>Opens the chat, and in it the link that was tapped.</summary>
    public void OnChatClick()
    {
        string? link = pressedLink;
        pressedLink = null;
        TalkManager.Instance.OpenWindow();
        TipsManager.Instance._hitOtherEquip = link is not null;
        Gate.Send(MsgConstant.MSG_MAIN_CLICK_URL, link);
    }

    /// <summary>Shows the sign for a recording, while another window records the player's voice.</summary>
    public void showSpeak(bool show) => _speak.Active = show;
    public void SetSpeakIcon(bool speaking) => (_speaking.Active, _cancel.Active) = (speaking, !speaking);

    void ListenToChatStrip() => _talkBackBord.Events.Press = (_, down) => pressedLink = down ? GetURLLinkString() : pressedLink;

    /// <summary>Fills a line, and gives its height.</summary>
    static float CreateTalkList(Label label, string text, string channelSprite)
    {
        var line = label.Node.Parent!;
        line.Active = true;
        line.Get<Image>("typeSprite").Sprite = channelSprite;
        text = text.Replace("[  ]", "");
        var voiceIcon = line.Find("yuying");
        voiceIcon.Active = text.EndsWith(">[-]", StringComparison.Ordinal) && text.Contains("<v_");
        label.Text = voiceIcon.Active ? text[..text.IndexOf('<')] : TalkManager.Lightened(text);
        label.Node.Get<LableToFace>().TextToFace();
        var behindText = label.PlaceOf(label.Text.Length) + new Vector2(label.FontSize, 0);
        voiceIcon.LocalPosition = label.Node.LocalPosition + new Vector3(behindText, 0);
        return label.PrintedSize.Y;
    }

    /// <summary>The text of a line, or null if the strip leaves it out.</summary>
    static string? Format(TalkVo line) => channels.TryGetValue(line.Type, out var channel) && !TalkManager.IsGain(line.Content)
        && (channel.Group is not { } group || ShieldManager.Instance._acceptChannel[(int)group]) ? channel.Format(line) : null;
}
