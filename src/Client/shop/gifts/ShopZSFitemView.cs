/*
 * Switches one window between two panels: the item panel, for a gift to give or one received, and
 * the chooser of receivers. For a precious item the path leads from ShowIteminfo through
 * OpenFriendsUI to the chooser, while flowers start directly at OpenFriendAndGuildUI. The rows of
 * the chooser carry out the giving themselves. They read GivenBook and isFlowerOrMiJi from
 * BagManager, so both must be right before a row is clicked.
 */
namespace Qinglan;

/// <summary>Gives a precious item or flowers to another player, and shows a gift that the player has received.</summary>
sealed partial class ShopZSFitemView : UIBase
{
    public const string Window = "ui_ItemFriends";
    const uint Received = 2;

    [Child("Item_friends")] Node itemPanel = null!;
    [Child("Friends_bangpai")] Node chooser = null!;
    [Child("Friends_bangpai/list")] ScrollView list = null!;

    static BagManager Bag => BagManager.Instance;
    static FriendManager Friends => FriendManager.Instance;

    public override ViewMediator Register() => new ShopZSFitemMediator(this);

    public override void Wake()
    {
        RegistUIButton("Item_friends/Btn_Sprite", OpenFriendsUI);
        RegistUIButton("Item_friends/Btn_AddFri", AddFriendsSend);
        RegistUIButton("Item_friends/Btn_Thanks", ThanksToFriends);
        RegistUIButton("Friends_bangpai/btn_close", CloseInvitePanel);
        RegistUIButton("Friends_bangpai/tabs/btn_zsfriend", () => DisplayInviteListByTabel(Table.Table1));
        RegistUIButton("Friends_bangpai/tabs/btn_zsguild", () => DisplayInviteListByTabel(Table.Table2));
        RegistUIButton("Friends_bangpai/tabs/btn_zsnearby", () => DisplayInviteListByTabel(Table.Table3));
        // The current tab is read at the time of the click, so the button redraws whichever tab is
        // shown then.
        RegistUIButton("Friends_bangpai/btn_refresh", () => DisplayInviteListByTabel(Bag.currentTable));
        RegistUIButton("Friends_bangpai/btn_addFriends", ShowAddFriends);
        BindRecommendations();
        // The guild tab only reads the members that GuildManager already holds, so they are
        // requested as soon as the window is set up.
        GuildManager.Instance.RequestGuildMember();
    }

    public override void OnDisable()
    {
        base.OnDisable();
        // A row takes the flower path while this flag is set. Clearing it on closing keeps the
        // next precious item from being handled as flowers.
        Bag.isFlowerOrMiJi = false;
    }

    // ---- the item

    public void ShowIteminfo()
    {
        // Kept in GivenBook because the row reads the item from there once a receiver is clicked.
        // With the ID 0 there is nothing to give, and the panels stay as they are.
        Bag.GivenBook = Bag.Bgu32Param3;
        if (Bag.GivenBook != 0) ShowItem(Bag.GivenBook, "[FF0000FF]这是一份珍贵的礼物，快把它赠送给好友吧！[-]", received: false);
    }

    public void OpenHKui()
    {
        // The pattern also fails if there is no current gift, so nothing is shown then.
        if (TipThanksView.currentVo is { type: Received } gift)
            ShowItem(gift.itemid, $"[12eb45]{gift.playername}[FF0000FF]送给你一份珍贵的礼物[-]", received: true);
    }

    public void ThanksToFriends() => TipThanksView.Thank(Bag.BgotherPlayerName);

    public void AddFriendsSend()
    {
        if (Bag.BgotherPlayerName.Length > 0) Friends.SendAddFriendMsg(Bag.BgotherPlayerName);
    }

    /// <summary>
    /// Shows the same panel for both directions: a gift to give has the button that leads to the
    /// chooser, a received one has those for thanking the giver and adding him as a friend.
    /// </summary>
    void ShowItem(uint id, string line, bool received)
    {
        var item = ItemTemplate.Of(id);
        (itemPanel.Active, chooser.Active) = (true, false);
        itemPanel.Get<ItemCell>("cell").Show(id);
        (itemPanel.Get<Label>("name").Text, itemPanel.Get<Label>("Des").Text) = (item.name, item.discription);
        itemPanel.Get<Label>("Label").Text = line;
        itemPanel.Find("Btn_Sprite").Active = !received;
        itemPanel.Find("Btn_AddFri").Active = itemPanel.Find("Btn_Thanks").Active = received;
    }

    // ---- the receiver

    public void OpenFriendsUI() => OpenChooser("赠送秘籍");
    public void OpenFriendAndGuildUI() => OpenChooser("赠送鲜花");
    public void CloseInvitePanel() => UIManager.Instance.closeWindow(Window);

    public void DisplayInviteListByTabel(Table tab)
    {
        // Scrolling back is kept apart from drawing, so that RefreshFriendsToChoose can update the
        // rows without moving the list under the player's hand.
        ShowPeople(tab);
        list.Reset();
    }

    public void RefreshFriendsToChoose()
    {
        // Only the first tab is built from the list of friends, so a change of that list leaves
        // the other tabs alone.
        if (Bag.currentTable == Table.Table1) ShowPeople(Table.Table1);
    }

    void ShowPeople(Table tab)
    {
        Bag.currentTable = tab;
        // The toggle is found by the distance from Table1, so the children of "tabs" must stand in
        // the order friends, guild, nearby.
        chooser.Find("tabs").Children.ElementAtOrDefault(tab - Table.Table1)?.Get<Toggle>().On = true;
        // Team members are left out of the guild and nearby tabs, but friends stay listed even if
        // they are in the team. An unknown tab gives an empty list.
        var (kind, people) = tab switch
        {
            Table.Table1 => (zsSearchType.ZSFriend, Friends.GetOnlineFriendList()),
            Table.Table2 => (zsSearchType.ZSGuild, Strangers(GuildManager.Instance.GetOnlineMeberList())),
            Table.Table3 => (zsSearchType.ZSGround, Strangers(Nearby())),
            _ => (zsSearchType.None, []),
        };
        ViewHelper.FormatTemplate(list.Node.Find("row"), list.Node.Find("Grid"), people, (FriendVo one, Node row) =>
            row.Get<ShopZSfbitemView>().SetZSPlayerInfo(
                (uint)one.RoleId, one.Name, one.Level, one.Fighter, one.Career, one.Sex, kind, one.curUsedTitleID, one.curUsedTitleKuangID));
        // An empty nearby tab explains itself with this text, an empty tab of another kind with
        // the "nobody" node, so the two never appear together.
        var tip = chooser.Get<Label>("tip");
        (tip.Active, tip.Text) = (people.Count == 0 && tab == Table.Table3, LanguageManager.GetText("eTeam_NotHaveOnlinGround"));
        chooser.Find("nobody").Active = people.Count == 0 && tab != Table.Table3;
    }

    void OpenChooser(string title)
    {
        (itemPanel.Active, chooser.Active, chooser.Get<Label>("title").Text) = (false, true, title);
        DisplayInviteListByTabel(Table.Table1);
    }

    /// <summary>Leaves out the player himself and the members of his team.</summary>
    static List<FriendVo> Strangers(IEnumerable<FriendVo> people) =>
    [
        .. people.Where(one => one.RoleId != CharacterPlayer.character_property.getRoleID()
            && !TeamManager.Instance.TeamMemList.Exists(mate => mate.name == one.Name)),
    ];

    /// <summary>
    /// Evaluated only when Strangers builds its list, so it reflects the players around at the
    /// moment of drawing.
    /// </summary>
    static IEnumerable<FriendVo> Nearby() =>
        from player in PlayerManager.Instance.player_other_list
        let other = player.SGcharacter_other_property
        where other is not null && !player.isRoleModel
        select ContactVo.InSight<FriendVo>(other);
}
