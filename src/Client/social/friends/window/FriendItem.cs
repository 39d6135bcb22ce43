using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>A row in the lists of contacts. A click selects the contact as the partner for whispers.</summary>
sealed class FriendItem : Component
{
    const float OfflineAlpha = 0.5f;

    public WhisperVo _data = new();
    public int index;

    static FriendManager Friends => FriendManager.Instance;

    /// <param name="ofFriends">True for a row in the list of friends. Its index is then that of the friend on whom its buttons act.</param>
    public void displayItem(ContactVo contact, bool ofFriends)
    {
        var friend = Friends.FindFriend(contact.Name);
        _data = contact.As<WhisperVo>();
        FriendView.ShowPerson(Node, contact);
        Node.Get<Image>("Sprite_Head").Alpha = contact.IsOnline ? 1 : OfflineAlpha;
        Node.Get<Label>("relation").Text = RelationTo(contact.Name);
        // The client does not know whether players on the black list are online.
        Node.Find("offline").Active = !contact.IsOnline && !Friends.MyBlackList.Contains(contact);
        Node.Find("Button_more").Active = ofFriends;
        Node.Find("Button_Get").Active = ofFriends && contact.IsCanReceive;
        Node.Find("btn_Tips").Events.Click = _ => OnBtnClick();
        Node.Find("select").Active = contact.Name == Friends.SelectWhisper?.Name;
        DisplayNotify(contact.isShowNotify || contact is WhisperVo { HasNewMsg: true });
        ShowFriendShip(FriendRules.Hearts(friend?.FriendShip ?? 0));
    }

    public void DisplayNotify(bool show) => Node.Find("notify").Active = show;
    public void ShowSelect() => Node.Find("select").Active = true;
    public void HideSelect() => Node.Find("select").Active = false;

    public void ShowFriendShip(int count)
    {
        foreach (var heart in Node.Find("haoyoudu").Children) heart.Active = heart.Number() < count;
    }

    public override void OnClick()
    {
        Friends.setCurrentSelectTarget(_data.Name);
        DisplayNotify(false);
        Gate.Send(MSG_ISSHOW_CHATPANEL, true);
        Friends.MarkRead(_data.Name);
        Friends.SelectWhisper = _data;
        if (Friends.FindFriend(_data.Name) is { } friend)
        {
            index = Friends.MyFriendList.IndexOf(friend);
            Gate.Send(MSG_FRIEND_DISPLAY_INFO, index);
            Gate.Send(MSG_FRIEND_WHISPER, index);
        }
        Gate.Send(MSG_UPDATE_FRIEND_CHAT_CONTENT);
        Friends.SelectWhisperItem(_data);
        Gate.Send(MSG_FRIENDPAGE_NOTIFY);
        TalkManager.Instance.saveRecentLinkMan();
    }

    /// <summary>Used by scripts: selects a contact as a click on his row does. The caller names the index among the friends.</summary>
    public void ItemClickCall(int place, ContactVo contact)
    {
        DisplayNotify(false);
        Friends.MarkRead(_data.Name);
        if (Friends.FindFriend(contact.Name) is not null)
        {
            Gate.Send(MSG_FRIEND_WHISPER, place);
            Gate.Send(MSG_UPDATE_FRIEND_CHAT_CONTENT);
        }
        Friends.SelectWhisperItem(contact.As<WhisperVo>());
        TalkManager.Instance.saveRecentLinkMan();
    }

    void OnBtnClick()
    {
        Friends.SelectWhisperOpt = _data;
        Gate.Send(MSG_FRIEND_SHOW_PLAYER_TIP);
    }

    /// <summary>The relation of the contact to the player: apprentice or master. A player with apprentices does not see his own master
    /// marked.</summary>
    static string RelationTo(string name)
    {
        var mentoring = JiangHuManager.Instance;
        var (people, relation) = mentoring.PupilVoList.Count > 0 ? (mentoring.PupilVoList, "徒弟") : (mentoring.teacherVoList, "师父");
        return people.Exists(one => one.MasterName == name) ? relation : "";
    }
}
