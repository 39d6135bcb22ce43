using static Qinglan.GCAskAddFriend;
using static Qinglan.MsgConstant;

namespace Qinglan;

// Applications for friendship, both the player's own and those of other players.
partial class FriendManager
{
    /// <summary>The players who have applied for the player's friendship. There is one record for each name.</summary>
    public List<FriendVo> RecordFriendList { get; set; } = [];

    /// <summary>True until the player opens the social window, and again when an application arrives.</summary>
    public bool isHadOpenFriend = true;
    /// <summary>Whether the tab of applications in the panel of records is open, and whether the other list of applications is open.</summary>
    public bool RecordUIIsOpen, isOpenAddFriendListPanel;
    /// <summary>For scripts: true if <see cref="ResponseFriendRequest"/> opens no dialog.</summary>
    public bool IsShow;
    /// <summary>For scripts: the name and the role of the applicant whom this dialog names.</summary>
    public string name = "";
    public int id;

    bool IsFull => MyInfo.CurFriendCount >= MyInfo.MaxFriendCount;

    /// <summary>Whether the player's level allows him to have friends. If it does not, he is told so.</summary>
    public static bool CheckLevel() => TalkManager.CheckLevel(FriendRules.FirstLevel);

    public void AddFriendEx(string name) => SendAddFriendMsg(name);

    public void SendAddFriendMsg(string name)
    {
        if (!CheckLevel()) return;
        if ((FaultOf(name) ?? (IsFull ? "friend_error_max_friendcount" : null)) is { } refusal) Tell(refusal);
        else new RequestApplyMakeFriendByName(name).Send();
    }

    public void SendAddFriendByVouchMsg()
    {
        string chosen = SelectFriendVouch?.Name ?? "";
        string? refusal = IsFull ? "friend_error_max_friendcount"
            : FaultOf(chosen) ?? (LeachDirtyManager.Instance.CheckFilter(chosen) ? "nick_filter_name" : null);
        if (refusal is not null)
        {
            Tell(refusal);
            return;
        }
        new RequestApplyMakeFriendByName(chosen).Send();
        Gate.Send(MSG_FRIEND_ADD_VOUCH_CLOSE);
    }

    public void applyVouchFriend(int index)
    {
        if (FriendVouchList.ElementAtOrDefault(index) is { } one) new GCAskAddFriend(FriendSendType.AddFriend, one.RoleId).Send();
    }

    public void ResultMsg() => Tell("friend_add_name_add_ok");

    public void RejectTips(string name)
    {
        FormatLogOtherToNot(name);
        ViewHelper.DisplayMessageLanguage("friend_reject_friend", name);
    }

    string? FaultOf(string other) => other == "" ? "friend_add_name_isnull"
        : other == OwnName ? "friend_error_is_own"
        : CheckIsMyFriend(other) ? "friend_error_ready_is_friend" : null;

    // ---- the applications of others

    public bool CheckIsRecord() => RecordFriendList.Count > 0;

    public void AddRecordList(FriendVo vo)
    {
        Gate.Send(MSG_FRIEND_NOTIFY);
        if (RecordFriendList.FindIndex(earlier => earlier.Name == vo.Name) is >= 0 and int index)
        {
            RecordFriendList[index] = vo;
            return;
        }
        RecordFriendList.Add(vo);
        isHadOpenFriend = true;
        Gate.Send(MSG_FRIEND_NOTIFY);
        Page?.RefreshFriendList();
        ShowApplications();
    }

    /// <summary>Replaces the known applications by those that the server has listed.</summary>
    public void SetApplications(List<FriendVo> applications)
    {
        isHadOpenFriend |= applications.Exists(one => Named(RecordFriendList, one.Name) is null);
        RecordFriendList = applications;
        Gate.Send(MSG_FRIEND_NOTIFY);
        ShowApplications();
    }

    public void FriendEventOpt(FriendVo vo)
    {
        Gate.Send(MSG_FRIEND_NOTIFY, true);
        AddRecordList(vo);
        ExDisplayRecordList();
    }

    public void ExDisplayRecordList()
    {
        if (RecordUIIsOpen) Gate.Send(MSG_FRIEND_RECORD_SHOW, Table.Table1);
    }

    public void ClearRecord()
    {
        RecordFriendList.Clear();
        Gate.Send(MSG_FRIEND_NOTIFY);
        ShowApplications();
    }

    /// <summary>Accepts an application. It stays in the list until the server reports the new friend.</summary>
    public void FriendAgree(int index)
    {
        if ((WaitforOpt = RecordFriendList.ElementAtOrDefault(index)) is not { } applicant) return;
        if (CheckIsMyFriend(applicant.Name)) Tell("当前好友已添加!");
        else new GCAskAddFriend(FriendSendType.Ok, applicant.RoleId).Send();
    }

    public void FriendRefuse(int index)
    {
        if (RecordFriendList.ElementAtOrDefault(index) is not { } applicant) return;
        RecordFriendList.RemoveAt(index);
        new GCAskAddFriend(FriendSendType.Not, applicant.RoleId).Send();
        ShowApplications();
    }

    public void AllArgee()
    {
        if (CheckIsRecord() && IsFull) Tell("friend_error_max_friendcount");
        else AnswerAll(FriendBatch.AcceptAll, "friend_all_argee_ok");
    }

    public void AllRefush() => AnswerAll(FriendBatch.RefuseAll, "friend_all_no");

    /// <summary>Used by scripts: asks the player at once whether he accepts an application.</summary>
    public void ResponseFriendRequest(string name, int id)
    {
        this.name = name;
        this.id = id;
        if (!IsShow) UIManager.Instance.ShowDialog(eDialogSureType.eAddFriend, ViewHelper.FormatLanguage("friend_add_name_add", name));
    }

    public void OnFriendRequestResult(bool agree)
    {
        if (name != "" && id != 0) new GCAskAddFriend(agree ? FriendSendType.Ok : FriendSendType.Not, id).Send();
    }

    void AnswerAll(FriendBatch answer, string done)
    {
        if (!CheckIsRecord())
        {
            Tell("friend_error_not_have_friend_to_edit");
            return;
        }
        Tell(done);
        new GCVipFriend(answer).Send();
        ClearRecord();
    }

    /// <summary>Updates all open lists of applications. A click on a button means the application at its index, so an outdated list would accept the
    /// wrong one.</summary>
    void ShowApplications()
    {
        if (Page is null) return;
        Gate.Send(MSG_REFRESH_FRIEND_NOTIFY);
        Page.RefreshAddFriendNotifyTips();
        if (isOpenAddFriendListPanel) Gate.Send(MSG_REFRESH_ADD_FRIEND_LEST_PANEL);
        ExDisplayRecordList();
    }
}

sealed class FriendAnswers : Entries<DialogAnswer>
{
    static FriendManager Friends => FriendManager.Instance;

    public override IEnumerable<DialogAnswer> All =>
    [
        new(eDialogSureType.eAddFriend, () => Friends.OnFriendRequestResult(true), () => Friends.OnFriendRequestResult(false)),
        new(eDialogSureType.eVouchFriend, () => Friends.requestVouch(true)),
        new(eDialogSureType.eInviteFriendInToGangs, JoinGuild, () => Friends.ReceiveInviteFriendInToGangs(0)),
    ];

    static void JoinGuild()
    {
        UIManager.Instance.closeAllUI(false, false);
        Friends.ReceiveInviteFriendInToGangs(1);
    }
}
