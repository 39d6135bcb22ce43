namespace Qinglan;

/// <summary>Keeps what players have said, to be written.</summary>
sealed partial class TalkManager
{
    public static TalkManager Instance => One<TalkManager>.Instance;

    public void saveWhisper() { }
    public void saveRecentLinkMan() { }
    public void getWhisperData(int roleId) { }
    public void getRecentLinkMan(int roleId) { }

    /// <summary>Nobody is spoken to any more.</summary>
    public void ClearTarget() { }

    /// <summary>A line of the game itself.</summary>
    public void AddSystemLine(string text) => AddLine(new() { Type = EChatChanel.eChatChannel_System, Content = text });

    public EChatChanel SendType = EChatChanel.eChatChannel_World;

    public void OpenWindow() => FastOpenManager.Open("ui_chat");
    public void GetURLLink(string link) => FastOpenManager.TellNotOpen();
}
