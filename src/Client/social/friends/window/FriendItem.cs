using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>A row of any list of contacts. A tap makes its contact the partner of the whispers.</summary>
sealed class FriendItem : Component
{
    const float OfflineAlpha = 0.5f;

    public WhisperVo _data = new();
    public int index;

    static FriendManager Friends => FriendManager.Instance;

    /// <param name="ofFriends">Its number is a place among the friends, by which its buttons act.</param>
    public void displayItem(ContactVo contact, bool ofFriends)
    {
        var friend = Friends.FindFriend(contact.Name);
        _data = contact.As<WhisperVo>();
        FriendView.ShowPerson(Node, contact);
        Node.Get<Image>("Sprite_Head").Alpha = contact.IsOnline ? 1 : OfflineAlpha;
        Node.Get<Label>("relation").Text = RelationTo(contact.Name);
        // Of whom the player ignores nobody tells whether he is online.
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

    /// <summary>For scripts: chooses a contact as a tap on his row would, with a place among the friends that the caller knows.</summary>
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

    /// <summary>Who has pupils is not shown his own master.</summary>
    static string RelationTo(string name)
    {
        var mentoring = JiangHuManager.Instance;
        var (people, relation) = mentoring.PupilVoList.Count > 0 ? (mentoring.PupilVoList, "徒弟") : (mentoring.teacherVoList, "师父");
        return people.Exists(one => one.MasterName == name) ? relation : "";
    }
}
