namespace Qinglan;

/// <summary>Holds the flowers that can be given, for now.</summary>
[Unbuilt]
sealed partial class FriendManager
{
    public static FriendManager Instance => One<FriendManager>.Instance;

    public List<int> GiftItemList { get; } = [];

    public WhisperVo? SelectWhisperOpt;
    /// <summary>What is done if the player confirms.</summary>
    public Action? WaitforOpt;
    public bool _beOpenFirend, isHadOpenFriend;

    [Unbuilt] public bool CheckIsRecord() => false;
    [Unbuilt] public void OpenWindow() => isHadOpenFriend = true;

    public void clearFriendData()
    {
        MyRecentChatList.Clear();
        SelectWhisper = null;
        MyEnemyList.Clear();
        (SelectWhisperOpt, WaitforOpt, currentKillMeId, currentKillMeName) = (null, null, 0, "");
    }

    [Unbuilt] public void AddChatList(WhisperVo contact) { }
    [Unbuilt] public void SelectWhisperItem(WhisperVo contact, bool isChouRen, bool isBlackList) { }

    // Called at the logout.
    [Unbuilt] public void SaveLog() { }

    [Unbuilt] public readonly List<FriendVo> MyFriendList = [];
}
