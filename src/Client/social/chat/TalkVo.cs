namespace Qinglan;

/// <summary>A line of the chat.</summary>
sealed class TalkVo : Vex_LoopItemData
{
    /// <summary>The speaker's role.</summary>
    public int Id { get; set; }
    public EChatChanel Type { get; set; }
    /// <summary>The name of the speaker; null or empty for a line of the game itself.</summary>
    public string? Sender { get; set; }
    public int SenderLevel { get; set; }
    public CHARACTER_CAREER SenderCareer { get; set; }
    public eUseSex Sex { get; set; }
    /// <summary>The name of the receiver: the player for lines of others, his partner for his own whispers.</summary>
    public string? Receiver { get; set; }
    public int ReciverLevel { get; set; }
    public CHARACTER_CAREER ReciverCareer { get; set; }
    /// <summary>1 if the speaker is married.</summary>
    public int MarryState { get; set; }
    public GuildOffice OfficeType { get; set; }
    /// <summary>The text of the line, with the markup for labels.</summary>
    public string Content { get; set; } = "";
    public string timeStamp { get; set; } = "";
    public List<LinkVo>? LinkList { get; set; }
    public bool isShowNotify { get; set; }
    /// <summary>The speaker's decorations: the style of his bubble, the frame of his portrait, and the portrait.</summary>
    public uint curUsedTalkID { get; set; }
    public uint curUsedTitleKuangID { get; set; }
    public uint curUsedTitleID { get; set; }

    public TalkVo With(string content)
    {
        var copy = (TalkVo)MemberwiseClone();
        copy.Content = content;
        return copy;
    }
}

enum TalkFunctionType { None, Team, Task, Lua, Item, Guild, Pet, Convoy }

/// <summary>A link in a line of the chat.</summary>
sealed class LinkVo
{
    public TalkFunctionType fType { get; set; }
    public string fParam { get; set; } = "";
    /// <summary>The text that the link shows.</summary>
    public string url { get; set; } = "";
}
