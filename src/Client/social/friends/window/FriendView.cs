using System.Collections;

namespace Qinglan;

/// <summary>The page for the tabs of messages and friends in the social window. This file draws the lists on its left side.</summary>
sealed partial class FriendView : UIBase
{
    const float RowHeight = 90, OpeningDelay = 0.01f;
    /// <summary>The template of a row, which lies beside each grid. Its position is that of the first row.</summary>
    const string RowTemplate = "item_friend";

    [Child("left/Btn/btn_haoYou")] Node btn_haoYou = null!;
    [Child("left/Btn/btn_mySpace")] Node btn_mySpace = null!;
    [Child("left/Btn/btn_recent")] Node btn_recent = null!;
    [Child("left/Btn/Panel_friend")] ScrollView groupPanel = null!;
    [Child("left/Btn/Panel_friend/Grid/friend")] Node friendHeader = null!;
    [Child("left/Btn/Panel_friend/Grid/btn_chouRen")] Node enemyHeader = null!;
    [Child("left/Btn/Panel_friend/Grid/btn_blackList")] Node blackHeader = null!;
    [Child("left/Btn/Panel")] Node messages = null!;
    [Child("left/Btn/Panel/Grid/btn_all")] Node btn_all = null!;
    [Child("left/empty")] Label emptyHint = null!;
    [Child("Panel_Delete_Friend")] Node deleteQuestion = null!;

    /// <summary>The button of the page that was opened last, and the header of the open group.</summary>
    string lastClickName = "", lastSelectName = "";
    /// <summary>True to open the group of friends even if it is open already, instead of closing it.</summary>
    bool isDefault;
    Vector3 friendPos, chouRenPos, blackListpos;
    PlayerCheckView? view;

    /// <summary>The page; null while it does not exist.</summary>
    public static FriendView? friendView { get => field.Exists ? field : null; private set; }

    static FriendManager Friends => FriendManager.Instance;
    static TalkManager Talk => TalkManager.Instance;

    Node[] Headers => [friendHeader, enemyHeader, blackHeader];
    bool ShowsFriends => lastClickName == btn_haoYou.Name;

    public override ViewMediator Register() => new FriendMeditor(this);

    public override void Wake()
    {
        friendView = this;
        (friendPos, chouRenPos, blackListpos) = (friendHeader.LocalPosition, enemyHeader.LocalPosition, blackHeader.LocalPosition);
        foreach (var header in Headers) header.Events.Click = HaoYouClickBack;
        btn_haoYou.Events.Click = btn_mySpace.Events.Click = DisplaySelectTypeFriends;
        BindWhispers();
        BindPanels();
        DisplaySelectTypeFriends(btn_mySpace);
        RefreshAddFriendNotifyTips();
    }

    public override void OnEnable()
    {
        base.OnEnable();
        npc.Get<FigureStand>("stand").ShowModel("Models/Prefab/Npc/xiaoya", "Models/Animation/Npc/xiaoya");
        UpdateChatNotify();
        FollowLevel(DisplayTitle);
        ResetTime();
        Friends.AskStatuses();
    }

    public override void OnDisable()
    {
        base.OnDisable();
        DisplayChatPanel(true);
        ShowFaceTip(false);
        ShowRecording(false);
        view?.Node.Destroy();
        view = null;
    }

    /// <summary>Without the page, the player can't see a conversation, so no partner may count as selected.</summary>
    public override void OnDestroy()
    {
        Friends.SelectWhisper = null;
        Friends.RecordUIIsOpen = false;
        Friends.isOpenAddFriendListPanel = false;
    }

    // ---- tabs

    public void changeTable(FriendTable table)
    {
        switch (table)
        {
            case FriendTable.FriendTable_Friend: DisplayMain(); break;
            case FriendTable.FriendTable_Apply: DisplayRecord(Table.Table1); break;
            case FriendTable.FriendTable_Add: DisplayAddFriendPanle(true); break;
            case FriendTable.FriendTable_Vouch: DisplayVouchList(Friends.FriendVouchList); break;
        }
    }

    public void DisplayMain() => DisplayFriendHaoYouPanel();

    /// <summary>Shows the tab of friends. If the player comes from the tab of messages, and this tab last showed the groups, the group of friends is
    /// opened.</summary>
    public void DisplayFriendHaoYouPanel()
    {
        isDefault = messages.Active && ShowsFriends;
        ShowLists(ofMessages: false);
        if (isDefault) HaoYouClickBack(friendHeader);
        else RedrawRows();
    }

    public void DisplayFriendMessagePanel()
    {
        ClearAllFriendItem();
        ShowLists(ofMessages: true);
        DisplayChatPanel(false);
        DisplayChatFriendList();
    }

    /// <summary>Switches between the groups and the recent contacts.</summary>
    public void DisplaySelectTypeFriends(Node button)
    {
        if (button.Name == lastClickName) return;
        lastClickName = button.Name;
        LeavePartner();
        ShowSelectIcon(btn_haoYou, ShowsFriends);
        ShowSelectIcon(btn_mySpace, !ShowsFriends);
        Friends._currentPageRecent = !ShowsFriends;
        ShowLists(messages.Active);
        if (ShowsFriends) Run(OpenFriendGroup());
        else ShowRecentChatList();
        Friends.HaveNewFriend = false;
    }

    void ShowLists(bool ofMessages)
    {
        messages.Active = ofMessages;
        btn_haoYou.Active = btn_mySpace.Active = !ofMessages;
        (groupPanel.Active, btn_recent.Active) = (!ofMessages && ShowsFriends, !ofMessages && !ShowsFriends);
        ShowHint();
    }

    void ShowHint()
    {
        emptyHint.Text = messages.Active ? "暂时没有新的私信" : ShowsFriends ? "还没有好友，去结识几位侠客吧" : "最近没有和谁说过话";
        emptyHint.Active = messages.Active ? Friends.MyChatList.Count == 0
            : ShowsFriends ? Friends.MyFriendList.Count + Friends.MyEnemyList.Count + Friends.MyBlackList.Count == 0
            : Friends.MyRecentChatList.Count == 0;
    }

    // ---- the three groups

    IEnumerator OpenFriendGroup()
    {
        yield return WaitHelp.Instance.Wait(OpeningDelay);
        isDefault = true;
        HaoYouClickBack(friendHeader);
    }

    /// <summary>Opens a group and closes the others. If the group is open, it is closed.</summary>
    public void HaoYouClickBack(Node header)
    {
        Input.MeantOnce();
        bool opens = isDefault || header.Name != lastSelectName;
        isDefault = false;
        ClearAllFriendItem();
        groupPanel.Reset();
        if (!opens) return;
        lastSelectName = header.Name;
        ShowSelectIcon(header, true);
        SetPageDirectDown(header.Find("page"), false);
        DrawGroup(header);
    }

    public void RefreshFriendList() => DrawGroup(friendHeader);
    public void RefreshChouRenList() => DrawGroup(enemyHeader);
    public void RefreshBlackList() => DrawGroup(blackHeader);

    public void DeletFriend(string name)
    {
        Friends.DeleteFriend(name);
        showMoreChoice(false);
        RefreshFriendList();
        if (Friends._currentPageRecent) Gate.Send(MsgConstant.MSG_REFRESH_RECENT_FRIEND_LIST);
    }

    /// <summary>Draws a group. If it is closed, only its header with the count is shown.</summary>
    void DrawGroup(Node header)
    {
        if (header.Name == lastSelectName) DisplayFriendList(header.Find("Grid"), ListOf(header));
        SetHaoYouListPosition();
        DisplayTitle();
        ShowFriendship();
    }

    List<FriendVo> ListOf(Node header) =>
        header == friendHeader ? Friends.MyFriendList : header == enemyHeader ? Friends.MyEnemyList : Friends.MyBlackList;

    void ClearAllFriendItem()
    {
        LeavePartner();
        lastSelectName = "";
        foreach (var header in Headers)
        {
            header.Find("Grid").DestroyChildren();
            SetPageDirectDown(header.Find("page"), true);
            ShowSelectIcon(header, false);
        }
        SetHaoYouListPosition();
    }

    /// <summary>Places the headers of the groups below each other, each after the rows of the group before it, and writes their counts.</summary>
    public void SetHaoYouListPosition()
    {
        float shift = 0;
        foreach (var (header, home) in Headers.Zip([friendPos, chouRenPos, blackListpos]))
        {
            header.LocalPosition = home with { Y = home.Y - shift };
            header.Get<Label>("count").Text = $"{ListOf(header).Count}";
            shift += header.Find("Grid").Children.Length * RowHeight;
        }
    }

    static void SetPageDirectDown(Node arrow, bool down) => arrow.LocalScale = new(1, down ? -1 : 1, 1);
    static void ShowSelectIcon(Node header, bool on) => header.Find("select").Active = on;

    // ---- rows

    public void ShowRecentChatList()
    {
        if (!ShowsFriends) DisplayFriendList(btn_recent.Find("Grid"), Friends.MyRecentChatList);
    }

    /// <summary>Draws all open lists again.</summary>
    public void RedrawRows()
    {
        foreach (var header in Headers) DrawGroup(header);
        if (messages.Active) DisplayChatFriendList();
        else ShowRecentChatList();
    }

    /// <summary>Makes the contact the first of the recent ones. The former first one takes his place.</summary>
    public void DisplayRecentChatPanel(FriendVo contact)
    {
        var recent = Friends.MyRecentChatList;
        if (recent.FindIndex(known => known.Name == contact.Name) is not (>= 0 and int index)) return;
        recent[index] = recent[0];
        recent[0] = contact;
        ShowRecentChatList();
    }

    public void DisplayChatFriendList() => DisplayFriendList(messages.Find("list/Grid"), Friends.MyChatList);

    void DisplayFriendList(Node grid, IReadOnlyList<ContactVo> list)
    {
        ViewHelper.FormatTemplate(grid.Parent!.Find(RowTemplate), grid, list, (contact, index, node) =>
        {
            var row = node.Get<FriendItem>();
            row.index = index;
            row.displayItem(contact, ofFriends: grid.Parent == friendHeader);
        });
        Friends.MyFriendItemList = [.. Node.All<FriendItem>(inactive: true).Where(row => row.Node.Name != RowTemplate)];
        ShowHint();
    }

    public void RefreshFriendShipIcon() => RedrawRows();

    // ---- red dots

    public void UpdateChatNotify() => btn_all.Find("notify").Active = Friends.NewMsgNum > 0;

    public void UpdateApplyNotfiy()
    {
        btn_haoYou.Find("notify").Active = Friends.HaveNewFriend;
        RefreshAddFriendNotifyTips();
    }

    public void RefreshAddFriendNotifyTips() =>
        F("left/Btn/btn_addFriend/tips").Active = F("Panel_Add_Friend/Btns/Button_OpenAddList/tips").Active = Friends.CheckIsRecord();

    // ---- the contact of the menu

    /// <summary>Shows the menu about a player, or hides it if it is open.</summary>
    public void DisplayPlayerTip()
    {
        bool show = Input.Switched(view is { Active: true });
        view ??= MakePlayerTip();
        DisplayPlayerTip(show);
        if (!show || Friends.SelectWhisperOpt is not { } contact) return;
        if (PlayerManager.Instance.getPlayerOther(contact.RoleId)?.GetProperty() is { } inSight) contact.Level = inSight.getLevel();
        view?.Init();
    }

    public void DisplayPlayerTip(bool show) => view?.Active = show;

    public void DisplayDeletePanle(bool show)
    {
        deleteQuestion.Active = show;
        if (show) deleteQuestion.Get<Label>("Delete_Label_Message").Text = Friends.AskAboutDeleting();
    }

    public void AskInviteTeam()
    {
        if (Friends.SelectWhisperOpt is { } contact) TeamManager.Instance.TeamInviteByName(contact.Name);
    }

    public void sendFlower()
    {
        if (Friends.SelectWhisperOpt is { } contact) new GCQueryFlowerInfoReq((uint)contact.RoleId).Send();
    }

    PlayerCheckView? MakePlayerTip()
    {
        var menu = PlayerCheckView.Make(F("popup"));
        if (menu is not null) menu.F("Btns/mountson").Active = menu.F("Btns/playerChat").Active = false;
        return menu;
    }
}
