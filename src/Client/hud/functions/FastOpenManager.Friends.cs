/*
 * Starts a private chat, either by name in the chat window or by a WhisperVo in the friends
 * window, and sends requests for friendship.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

// Quick ways to another player.
partial class FastOpenManager
{
    /// <summary>Whether a quick request for friendship has been sent. Only scripts reset this value.</summary>
    public bool IsFastAddFriend { get; set; }

    public void OpenWhisper(string name)
    {
        // The order matters: closing everything later would also close the chat that is opened
        // here.
        UIManager.Instance.closeAllUI(false, false);
        UIManager.canOpenWindow = true;
        TalkManager.Instance.OpenWindow();
        TalkManager.Instance.SetWhisperName(name);
    }

    public void OpenWhisper(WhisperVo fo)
    {
        // If the window can't be opened, Open has already told the player, and the chat list stays
        // unchanged.
        if (!Open(UiNameConst.ui_friend)) return;
        var gate = Gate.instance;
        gate.sendNotification(MSG_FRIEND_DISPLAY_TABLE, FriendTable.FriendTable_Chat);
        // The entry is added before the list is announced and selected before the content is, so
        // receivers find it in place.
        FriendManager.Instance.AddChatList(fo);
        gate.sendNotification(MSG_UPDATE_FRIEND_CHAT_LIST);
        FriendManager.Instance.SelectWhisperItem(fo, isChouRen: false, isBlackList: false);
        gate.sendNotification(MSG_UPDATE_FRIEND_CHAT_CONTENT);
        UIManager.Instance.closeWindow("ui_chat");
    }

    public void FastAddFriend(string name, int _id)
    {
        // Compares names, not _id.
        if (name == CharacterPlayer.character_property.getNickName())
        {
            ViewHelper.DisplayMessageLanguage("friend_error_is_own");
            return;
        }
        IsFastAddFriend = true;
        new GCAskAddFriend(GCAskAddFriend.FriendSendType.AddFriend, _id).Send();
    }

    public void FriendDataReceiveed() => IsFastAddFriend = false;
}
