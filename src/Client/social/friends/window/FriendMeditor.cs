/*
 * Receives the messages sent through Gate for the friends' window and passes them to FriendView or
 * FriendManager. Handlers is the table from message to action: what is to be shown goes to the
 * view, and what changes data or asks the server goes to the manager. With wraps a method that
 * needs a payload of a certain type, while SendStamina, Whisper and FollowLink take the raw object
 * because for them a missing payload has a meaning of its own. Many of the messages come from
 * BtnFriendMsg and FriendItem, so both ends must agree on the type of the payload.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class FriendMeditor(FriendView view) : ViewMediator<FriendView>(view, MediatorName.FRIEND_MEDIATOR)
{
    static FriendManager Friends => FriendManager.Instance;

    /// <summary>
    /// A key that is entered twice raises no error; the later entry replaces the earlier one. The
    /// slot of a recommended player arrives as the name of a node and is parsed, so "3" gives 3 and
    /// a name that is not a number throws. A list of vouched players of another type reaches the
    /// view as null.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        // Notifications about the lists
        [MSG_FRIEND_DISPLAY_MAIN] = _ => View.changeTable(FriendTable.FriendTable_Friend),
        [MSG_FRIEND_DISPLAY_TABLE] = With<FriendTable>(View.changeTable),
        [MSG_FRIEND_DISPLAY_MESSAGE] = _ => View.DisplayFriendMessagePanel(),
        [MSG_REFRESH_FRIEND_LIST] = _ => View.RedrawRows(),
        [MSG_REFRESH_RECENT_FRIEND_LIST] = _ => View.ShowRecentChatList(),
        [MSG_UPDATE_FRIEND_CHAT_LIST] = _ => View.DisplayChatFriendList(),
        [MSG_FRIEND_REMOVE_CHATLIST] = _ => Friends.RemoveChatList(),
        [MSG_FRIEND_UPDATE_WHISPER_NOTIFY] = _ => View.UpdateChatNotify(),
        [MSG_FRIENDPAGE_NOTIFY] = _ => View.RefreshAddFriendNotifyTips(),
        [MSG_FRIEND_NOTIFY] = _ =>
        {
            // Refreshes the marks for applications and for chats together, whereas
            // MSG_FRIEND_UPDATE_WHISPER_NOTIFY touches only those for chats.
            View.UpdateApplyNotfiy();
            View.UpdateChatNotify();
        },
        [MSG_REFRESH_FRIENDSHIP] = With<FriendVo>(friend =>
        {
            View.RefreshSelectFriendShip(friend);
            View.RefreshFriendShipIcon();
        }),

        // Notifications about a single contact
        [MSG_FRIEND_SHOW_PLAYER_TIP] = _ => View.DisplayPlayerTip(),
        [MSG_FRIEND_HIDDEN_PLAYER_TIP] = _ => View.DisplayPlayerTip(false),
        [MSG_FRIEND_MESSAGE_CLOSE] = _ => View.DisplayPlayerTip(false),
        [MSG_FRIEND_MORE_CHOICE] = With<bool>(View.showMoreChoice),
        [MSG_FRIEND_DISPLAY_INFO] = With<int>(Friends.SetFriendWaitforOpt),
        [MSG_FRIEND_TIPS_INVITETEAM] = _ => View.AskInviteTeam(),
        [MSG_FRIEND_SEND_FLOWER] = _ => View.sendFlower(),
        [MSG_FRIEND_GIFT] = With<bool>(View.showGiftList),
        [MSG_REFRESH_GIFTITEM] = With<int>(View.refreshItemCount),
        [MSG_FRIEND_DELETE] = _ => View.DisplayDeletePanle(true),
        [MSG_FRIEND_DELETE_TRUE] = _ => Friends.DeleteFriend(),
        [MSG_FRIEND_DELETE_UPDATE] = With<string>(View.DeletFriend),
        [MSG_FRIEND_DELETE_RUFUSE] = _ =>
        {
            // Refusing also clears the friend who was waiting for the decision, so that the
            // cancelled choice does not linger in the manager.
            View.DisplayDeletePanle(false);
            Friends.WaitforOpt = null;
        },

        // Notifications about stamina
        [MSG_FRIEND_SEND_TILI] = SendStamina,
        [MSG_FRIEND_RECEIVE_TILI] = With<int>(Friends.Receive),
        [MSG_FRIEND_OPT] = With<int>(Friends.VipOption),
        [MSG_FRIEND_EX_INFO] = _ => View.DisplayExinfo(),

        // Notifications about new friends
        [MSG_FRIEND_DISPLAY_ADDFRIEND] = With<bool>(View.DisplayAddFriendPanle),
        [MSG_FRIEND_ADD_TRUE] = _ => Friends.SendAddFriendMsg(View.GetAddFriendInputValue()),
        [MSG_FRIEND_SOUSUO] = _ => Friends.SendSearch(View.GetAddFriendInputValue()),
        [MSG_UPDATE_VOUCH_LIST] = list => View.DisplayVouchList(list as List<FriendVouchVo>),
        [MSG_FRIEND_DISPLAY_SELECTVOUCH] = With<string>(slot => View.OpenSelectVouchFriendPanel(int.Parse(slot))),
        [MSG_FRIEND_ADD_VOUCH_SURE] = _ => Friends.SendAddFriendByVouchMsg(),
        [MSG_FRIEND_ADD_VOUCH_CLOSE] = _ => View.CloseSelectVouchFriendPanel(),
        [MSG_OPEN_CLOSE_ADD_FRIEND_LIST_PANEL] = With<bool>(View.OnClickOpenOrCloseAddListPanel),
        [MSG_REFRESH_ADD_FRIEND_LEST_PANEL] = _ => View.RefreshAddFriendList(),
        [MSG_FRIEND_RECORD_SHOW] = With<Table>(View.DisplayRecord),
        [MSG_FRIEND_RECORD_CLOSE] = _ => View.CloseRecord(),
        [MSG_FRIEND_RECORD_ADD_FRIENT] = With<int>(Friends.FriendAgree),
        [MSG_FRIEND_RECORD_RESULT_FRIENT] = With<int>(Friends.FriendRefuse),

        // Notifications about whispers
        [MSG_FRIEND_WHISPER] = Whisper,
        [MSG_ISSHOW_CHATPANEL] = With<bool>(View.DisplayChatPanel),
        [MSG_UPDATE_FRIEND_CHAT_CONTENT] = _ => View.UpdateChatContent(),
        [MSG_FRIEND_SEND] = _ => View.send(),
        [MSG_FRIEND_DISPLAY_FACE] = _ => View.ShowFaceTip(true),
        [MSG_FRIEND_HIDDEN_FACE] = _ => View.ShowFaceTip(false),
        [MSG_FRIEND_INPUT_FACE] = With<string>(View.AddFace),
        [MSG_MAIN_CHAT_SHOW_SPEAK] = With<bool>(View.ShowRecording),
        [MSG_MAIN_CHAT_SET_SPEAK] = With<bool>(View.ShowSpeaking),
        [MSG_TALK_CLICK_URL] = link => FollowLink((string?)link),
    };

    static void SendStamina(object? index)
    {
        // A row number sends stamina to that friend. Button_Set_TiLi sends no payload and so takes
        // the other path. The test is for the type and not for 0, because 0 is the first row.
        if (index is int place) Friends.SendAward(place);
        else Friends.SendAwardInfo();
    }

    static void Whisper(object? index)
    {
        // The number is an index in MyFriendList, as FriendItem finds it with IndexOf, and must
        // still be valid when the message arrives. Without a number, SetWhisper is called without
        // a friend and the manager settles the partner.
        if (index is int place) Friends.SetWhisper(Friends.MyFriendList[place]);
        else Friends.SetWhisper();
    }

    void FollowLink(string? link)
    {
        // A click on text without a link arrives as null or empty and just closes the menu about a
        // player. Real links are handled by the chat's own mediator, so they act the same in both
        // places. The cast in the table lets null pass, but throws for a payload that is not a
        // string.
        if (string.IsNullOrEmpty(link)) View.DisplayPlayerTip(false);
        else TalkMediator.FollowLink(link);
    }
}
