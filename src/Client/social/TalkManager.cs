/*
 * Holds the chat's lines and the channel for sending. Lines arrive through AddLine, from the
 * server's messages or from AddSystemLine.
 */
namespace Qinglan;

/// <summary>Keeps what players have said, to be written.</summary>
[Unbuilt]
sealed partial class TalkManager
{
    public static TalkManager Instance => One<TalkManager>.Instance;

    [Unbuilt] public void saveWhisper() { }
    [Unbuilt] public void saveRecentLinkMan() { }
    [Unbuilt] public void getWhisperData(int roleId) { }
    [Unbuilt] public void getRecentLinkMan(int roleId) { }

    /// <summary>Nobody is spoken to any more.</summary>
    [Unbuilt] public void ClearTarget() { }

    /// <summary>A line of the game itself.</summary>
    public void AddSystemLine(string text) => AddLine(new() { Type = EChatChanel.eChatChannel_System, Content = text });

    /// <summary>
    /// SelectChannel changes it, and so does FriendManager.slsend, which sets the whisper channel
    /// before SendMsg and does not restore the earlier one.
    /// </summary>
    public EChatChanel SendType = EChatChanel.eChatChannel_World;

    [Unbuilt] public void OpenWindow() => FastOpenManager.Open("ui_chat");
    [Unbuilt] public void GetURLLink(string link) => FastOpenManager.TellNotOpen();

    [Unbuilt] public void SetWhisperName(string name) { }
    /// <summary>
    /// True for any number of seconds, so it holds no caller back.
    /// </summary>
    [Unbuilt] public bool CheckTime(int seconds) => true;
    [Unbuilt] public void SelectChannel(EChatChanel channel) => SendType = channel;
    [Unbuilt] public void SendMsg(string text) { }
}
