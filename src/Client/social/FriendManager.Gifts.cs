namespace Qinglan;

// What the window of gifts needs of the friends.
partial class FriendManager
{
    [Unbuilt] public List<FriendVo> FriendVouchList { get; } = [];
    [Unbuilt] public FriendVo? SelectFriendVouch { get; set; }

    public List<FriendVo> GetOnlineFriendList() => [.. MyFriendList.Where(friend => friend.IsOnline).DistinctBy(friend => friend.RoleId)];
    public void SetSelectFriendVouchVoIndex(int index) => SelectFriendVouch = FriendVouchList.ElementAtOrDefault(index) ?? SelectFriendVouch;

    /// <summary>Whispers to <see cref="TalkManager.WhisperName"/>; it does not yet refuse a missing name or a banned word.</summary>
    [Unbuilt]
    public void slsend(string content)
    {
        TalkManager.Instance.SendType = EChatChanel.eChatChannel_Person;
        TalkManager.Instance.SendMsg(content);
    }

    [Unbuilt] public void requestVouch(int isFirst) => FastOpenManager.TellNotOpen();
    [Unbuilt] public void SendSearch(string name) => FastOpenManager.TellNotOpen();
    [Unbuilt] public void SendAddFriendByVouchMsg() => FastOpenManager.TellNotOpen();
    /// <summary>Its answer opens the window of flowers.</summary>
    [Unbuilt] public void AskFlowerInfo(uint receiver) => FastOpenManager.TellNotOpen();
}
