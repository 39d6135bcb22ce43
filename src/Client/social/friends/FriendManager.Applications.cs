using static Qinglan.GCAskAddFriend;
using static Qinglan.MsgConstant;

namespace Qinglan;

// Asking for friendship, and answering those who ask.
partial class FriendManager
{
    /// <summary>The applications that wait, one for each name.</summary>
    public List<FriendVo> RecordFriendList { get; set; } = [];

    /// <summary>An application has come since the window was last opened.</summary>
    public bool isHadOpenFriend = true;
    /// <summary>Which of the two lists of applications are on show.</summary>
    public bool RecordUIIsOpen, isOpenAddFriendListPanel;
    /// <summary>Requests open no dialog.</summary>
    public bool IsShow;
    /// <summary>Whom the dialog asks about.</summary>
    public string name = "";
    public int id;

    bool IsFull => MyInfo.CurFriendCount >= MyInfo.MaxFriendCount;

    /// <summary>Tells the player if he is too young for friends.</summary>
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

    /// <summary>All that wait, in place of those that were known.</summary>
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

    /// <summary>The application stays until the server tells of the new friend.</summary>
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

    /// <summary>For scripts: asks the player at once.</summary>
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

    /// <summary>Buttons name an application by its place, so no list on show may lag behind.</summary>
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
