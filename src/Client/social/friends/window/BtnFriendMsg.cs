/*
 * Binds the buttons of the friends' window, by the names of their nodes, to what they do. A click
 * passes through Perform, which clears the small panels and then runs the action found in Clicks.
 * Many actions only send a message through Gate, and FriendMeditor carries a large part of these
 * out on the view or the manager; others call FriendManager directly. Buttons within a row find
 * their entry through Row, and those of the menu about a player act on Contact, which must have
 * been selected before.
 */
using static Qinglan.FriendTable;
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The buttons of the page of friends. Each of them first closes the menu about a player and the panel of faces.</summary>
sealed class BtnFriendMsg : Buttons
{
    static FriendManager Friends => FriendManager.Instance;
    /// <summary>
    /// With nobody selected this is an empty contact instead of null, so the actions need no check.
    /// It is then a new object at each read, and anything written to it is lost.
    /// </summary>
    static WhisperVo Contact => Friends.SelectWhisperOpt ?? new();

    /// <summary>
    /// Expects the button to sit directly below the node of its row, whose number is the index in
    /// the list shown. It is meant only for buttons in rows, and is worked out at the click and not
    /// when the table is built.
    /// </summary>
    int Row => Node.Parent!.Number();

    /// <summary>
    /// The keys must equal the names of the nodes. The number sent with MSG_FRIEND_OPT reaches
    /// Friends.VipOption: 0 sends stamina to all, 1 takes all, 2 agrees to all applications and 3
    /// refuses them. Some messages change meaning with their payload: Button_Say sends its row with
    /// MSG_FRIEND_WHISPER, while Button_Set_Say sends none and leaves the choice to the manager.
    /// </summary>
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["Button_Close"] = Friends.CloseWindow,
        ["FriendTable1"] = () => Gate.Send(MSG_FRIEND_DISPLAY_TABLE, FriendTable_Friend),
        ["FriendTable2"] = () => Gate.Send(MSG_FRIEND_DISPLAY_TABLE, FriendTable_Apply),
        ["FriendTable3"] = () => Gate.Send(MSG_FRIEND_DISPLAY_TABLE, FriendTable_Add),
        ["FriendTable4"] = ShowRecommended,
        ["FriendTable5"] = () => Gate.Send(MSG_FRIEND_DISPLAY_TABLE, FriendTable_Chat),

        // Buttons for finding new friends
        ["btn_addFriend"] = OpenAddPanel,
        ["btn_Close_AddFriend"] = () => Gate.Send(MSG_FRIEND_DISPLAY_ADDFRIEND, false),
        ["Button_Add_Friend_True"] = () => Gate.Send(MSG_FRIEND_ADD_TRUE),
        ["btn_souSuo"] = () => Gate.Send(MSG_FRIEND_SOUSUO),
        ["Button_refresh"] = () => Friends.requestVouch(false),
        ["btn_Vouch_Add"] = () => Gate.Send(MSG_FRIEND_DISPLAY_SELECTVOUCH, Node.Parent!.Name),
        ["btn_Bg_Add"] = () => Gate.Send(MSG_BTN_BG_ADD, null, Node.Parent!.Name),
        ["btn_Add_Friend_Sure"] = () => Gate.Send(MSG_FRIEND_ADD_VOUCH_SURE),
        ["btn_Add_Friend_Close"] = () => Gate.Send(MSG_FRIEND_ADD_VOUCH_CLOSE),
        ["Button_add"] = ApplyToRecommended,

        // Buttons for applications
        ["Button_OpenAddList"] = () => Gate.Send(MSG_OPEN_CLOSE_ADD_FRIEND_LIST_PANEL, true),
        ["Button_CloseAddList"] = () => Gate.Send(MSG_OPEN_CLOSE_ADD_FRIEND_LIST_PANEL, false),
        ["btn_Receive"] = () => Friends.FriendAgree(Row),
        ["btn_NotReceive"] = Refuses(() => Friends.FriendRefuse(Row)),
        ["btn_Tips"] = ShowApplicant,
        ["Button_Apply_Record"] = () => Gate.Send(MSG_FRIEND_RECORD_SHOW, Table.Table1),
        ["Table1"] = () => Gate.Send(MSG_FRIEND_RECORD_SHOW, Table.Table1),
        ["Table2"] = () => Gate.Send(MSG_FRIEND_RECORD_SHOW, Table.Table2),
        ["Shenqing_Close"] = () => Gate.Send(MSG_FRIEND_RECORD_CLOSE),
        ["Record_Button_Agree"] = () => Gate.Send(MSG_FRIEND_RECORD_ADD_FRIENT, Row),
        ["Record_Button_Refuse"] = Refuses(() => Gate.Send(MSG_FRIEND_RECORD_RESULT_FRIENT, Row)),
        ["All_Agree"] = () => Gate.Send(MSG_FRIEND_OPT, 2),
        ["All_Refuse"] = () => Gate.Send(MSG_FRIEND_OPT, 3),

        // Buttons for stamina and gifts
        ["Button_Set_TiLi"] = () => Gate.Send(MSG_FRIEND_SEND_TILI),
        ["Button_Get"] = () => Gate.Send(MSG_FRIEND_RECEIVE_TILI, Row),
        ["Button_Set_All"] = () => Gate.Send(MSG_FRIEND_OPT, 0),
        ["Button_Get_All"] = () => Gate.Send(MSG_FRIEND_OPT, 1),
        ["Button_Set"] = OpenGifts,
        ["send"] = () => Friends.sendGift(Row),
        ["giftClose"] = () => Gate.Send(MSG_FRIEND_GIFT, false),
        ["btn_flower"] = () => Gate.Send(MSG_FRIEND_SEND_FLOWER),

        // Buttons for a single contact
        ["Button_more"] = OpenCard,
        ["Button_Close_Friend"] = () => Gate.Send(MSG_FRIEND_MESSAGE_CLOSE),
        ["Button_Look"] = Friends.reqLookFriend,
        ["btn_chakan"] = Inspect,
        ["btn_pingBi"] = () => Friends.AskAddBlackList(Contact, Reads(PlayerCheckView.Ignore)),
        ["btn_ruDui"] = () => Gate.Send(MSG_FRIEND_TIPS_INVITETEAM),
        ["F0"] = () => FastOpenManager.Instance.FastAddFriend(Contact.Name, Contact.RoleId),
        ["F4"] = () => OtherPlayerInfoManager.Instance.SendAskOtherPlayerInfo(0, Contact.Name, GCAskOtherPlayerInfo.Contact),
        ["F5"] = () => Friends.AddTeam(Contact.Name),
        ["F7"] = () => Gate.Send(MSG_FRIEND_REMOVE_CHATLIST),
        ["Button_Delete_Friend"] = AddOrDelete,
        ["Button_Delete_Friend1"] = () => Gate.Send(MSG_FRIEND_DELETE),
        ["Butto_Delete_Agree"] = () => Gate.Send(MSG_FRIEND_DELETE_TRUE),
        ["Button_Delete_Rufuse"] = () => Gate.Send(MSG_FRIEND_DELETE_RUFUSE),
        ["Button_Close_DeleteFriend"] = () => Gate.Send(MSG_FRIEND_DELETE_RUFUSE),

        // Buttons for whispers
        ["Button_Say"] = () => Gate.Send(MSG_FRIEND_WHISPER, Row),
        ["Button_Set_Say"] = () => Gate.Send(MSG_FRIEND_WHISPER),
        ["Button_Send"] = () => Gate.Send(MSG_FRIEND_SEND),
        ["FaceButton"] = () => Gate.Send(MSG_FRIEND_DISPLAY_FACE),
        ["delete"] = AskToForget,
        ["Button_Delete_Chat_Agree"] = () => FriendView.friendView?.DeleteChatCantent(),
        ["Button_Delete_Chat_Rufuse"] = () => FriendView.friendView?.CancelDeleteChatContent(),
    };

    protected override void Perform(Action click)
    {
        UIManager.canOpenWindow = true;
        // Both panels are closed before the action and not after it, since an action may open one
        // of them itself. ShowApplicant shows the menu about a player and FaceButton the faces;
        // closing last would hide them again.
        Gate.Send(MSG_FRIEND_HIDDEN_PLAYER_TIP);
        Gate.Send(MSG_FRIEND_HIDDEN_FACE);
        click();
    }

    /// <summary>
    /// Compares the caption now on the button. Buttons that have two uses are told apart by it, so
    /// a changed caption must also be changed where it is compared.
    /// </summary>
    bool Reads(string words) => Node.Get<Label>("Label").Text == words;

    static void OpenAddPanel()
    {
        // A player who fails the level check gets neither the panel nor a request for
        // recommendations.
        if (!FriendManager.CheckLevel()) return;
        Friends.requestVouch(true);
        Gate.Send(MSG_FRIEND_DISPLAY_ADDFRIEND, true);
    }

    static void ShowRecommended()
    {
        Friends.requestVouch(true);
        Gate.Send(MSG_FRIEND_DISPLAY_TABLE, FriendTable_Vouch);
    }

    /// <summary>
    /// The button is replaced by its neighbour Button_added at once, without waiting for an answer,
    /// so the same row cannot be clicked twice.
    /// </summary>
    void ApplyToRecommended()
    {
        (Node.Active, Node.Parent!.Find("Button_added").Active) = (false, true);
        Friends.applyVouchFriend(Row);
    }

    void ShowApplicant()
    {
        // Contact reads this selection, so it has to be set before the menu appears. Row must be a
        // valid index in the list of applications.
        Friends.SelectWhisperOpt = Friends.RecordFriendList[Row].As<WhisperVo>();
        Gate.Send(MSG_FRIEND_SHOW_PLAYER_TIP);
    }

    static void OpenGifts()
    {
        // The menu about the friend gives way to the list of gifts.
        Gate.Send(MSG_FRIEND_MORE_CHOICE, false);
        Gate.Send(MSG_FRIEND_GIFT, true);
    }

    void OpenCard()
    {
        // The friend is selected first, as the buttons of the menu that opens next act on him. The
        // name of the row goes along as a further argument.
        Friends.setSelectFriendIndex(Row);
        Gate.Send(MSG_FRIEND_MORE_CHOICE, true, Node.Parent!.Name);
    }

    static void Inspect()
    {
        // Asks by id and name, while F4 sends 0 for the id and relies on the name.
        OtherPlayerInfoManager.Instance.SendAskOtherPlayerInfo((uint)Contact.RoleId, Contact.Name, GCAskOtherPlayerInfo.Contact);
        Gate.Send(MSG_HIDE_CHECK);
    }

    void AddOrDelete()
    {
        // One button serves both uses, and its caption decides. Deleting only opens the question
        // here; the friend is removed when MSG_FRIEND_DELETE_TRUE follows from the button that
        // agrees.
        if (Reads("加为好友")) Friends.SendAddFriendMsg(Contact.Name);
        else Gate.Send(MSG_FRIEND_DELETE, true);
    }

    static void AskToForget()
    {
        // Nothing happens without a page. Without a partner for whispers there is no chat to
        // delete, so a hint appears instead of the question. The chat itself is deleted only by
        // Button_Delete_Chat_Agree.
        if (FriendView.friendView is not { } page) return;
        if (TalkManager.Instance.WhisperName == "") ViewHelper.DisplayMessageLanguage("talk_msg_select_player_chat");
        else page.ConfirmDeleteChatContent();
    }
}
