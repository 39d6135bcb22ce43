using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The player's contacts. They are told apart by their exact names. This file deals with friends, enemies and the black list.</summary>
sealed partial class FriendManager
{
    public static FriendManager Instance => One<FriendManager>.Instance;

    public List<FriendVo> MyFriendList { get; set; } = [];
    public List<FriendVo> MyEnemyList { get; set; } = [];
    public List<FriendVo> MyBlackList { get; set; } = [];
    public FriendMyInfoVo MyInfo { get; set; } = new();

    /// <summary>The friend whom the player has selected, for example for a gift.</summary>
    public FriendVo? SelectFriend { get; set; }
    /// <summary>The friend or applicant whom the player has chosen last. The friend's card shows him, and a gift of stamina goes to him.</summary>
    public FriendVo? WaitforOpt { get; set; }
    /// <summary>The player about whom the menu was opened.</summary>
    public WhisperVo? SelectWhisperOpt { get; set; }
    /// <summary>The friend, enemy or ignored player whom the player has selected last.</summary>
    public FriendVo? CurrentSelectTarget { get; set; }

    public bool _firstOpen = true, _beOpenFirend = true;

    /// <summary>The friend whom the last question about ending a friendship has named.</summary>
    WhisperVo? toDelete;
    /// <summary>The role of the friend with whom the player has just ended his friendship.</summary>
    int forsaken;

    public bool HaveNewFriend
    {
        get;
        set
        {
            field = value;
            Gate.Send(MSG_FRIEND_NOTIFY);
        }
    }

    static FriendView? Page => FriendView.friendView;
    static string OwnName => CharacterPlayer.character_property.getNickName();

    /// <summary>Asks the server for all lists of contacts.</summary>
    public void OpenWindow()
    {
        if (!_firstOpen) return;
        ReadLog();
        new GCAskFriendRecord().Send();
    }

    public void CloseWindow()
    {
        UIManager.Instance.closeWindow(UiNameConst.ui_friend);
        SaveLog();
    }

    public void ReceivedData() => OpenUI();

    public void OpenUI()
    {
        Gate.Send(MSG_FRIEND_NOTIFY);
        Gate.Send(MSG_FRIEND_UPDATE_WHISPER_NOTIFY);
    }

    public void clearFriendData()
    {
        foreach (var list in (List<FriendVo>[])[MyFriendList, MyEnemyList, MyBlackList, RecordFriendList, MyRecentChatList]) list.Clear();
        MyChatList.Clear();
        LogList.Clear();
        clearShowInfo();
        RecordUIIsOpen = false;
        NewMsgNum = 0;
        SelectWhisper = null;
        SelectWhisperOpt = null;
        WaitforOpt = null;
        toDelete = null;
        currentKillMeId = 0;
        currentKillMeName = "";
        forsaken = 0;
        SelectFriend = null;
        CurrentSelectTarget = null;
        SelectFriendVouch = null;
        MyInfo = new();
        FriendVouchList = [];
        HasSearched = false;
        lastRequestVouchTime = 0;
        isHadOpenFriend = true;
        _sendTiliList.Clear();
    }

    // ---- friends

    public FriendVo? FindFriend(string name) => Named(MyFriendList, name);
    public bool CheckIsMyFriend(string name) => FindFriend(name) is not null;
    public bool CheckIsMyEnemy(string name) => Named(MyEnemyList, name) is not null;
    public bool CheckIsMyBlack(string name) => Named(MyBlackList, name) is not null;
    public List<FriendVo> GetOnlineFriendList() => [.. MyFriendList.Where(friend => friend.IsOnline).Distinct()];

    /// <summary>Replaces the list of friends. The records of recent contacts and selected friends are replaced by the new ones too.</summary>
    public void SetFriends(List<FriendVo> friends)
    {
        foreach (var friend in friends) CarryName(friend.RoleId, friend.Name);
        MyFriendList = friends;
        SelectFriend = Renewed(SelectFriend);
        WaitforOpt = Renewed(WaitforOpt);
        for (int i = 0; i < MyRecentChatList.Count; i++)
        {
            var recent = MyRecentChatList[i];
            if (friends.Find(friend => friend.RoleId == recent.RoleId) is not { } same) continue;
            same.isShowNotify = recent.isShowNotify;
            MyRecentChatList[i] = same;
        }
        foreach (var friend in friends)
        {
            SetState(friend.RoleId, friend.IsOnline);
            MyChatList.Find(partner => partner.RoleId == friend.RoleId)?.Level = friend.Level;
        }
        SortFriendList();
        Gate.Send(MSG_REFRESH_FRIEND_LIST);
        Gate.Send(MSG_REFRESH_RECENT_FRIEND_LIST);

        FriendVo? Renewed(FriendVo? known) => friends.Find(friend => friend.RoleId == known?.RoleId) ?? known;
    }

    public void SortFriendList() =>
        MyFriendList = [.. MyFriendList.Where(friend => friend.IsOnline).Reverse(), .. MyFriendList.Where(friend => !friend.IsOnline)];

    public void AddFriendList(FriendVo vo)
    {
        RecordFriendList.RemoveAll(application => application.Name == vo.Name);
        ShowApplications();
        if (FindFriend(vo.Name) is { } known)
        {
            MyFriendList.Remove(known);
            MyFriendList.Insert(0, vo);
            return;
        }
        MyFriendList.Add(vo);
        MyInfo.CurFriendCount++;
        ViewHelper.DisplayMessageLanguage("friend_add_friend_ok", vo.Name);
        Page?.RefreshFriendList();
        if (_currentPageRecent) Gate.Send(MSG_REFRESH_RECENT_FRIEND_LIST);
        ShowRecommended();
    }

    public void NotifyDeleteFriend(uint id)
    {
        string name = MyFriendList.FindLast(friend => friend.RoleId == id)?.Name ?? "";
        MyInfo.CurFriendCount--;
        Gate.Send(MSG_FRIEND_DELETE_UPDATE, name);
        DeleteFriend(name);
        Gate.Send(MSG_REFRESH_FRIEND_LIST);
        // The server sends this message to both players. Only the one who has ended the friendship gets a confirmation.
        if (id == forsaken)
        {
            ViewHelper.DisplayMessageLanguage("friend_delete_ok", name);
            forsaken = 0;
        }
        // An open question about another friend must not close.
        if (id == toDelete?.RoleId) Gate.Send(MSG_FRIEND_DELETE_RUFUSE);
    }

    public void DeleteFriend(string name) => MyFriendList.RemoveAll(friend => friend.Name == name);

    /// <summary>The text of the question whether the player ends a friendship. The friend is kept, since the menu may be about another player when
    /// the question is answered.</summary>
    public string AskAboutDeleting()
    {
        toDelete = SelectWhisperOpt;
        return ViewHelper.FormatLanguage("friend_delete", toDelete?.Name ?? "");
    }

    public void DeleteFriend()
    {
        if (toDelete is { } friend) EndFriendship(friend.RoleId);
    }

    public void EndFriendship(int role)
    {
        forsaken = role;
        new GCAskAddFriend(GCAskAddFriend.FriendSendType.DeleteFriend, role).Send();
    }

    public void SetFriendShip(uint role, uint value)
    {
        MyEnemyList.Find(enemy => enemy.RoleId == role)?.FriendShip = value;
        if (MyFriendList.Find(one => one.RoleId == role) is not { } friend) return;
        friend.FriendShip = value;
        Gate.Send(MSG_REFRESH_FRIENDSHIP, friend);
    }

    /// <summary>Updates whether a player is online. For friends, the master and apprentices, the player also gets a message.</summary>
    public void SetOnline(uint role, int status)
    {
        SetState((int)role, status != 0);
        Gate.Send(MSG_REFRESH_FRIEND_LIST);
        if (_currentPageRecent) Gate.Send(MSG_REFRESH_RECENT_FRIEND_LIST);
        var mentoring = JiangHuManager.Instance;
        if ((MyFriendList.Find(one => one.RoleId == role)?.Name
            ?? mentoring.teacherVoList.Concat(mentoring.PupilVoList).FirstOrDefault(one => one.u32MasterTypeID == role)?.MasterName) is { } name)
            ShowOnLineTips(status, name);
    }

    /// <summary>Updates in all lists whether a contact is online, as each list has a record of its own for him.</summary>
    public void SetState(int role, bool online)
    {
        foreach (var contact in (IEnumerable<ContactVo>)[.. MyFriendList, .. MyEnemyList, .. MyRecentChatList, .. MyChatList])
            if (contact.RoleId == role) contact.IsOnline = online;
    }

    /// <summary>Tells the player that somebody has logged in or out. The logout of an ordinary friend is not reported.</summary>
    public void ShowOnLineTips(int isOnline, string name)
    {
        var mentoring = JiangHuManager.Instance;
        string who = mentoring.teacherVoList.Exists(one => one.MasterName == name) ? "teacher"
            : mentoring.PupilVoList.Exists(one => one.MasterName == name) ? "pupil" : "friend";
        if (isOnline != 0) ViewHelper.DisplayMessageLanguage($"{who}_is_online", name);
        else if (who != "friend") ViewHelper.DisplayMessageLanguage($"{who}_not_online", name);
    }

    // ---- selections

    public void setCurrentSelectTarget(string name) =>
        CurrentSelectTarget = FindFriend(name) ?? Named(MyEnemyList, name) ?? Named(MyBlackList, name) ?? CurrentSelectTarget;

    public void SetSelectFriendByIndex(int index) => SelectFriend = MyFriendList.ElementAtOrDefault(index) ?? SelectFriend;
    public void setSelectFriendIndex(int index) => SetSelectFriendByIndex(index);
    public void SetFriendWaitforOpt(int index) => WaitforOpt = MyFriendList.ElementAtOrDefault(index);
    public void SetFriendWaitforOpt() => WaitforOpt = SelectFriend;

    // ---- enemies and the black list

    public void SetEnemies(List<FriendVo> enemies)
    {
        MyEnemyList = enemies;
        foreach (var enemy in enemies) enemy.FriendShip = MyFriendList.Find(friend => friend.RoleId == enemy.RoleId)?.FriendShip ?? 0;
    }

    public void RequestDeleteEnemy(WhisperVo vo)
    {
        new RequestDelEnemy((uint)vo.RoleId).Send();
        if (Named(MyEnemyList, vo.Name) is { } enemy) MyEnemyList.Remove(enemy);
        Page?.RefreshChouRenList();
    }

    public void AskAddBlackList(WhisperVo vo, bool isAdd)
    {
        if (isAdd)
        {
            new RequestAddBlacklist(vo.Name, vo.RoleId, (int)vo.Career, (byte)vo.Sex).Send();
            return;
        }
        new RequestDelBlacklist((uint)vo.RoleId).Send();
        if (Named(MyBlackList, vo.Name) is { } ignored) MyBlackList.Remove(ignored);
        Page?.RefreshBlackList();
    }

    static FriendVo? Named(List<FriendVo> list, string name) => list.Find(one => one.Name == name);
    static void Tell(string key) => ViewHelper.DisplayMessageLanguage(key);
}
