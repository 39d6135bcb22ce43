using static Qinglan.MsgConstant;

namespace Qinglan;

// The partners of the player's whispers, and the log of his friendships.
partial class FriendManager
{
    const int MostPartners = 21;
    const string NameColour = "37E532", LogColour = "8d6130";

    /// <summary>The players who have whispered to the player since he logged in, the latest last. Scripts may add others.</summary>
    public List<WhisperVo> MyChatList { get; set; } = [];
    /// <summary>The contacts with whom the player has whispered, and those whose conversations he has opened from a menu, the latest first. This list
    /// is saved together with the chat.</summary>
    public List<FriendVo> MyRecentChatList { get; set; } = [];
    /// <summary>The rows of contacts that the window has drawn last.</summary>
    public List<FriendItem> MyFriendItemList { get; set; } = [];
    /// <summary>The partner selected last. The chat window selects partners too, without opening their conversations.</summary>
    public WhisperVo? SelectWhisper { get; set; }
    /// <summary>The log of friendships. All roles on this device share it.</summary>
    public List<string> LogList { get; set; } = [];

    public bool _currentPageRecent;

    /// <summary>The number of partners with unread lines.</summary>
    public int NewMsgNum
    {
        get;
        set
        {
            field = value;
            Gate.Send(MSG_FRIEND_UPDATE_WHISPER_NOTIFY);
        }
    }

    static TalkManager Talk => TalkManager.Instance;

    /// <summary>The key under which the draft of a whisper to this partner is kept.</summary>
    public static string DraftTo(string partner) => $"{UiNameConst.ui_friend}/{partner}";

    /// <summary>Whether the player sees the conversation with this partner. The chat window also selects partners, but without showing their
    /// conversations.</summary>
    public bool IsReading(string partner) => SelectWhisper?.Name == partner && Page is { ShowsWhispers: true };

    /// <summary>Asks which recent contacts, partners and enemies are online. From then on, the server reports when they log in or out.</summary>
    public void AskStatuses()
    {
        var roles = ((IEnumerable<ContactVo>)[.. MyRecentChatList, .. MyChatList, .. MyEnemyList]).Select(one => one.RoleId).Distinct();
        foreach (int[] some in roles.Chunk(RequestRolesStatusList.length)) new RequestRolesStatusList(some).Send();
    }

    /// <summary>Updates a player's name in his records and lines, if he has changed it. Both are found by the name.</summary>
    public void CarryName(int role, string name)
    {
        ContactVo[] known = [.. MyRecentChatList, .. MyChatList, .. SelectWhisper is { } partner ? [partner] : Array.Empty<ContactVo>()];
        foreach (var contact in known.Where(one => one.RoleId == role && one.Name != "" && one.Name != name))
        {
            Talk.CarryName(contact.Name, name);
            contact.Name = name;
        }
    }

    /// <summary>Removes a recent contact who has this player's name but is another role. That role was deleted, and its name given to a new
    /// one.</summary>
    public void ForgetNamesake(ContactVo player) =>
        MyRecentChatList.RemoveAll(one => one.Name == player.Name && one.RoleId != player.RoleId && player.RoleId != 0);

    public void AddChatList(WhisperVo? vo)
    {
        if (vo is null) return;
        if (MyChatList.Count >= MostPartners && !CheckIsHadVoByID(MyChatList, vo)) DropPartner(MyChatList[0].Name);
        PutLast(vo, unread: !IsReading(vo.Name));
    }

    public void AddWhisper(WhisperVo vo) => PutLast(vo, SelectWhisper?.Name != vo.Name);

    public void RemoveChatList()
    {
        if (SelectWhisperOpt is not { Name: var partner }) return;
        DropPartner(partner);
        if (SelectWhisper?.Name == partner)
        {
            SelectWhisper.Name = "";
            Gate.Send(MSG_UPDATE_FRIEND_CHAT_CONTENT);
        }
        Gate.Send(MSG_UPDATE_FRIEND_CHAT_LIST);
    }

    /// <summary>Marks the lines of this partner as read.</summary>
    public void MarkRead(string partner)
    {
        foreach (var contact in MyRecentChatList.Concat(MyFriendList))
            if (contact.Name == partner) contact.isShowNotify = false;
        foreach (var row in MyFriendItemList)
            if (row.Exists && row._data.Name == partner) row.DisplayNotify(false);
        if (MyChatList.Find(one => one.Name == partner) is { HasNewMsg: true } unread)
        {
            unread.HasNewMsg = false;
            if (NewMsgNum > 0) NewMsgNum--;
        }
        Gate.Send(MSG_FRIEND_NOTIFY);
    }

    /// <param name="isChouRen">Ignored, like <paramref name="isBlackList"/>.</param>
    public void SelectWhisperItem(WhisperVo wo, bool isChouRen = false, bool isBlackList = false)
    {
        SelectWhisper = wo;
        if (wo.Name != OwnName) Talk.WhisperName = wo.Name;
        foreach (var row in MyFriendItemList.Where(row => row.Exists))
            if (row._data.Name == wo.Name) row.ShowSelect();
            else row.HideSelect();
    }

    public void setSelectWhisperIndex(int index) => SelectWhisper = MyChatList.ElementAtOrDefault(index) ?? SelectWhisper;

    public void SetWhisper(FriendVo friend) => SelectWhisper = friend.As<WhisperVo>();
    public void SetWhisper(int index) => SetWhisper(MyChatList.ElementAtOrDefault(index));
    public void SetWhisper() => SetWhisper(SelectWhisper);

    public void SetWhisper(TeamMemVo member) =>
        SetWhisper(new WhisperVo { Name = member.name, Level = member.lev, Career = member.careerID, IsOnline = true });

    /// <summary>Opens the conversation with this contact. False if he is offline.</summary>
    public bool SetWhisper(WhisperVo? contact)
    {
        if (contact is null) return false;
        if (contact.IsOnline) FastOpenManager.Instance.OpenWhisper(contact);
        else Tell("friend_is_not_online");
        return contact.IsOnline;
    }

    /// <summary>Handles "whisper" in all menus about players: the contact becomes the first of the recent ones, and the window opens with his
    /// conversation.</summary>
    public void WriteTo(FriendVo contact)
    {
        EmailManager.Instance.OpenWindow();
        OpenWindow();
        if (contact.Name == "") return;
        ForgetNamesake(contact);
        if (Named(MyRecentChatList, contact.Name) is null)
        {
            MyRecentChatList.Add(contact);
            Talk.StrangerListId.Add(contact.RoleId);
            Talk.saveRecentLinkMan();
            AskStatuses();
        }
        Gate.Send(MSG_EMAIL_SWITCH_TAB, Table.Table2);
        Page?.DisplayRecentChatPanel(FindFriend(contact.Name) ?? contact);
        setCurrentSelectTarget(contact.Name);
        SelectWhisperItem(contact.As<WhisperVo>());
        Gate.Send(MSG_UPDATE_FRIEND_CHAT_CONTENT);
    }

    /// <summary>Tells the player why he can't whisper. If the chat is open, this needs a dialog: he could miss a short message, and then write his
    /// private words to everybody.</summary>
    public static void RefuseWhisper(string why)
    {
        var windows = UIManager.Instance;
        if (windows.isWindowOpen(TalkManager.Window)) windows.ShowDialog(eDialogSureType.eNone, why, null, eDialogTime.showSureBtn);
        else ViewHelper.DisplayMessage(why);
    }

    public void SetTalkIdAndTitleIdAndTitleKuangId(List<WhisperVo> list, WhisperVo vo)
    {
        foreach (var same in list.Where(one => one.Name == vo.Name))
            (same.curUsedTalkID, same.curUsedTitleKuangID, same.curUsedTitleID) = (vo.curUsedTalkID, vo.curUsedTitleKuangID, vo.curUsedTitleID);
    }

    public bool CheckIsHadVoByID(List<WhisperVo> list, WhisperVo vo) => list.Exists(one => one.Name == vo.Name);

    /// <summary>Sends a whisper to <see cref="TalkManager.WhisperName"/>. If it can't be sent, the player is told why and the result is
    /// false.</summary>
    /// <param name="typed">True if the player has typed the text. It then returns to the input if the server refuses it.</param>
    public bool slsend(string content, bool typed = true)
    {
        string? refusal = Talk.WhisperName == "" ? "talk_msg_select_player"
            : LeachDirtyManager.Instance.CheckFilter(content) ? "nick_filter_name" : null;
        if (refusal is not null)
        {
            Tell(refusal);
            return false;
        }
        Talk.SendType = EChatChanel.eChatChannel_Person;
        return Talk.SendMsg(content, typed: typed);
    }

    /// <param name="unread">True if the partner's line is unread. The line of a new partner is always unread.</param>
    void PutLast(WhisperVo vo, bool unread)
    {
        unread |= !CheckIsHadVoByID(MyChatList, vo);
        DropPartner(vo.Name);
        vo.HasNewMsg = unread;
        MyChatList.Add(vo);
        if (unread) NewMsgNum++;
        Gate.Send(MSG_UPDATE_FRIEND_CHAT_LIST);
    }

    void DropPartner(string partner)
    {
        if (MyChatList.Exists(one => one.Name == partner && one.HasNewMsg)) NewMsgNum--;
        MyChatList.RemoveAll(one => one.Name == partner);
    }

    // ---- the log

    public void ReadLog() => LogList = [.. CacheManager.GetInstance().GetCacheInfo().FriendLog ?? []];

    public void AddLog(string log)
    {
        if (LogList.Contains(log)) return;
        LogList.Add(log);
        SaveLog();
    }

    /// <summary>Saves the log, unless it is empty. An empty list means that the file has not been read yet, and it must not replace the file's
    /// log.</summary>
    public void SaveLog()
    {
        if (LogList.Count == 0) return;
        CacheManager.GetInstance().GetCacheInfo().FriendLog = [.. LogList];
        CacheManager.GetInstance().SaveCache();
    }

    public void FormatLogFriend(string name) => AddLog($"[{NameColour}]{name}[-][{LogColour}]与您结为好友，快互赠体力加深友谊吧。[-]");
    public void FormatLogDelete(string name) => AddLog($"[{LogColour}]你与[{NameColour}]{name}[-]断绝好友关系。[-]");
    public void FormatLogToOtherNot(string name) => AddLog($"[{LogColour}]你拒绝与[{NameColour}]{name}[-]结为好友。[-]");
    public void FormatLogOtherToNot(string name) => AddLog($"[{LogColour}][{NameColour}]{name}[-]不同意与你结为好友。[-]");
}
