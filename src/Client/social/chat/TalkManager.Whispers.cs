using static Qinglan.MsgConstant;

namespace Qinglan;

// Whispers and the recent contacts, which outlast the run in two files.
partial class TalkManager
{
    /// <summary>Whose files were read. Null after the log-out has emptied the lists, which must not replace them then.</summary>
    string? fileOwner;
    bool unsaved;

    public string WhisperName { get; set; } = "";
    /// <summary>Becomes the partner when the server has found him.</summary>
    public string tempWhisperName { get; set; } = "";

    /// <summary>The roles of the recent contacts, and beside them whether the server has reported each as online.</summary>
    public List<int> StrangerListId { get; } = [];
    public List<int> StrangerListOnLine { get; } = [];

    public void getWhisperData(int role)
    {
        if (ChatSerializeClass.Instance.ReadFile(fileOwner = $"{role}") is not { } kept) return;
        WhisperContents = kept;
        foreach (var line in kept)
        {
            // Older files hold slots. Nobody knows any more which recordings those were.
            string text = FUNCTION_VOICE_SYMOL_URL_SYMBOL.Replace(line.Content, "（语音已失效）");
            RegexVoice(ref text);
            line.Content = text;
        }
    }

    public void getRecentLinkMan(int role)
    {
        Friends.MyRecentChatList = RecentChatSerializeClass.Instance.ReadFile(fileOwner = $"{role}") ?? [];
        StrangerListId.AddRange(Friends.MyRecentChatList.Select(contact => contact.RoleId));
    }

    /// <summary>PERF: both files are written whole, and lines may come by the hundred.</summary>
    void SaveSoon()
    {
        const float seconds = 1;
        if (unsaved) return;
        unsaved = true;
        MainLogic.sMainLogic!.After(seconds, SaveNewLines);
    }

    /// <summary>Comes a second after a line, and before the lists are emptied at a log-out.</summary>
    public void SaveNewLines()
    {
        if (!unsaved) return;
        unsaved = false;
        saveWhisper();
        saveRecentLinkMan();
    }

    public void saveWhisper()
    {
        if (fileOwner is not null) ChatSerializeClass.Instance.WriteFile([.. WhisperContents.Select(line => line.With(NameVoices(line.Content)))], fileOwner);
    }

    public void saveRecentLinkMan()
    {
        if (fileOwner is not null) RecentChatSerializeClass.Instance.WriteFile(Friends.MyRecentChatList, fileOwner);
    }

    public void SetStatuses(List<(int Role, int Online)> statuses)
    {
        StrangerListId.Clear();
        StrangerListOnLine.Clear();
        StrangerListId.AddRange(statuses.Select(status => status.Role));
        StrangerListOnLine.AddRange(statuses.Select(status => status.Online));
        foreach (var (role, online) in statuses) Friends.SetState(role, online != 0);
        Gate.Send(MSG_REFRESH_FRIEND_LIST);
        Gate.Send(MSG_REFRESH_RECENT_FRIEND_LIST);
    }

    /// <summary>Moves a recent contact to the front.</summary>
    public void NewMessageUpTop(int index)
    {
        var recent = Friends.MyRecentChatList;
        var contact = recent[index];
        recent.RemoveAt(index);
        recent.Insert(0, contact);
    }

    /// <summary>They are read again when a role enters.</summary>
    public void ForgetFiles()
    {
        fileOwner = null;
        StrangerListId.Clear();
        StrangerListOnLine.Clear();
    }

    public void CarryName(string former, string name)
    {
        foreach (var line in WhisperContents)
        {
            if (line.Sender == former) line.Sender = name;
            if (line.Receiver == former) line.Receiver = name;
        }
        if (WhisperName == former) WhisperName = name;
        var (from, to) = (FriendManager.DraftTo(former), FriendManager.DraftTo(name));
        if (Drafts.Instance[from] is not "" and var draft) (Drafts.Instance[from], Drafts.Instance[to]) = ("", draft);
        SaveSoon();
    }

    void NoteContact(TalkVo line)
    {
        if (line is { Id: not 0, Sender.Length: > 0 }) Friends.CarryName(line.Id, line.Sender);
        FriendVo? contact = null;
        foreach (var friend in Friends.MyFriendList)
        {
            if (line.Sender is null || line.Receiver is null || (friend.Name != line.Sender && friend.Name != line.Receiver)) continue;
            contact = friend;
            Mark(friend, line);
        }
        if (Friends._currentPageRecent && line.Sender == OwnName
            && Friends.MyRecentChatList.FindIndex(recent => recent.RoleId == Friends.SelectWhisper?.RoleId) is >= 0 and int chosen)
        {
            NewMessageUpTop(chosen);
            RedrawRecentContacts();
        }
        if (line.Id != Me?.GetInstanceID()) contact ??= ContactVo.SpeakerOf<FriendVo>(line);
        if (contact is { Name.Length: > 0 }) PutFirst(contact, line);
        SaveSoon();
    }

    void PutFirst(FriendVo contact, TalkVo line)
    {
        var recent = Friends.MyRecentChatList;
        int index = recent.FindIndex(known => known.Name == contact.Name);
        if (index < 0)
        {
            Mark(contact, line);
            recent.Insert(0, contact);
            StrangerListId.Add(contact.RoleId);
            return;
        }
        if (line.Sender == contact.Name) recent[index].WearDecorationsOf(line);
        Mark(recent[index], line);
        NewMessageUpTop(index);
    }

    /// <summary>What the player writes himself leaves the mark as it is.</summary>
    static void Mark(FriendVo contact, TalkVo line)
    {
        contact.isShowNotify = (contact.isShowNotify || contact.Name == line.Sender) && !Friends.IsReading(contact.Name);
        foreach (var row in Friends.MyFriendItemList)
            if (row.Exists && row._data.Name == contact.Name) row.DisplayNotify(contact.isShowNotify);
    }

    /// <summary>False while no partner is chosen: the line then stays among the whispers alone.</summary>
    bool ShowWhisper(TalkVo line)
    {
        SaveSoon();
        if (line.Sender != OwnName) Friends.AddChatList(ContactVo.SpeakerOf<WhisperVo>(line));
        if (Friends.SelectWhisper is not { } partner) return false;
        if (partner.Name == line.Sender || partner.Name == line.Receiver) Gate.Send(MSG_UPDATE_FRIEND_CHAT_CONTENT);
        return true;
    }

    static void RedrawRecentContacts()
    {
        Gate.Send(MSG_REFRESH_RECENT_FRIEND_LIST);
        if (Friends.SelectWhisper is { } partner) Friends.SelectWhisperItem(partner, isChouRen: false, isBlackList: false);
    }
}
