using static Qinglan.MsgConstant;

namespace Qinglan;

// Whispers and recent contacts. Both are saved in files, and read again when the role enters the next time.
partial class TalkManager
{
    /// <summary>The role whose files were read. It is null after the player has left the world, since the lists are empty then and must not replace
    /// the files.</summary>
    string? fileOwner;
    bool unsaved;

    public string WhisperName { get; set; } = "";
    /// <summary>The name of the player to whom the player wants to whisper. He becomes the partner once the server has found him.</summary>
    public string tempWhisperName { get; set; } = "";

    /// <summary>The roles in the server's last answer about who is online, and the recent contacts added since. The next list tells at the same
    /// index whether each of them is online; it lacks the added ones.</summary>
    public List<int> StrangerListId { get; } = [];
    public List<int> StrangerListOnLine { get; } = [];

    public void getWhisperData(int role)
    {
        if (ChatSerializeClass.Instance.ReadFile(fileOwner = $"{role}") is not { } kept) return;
        WhisperContents = kept;
        foreach (var line in kept)
        {
            // Files of earlier versions contain indexes of recordings instead of names. These recordings can't be found any more.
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

    /// <summary>PERF: saves the lists a second later, since both files are written as a whole, and hundreds of lines may arrive at once.</summary>
    void SaveSoon()
    {
        const float seconds = 1;
        if (unsaved) return;
        unsaved = true;
        MainLogic.sMainLogic!.After(seconds, SaveNewLines);
    }

    /// <summary>Saves the whispers and the recent contacts if they have changed. Called a second after a new line, and before the lists are emptied:
    /// when the player leaves the world, and when his role enters it again after a lost connection.</summary>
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

    /// <summary>Called when the player leaves the world, and when his role enters it again after a lost connection: forgets whose files were read.
    /// They are read again when a role enters.</summary>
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
        Friends.ForgetNamesake(contact);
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

    /// <summary>Sets the red dot of a contact when he has written something that the player has not seen. The player's own lines do not change
    /// it.</summary>
    static void Mark(FriendVo contact, TalkVo line)
    {
        contact.isShowNotify = (contact.isShowNotify || contact.Name == line.Sender) && !Friends.IsReading(contact.Name);
        foreach (var row in Friends.MyFriendItemList)
            if (row.Exists && row._data.Name == contact.Name) row.DisplayNotify(contact.isShowNotify);
    }

    /// <summary>Makes the speaker the latest partner of the session and updates the open conversation. False if no partner is selected.</summary>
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
