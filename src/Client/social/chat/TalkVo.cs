namespace Qinglan;

/// <summary>A line of the chat.</summary>
sealed class TalkVo : Vex_LoopItemData
{
    /// <summary>The speaker's role.</summary>
    public int Id { get; set; }
    public EChatChanel Type { get; set; }
    /// <summary>Null or empty for a line of the game itself.</summary>
    public string? Sender { get; set; }
    public int SenderLevel { get; set; }
    public CHARACTER_CAREER SenderCareer { get; set; }
    public eUseSex Sex { get; set; }
    /// <summary>The player, if somebody else spoke; his partner, if he whispered.</summary>
    public string? Receiver { get; set; }
    public int ReciverLevel { get; set; }
    public CHARACTER_CAREER ReciverCareer { get; set; }
    /// <summary>1: married.</summary>
    public int MarryState { get; set; }
    public GuildOffice OfficeType { get; set; }
    /// <summary>In the markup of labels.</summary>
    public string Content { get; set; } = "";
    public string timeStamp { get; set; } = "";
    public List<LinkVo>? LinkList { get; set; }
    public bool isShowNotify { get; set; }
    /// <summary>The speaker's decorations: his bubble, the frame of his portrait, and the portrait.</summary>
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
    /// <summary>The text that it shows.</summary>
    public string url { get; set; } = "";
}
