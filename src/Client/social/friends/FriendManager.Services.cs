using static Qinglan.GCAskAddFriend;
using static Qinglan.MsgConstant;

namespace Qinglan;

// Stamina and gifts for friends, recommended players, and invitations.
partial class FriendManager
{
    const int VouchSeconds = 1800;

    public static string RECEIVE => LanguageManager.GetText("friend_receive");
    public static string SEND => LanguageManager.GetText("friend_send");
    public static string FRIEND => LanguageManager.GetText("friend_friend");

    readonly List<string> _sendTiliList = [];

    /// <summary>The items that the player can give to friends, in the order of their table.</summary>
    public List<int> GiftItemList { get; } = [];
    /// <summary>The recommended players, or the hits of the last search.</summary>
    public List<FriendVouchVo> FriendVouchList { get; set; } = [];
    public FriendVouchVo? SelectFriendVouch { get; set; }
    /// <summary>True if this list contains the results of a search.</summary>
    public bool HasSearched { get; set; }
    /// <summary>The data of other players by their names. Only scripts fill this table.</summary>
    public Dictionary<string, CheckOtherPlayerBaseInfo> RoleInfoShowData { get; } = [];

    /// <summary>The time of the last request for recommendations; 0 if there was none.</summary>
    public float lastRequestVouchTime;
    /// <summary>The player who has invited this one into a guild, and this guild.</summary>
    public uint otherRoleIDOfInvitation, gangsIDOfInvitation;
    public string nameOfInvitation = "", gangsOfInvitation = "";

    // ---- stamina

    bool HasSentEnough => MyInfo.CurSendAward >= MyInfo.MaxSendAward;
    bool HasReceivedEnough => MyInfo.CurReceive >= MyInfo.MaxReceive;

    public void SendAward(int index)
    {
        if (!HasSentEnough) SetFriendWaitforOpt(index);
        SendAwardInfo();
    }

    public void SendAwardInfo()
    {
        if (HasSentEnough) Tell("friend_error_max_send");
        else if (WaitforOpt is { } friend) new GCAskAddFriend(FriendSendType.SendAward, friend.RoleId).Send();
    }

    public void Receive(int index)
    {
        if (HasReceivedEnough)
        {
            Tell("friend_error_max_receive");
            return;
        }
        SetFriendWaitforOpt(index);
        if (WaitforOpt is { } friend) new GCAskAddFriend(FriendSendType.ReceiveAward, friend.RoleId).Send();
    }

    public void AllSend() => PassStamina(FriendBatch.SendToAll, "friend_send_ok",
        HasSentEnough ? "friend_error_send_max" : MyFriendList.TrueForAll(friend => friend.IsSend) ? "friend_error_not_send_friend" : null);

    public void AllReceive() => PassStamina(FriendBatch.ReceiveFromAll, "friend_receive_ok", HasReceivedEnough ? "friend_error_receive_max"
        : MyFriendList.Exists(friend => friend.IsCanReceive) ? null : "friend_error_not_receive_friend");

    public void VipOption(int opt) => ((Action[])[AllSend, AllReceive, AllArgee, AllRefush]).ElementAtOrDefault(opt)?.Invoke();

    // A script receives the counts and flags of stamina from the server, and stores them by the next methods.
    public void UpdateFriendReceive(string name) => FindFriend(name)?.IsCanReceive = true;
    public void ClearFriendReceive() => MyFriendList.ForEach(friend => friend.IsCanReceive = false);
    public bool isSend(string name) => _sendTiliList.Contains(name);

    public void UpdateFriendSend(string name)
    {
        FindFriend(name)?.IsSend = true;
        if (!isSend(name)) _sendTiliList.Add(name);
    }

    public void FriendInfoReset(int receive, int send)
    {
        (MyInfo.CurFriendCount, MyInfo.CurReceive, MyInfo.CurSendAward) = (MyFriendList.Count, receive, send);
        Gate.Send(MSG_FRIEND_EX_INFO);
    }

    public string FormatTitle(string label, int value, int max) => $"[33ccff]{label}:{value}/{max}[-]";

    void PassStamina(FriendBatch batch, string done, string? refusal)
    {
        if (MyFriendList.Count == 0) Tell("friend_error_not_have_friend_to_edit");
        else if (refusal is not null) Tell(refusal);
        else
        {
            new GCVipFriend(batch).Send();
            ViewHelper.DisplayMessageLanguage(done, ViewHelper.FindPublicById(FriendRules.StaminaSetting)?.type2Data ?? 0);
        }
    }

    // ---- the chosen friend

    public void sendGift(int index) => WithOnlineFriend(friend =>
    {
        if (ItemManager.GetInstance().GetItemByTempId(GiftItemList[index]) is { } gift) new GiveItemReq(0, friend.Name, gift.instanceId, 1).Send();
        else ViewHelper.DisplayMessage("您的道具不足");
    });

    public void reqLookFriend() => WithOnlineFriend(friend =>
    {
        if (RoleInfoShowData.TryGetValue(friend.Name, out var known)) OtherPlayerInfoManager.Instance.OpenWindow(known);
        else OtherPlayerInfoManager.Instance.SendAskOtherPlayerInfo(0, friend.Name, GCAskOtherPlayerInfo.Friend);
    });

    public void refreshGiftItem(uint index) => Gate.Send(MSG_REFRESH_GIFTITEM, (int)index);
    public void refreshFriendShip(string name) => Gate.Send(MSG_REFRESH_FRIEND_SHIP, name);
    public void clearShowInfo() => RoleInfoShowData.Clear();

    void WithOnlineFriend(Action<FriendVo> act)
    {
        if (SelectFriend is null) return;
        if (!SelectFriend.IsOnline)
        {
            Tell("friend_is_not_online");
            return;
        }
        act(SelectFriend);
        Gate.Send(MSG_FRIEND_MORE_CHOICE, false);
    }

    // ---- finding players

    /// <param name="init">True if a window asks by itself. The player is then not told that the last request was too recent.</param>
    public void requestVouch(bool init)
    {
        if (GetRequestTime() <= 0)
        {
            new RecommendFriendReq().Send();
            lastRequestVouchTime = (float)Time.RealNow;
        }
        else if (!init) Tell("friend_vouch_cd");
    }

    /// <summary>Seconds until the player can ask for new recommendations.</summary>
    public int GetRequestTime() => lastRequestVouchTime == 0 ? 0 : VouchSeconds - (int)(Time.RealNow - lastRequestVouchTime);

    public void SendSearch(string name)
    {
        if (name == "") Tell("玩家名不能为空");
        else if (name == OwnName) Tell("不能搜索自己");
        else new ReqSearchFriend(name, PlayerSearch.ByFriend).Send();
    }

    public void SetSelectFriendVouchVoIndex(int index) => SelectFriendVouch = FriendVouchList.ElementAtOrDefault(index) ?? SelectFriendVouch;

    /// <summary>Shows the recommended players again. The windows leave out players who have become friends by now.</summary>
    public void ShowRecommended()
    {
        Gate.Send(MSG_UPDATE_VOUCH_LIST, FriendVouchList);
        Gate.Send(MSG_OPEN_TUIFRI, FriendVouchList);
    }

    // ---- invitations

    public void AddTeam(string name) => new GCTeamInviteReq(0, name).Send();
    public void RequestInviteFriendInToGangs(uint roleId) => new C2S_448(roleId).Send();

    /// <summary>Answers the invitation into a guild. Nothing happens if there was none.</summary>
    public void ReceiveInviteFriendInToGangs(int reply)
    {
        if (otherRoleIDOfInvitation != 0) new C2S_449(otherRoleIDOfInvitation, gangsIDOfInvitation, (byte)reply).Send();
    }
}
