using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The chat: keeps its lines, sends the player's lines, and follows links. This file holds the state of the chat window.</summary>
sealed partial class TalkManager
{
    public const string Window = "ui_chat";
    const int LinesSetting = 1018001;

    public static TalkManager Instance => One<TalkManager>.Instance;

    public bool m_bOpen;
    /// <summary>The text that the player had typed but not sent when the window closed.</summary>
    public string _tempSaveInput { get => Drafts.Instance[Window]; set => Drafts.Instance[Window] = value; }

    /// <summary>True if the player's lines to the whole server are sent as rumours, which do not show his name. The setting stays when the window
    /// closes.</summary>
    public bool SpreadsRumours { get; set; }

    public Table SelectTable { get; set; }
    /// <summary>The line whose speaker was tapped last.</summary>
    public TalkVo SelectURL { get; set; } = new();
    /// <summary>A line that scripts store here.</summary>
    public TalkVo? talkvo { get; set; }

    /// <summary>True if the list of lines does not scroll when new lines arrive.</summary>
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

    /// <summary>The player's data; empty while no role is in the world.</summary>
    static CharacterProperty? Me => CharacterPlayer.character_property;
    static string? OwnName => Me?.getNickName();
    static FriendManager Friends => FriendManager.Instance;

    public void OpenWindow()
    {
        // A player below the level for the world's channel starts with the map's channel.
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

    /// <summary>Opens the chat again if the player was writing when the game closed all windows. This does not make it a window that he has opened on
    /// his way.</summary>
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

    /// <summary>Does nothing. Scripts may replace this method.</summary>
    public void OnChangePeopleOption(int option) { }
}
