using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The chat: keeps its lines, sends the player's, and follows links. This file holds the state of its window.</summary>
sealed partial class TalkManager
{
    public const string Window = "ui_chat";
    const int LinesSetting = 1018001;

    public static TalkManager Instance => One<TalkManager>.Instance;

    public bool m_bOpen;
    /// <summary>What was typed and not sent when the window closed.</summary>
    public string _tempSaveInput { get => Drafts.Instance[Window]; set => Drafts.Instance[Window] = value; }

    /// <summary>His lines to the world are rumours, which do not name him. It stays so when the window closes, as his draft does.</summary>
    public bool SpreadsRumours { get; set; }

    public Table SelectTable { get; set; }
    /// <summary>The line whose speaker was tapped last.</summary>
    public TalkVo SelectURL { get; set; } = new();
    /// <summary>For scripts.</summary>
    public TalkVo? talkvo { get; set; }

    /// <summary>The list stays where it is when lines arrive.</summary>
    public bool IsLocked
    {
        get;
        set
        {
            field = value;
            Gate.Send(MSG_TALK_UPDATE_LOCK_STATE);
        }
    }

    public bool IsWriting => UIManager.Instance.ViewOf<TalkView>(Window) is { IsWriting: true };

    /// <summary>Null before the first role has entered.</summary>
    static CharacterProperty? Me => CharacterPlayer.character_property;
    static string? OwnName => Me?.getNickName();
    static FriendManager Friends => FriendManager.Instance;

    public void OpenWindow()
    {
        // The world's channel is shut to newcomers.
        if (SelectTable == Table.None)
        {
            bool isNewcomer = Me!.getLevel() < MIN_WORLDSEND_LEVEL;
            SelectTable = isNewcomer ? Table.Table3 : Table.Table2;
            SendType = isNewcomer ? EChatChanel.eChatChannel_Map : EChatChanel.eChatChannel_World;
        }
        UIManager.Instance.openWindowUI(Window, null);
        if (!m_bOpen) Gate.Send(MSG_MAIN_CHANGE_CHAT_DISPLAY);
        Gate.Send(MSG_TALK_SWTING_TABLE, SelectTable);
        Gate.Send(MSG_TALK_DISPLAY_CHAT, true);
        Gate.Send(MSG_TALK_DISPLAY_CHANNEL);
        m_bOpen = true;
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.DisplayInfo;
    }

    /// <summary>He was writing when the game closed everything. For the walk that may go on in the next map it was open all the time.</summary>
    public void OpenAgain()
    {
        var onTheWay = UIManager.Instance.OpenedOnTheWay;
        bool opened = onTheWay.Contains(Window);
        OpenWindow();
        UIManager.Instance.ViewOf<TalkView>(Window)?.FinishLine();
        if (!opened) onTheWay.Remove(Window);
    }

    public void CloseWindow()
    {
        bool wasOpen = m_bOpen;
        m_bOpen = false;
        UIManager.Instance.closeWindow(Window);
        Gate.Send(MSG_TALK_DISPLAY_CHAT, false);
        if (wasOpen) Gate.Send(MSG_MAIN_CHANGE_CHAT_DISPLAY);
        Gate.Send(MSG_MAIN_UPDATA_TALK);
    }

    /// <summary>Scripts may add something here.</summary>
    public void OnChangePeopleOption(int option) { }
}
