namespace Qinglan;

// Whom the player whispers with, as far as the chat needs it.
partial class FriendManager
{
    /// <summary>The latest first. The chat keeps and saves it.</summary>
    public List<FriendVo> MyRecentChatList { get; set; } = [];
    /// <summary>The partner who is chosen in the friends' window.</summary>
    public WhisperVo? SelectWhisper { get; set; }

    [Unbuilt] public List<FriendVo> MyBlackList { get; } = [];
    [Unbuilt] public bool _currentPageRecent;

    [Unbuilt] public void SetWhisper() => FastOpenManager.TellNotOpen();
    [Unbuilt] public void SendAddFriendMsg(string roleId) => FastOpenManager.TellNotOpen();
}
