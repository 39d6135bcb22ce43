/*
 * Receives the messages of the chat window and passes each to the view or to a manager. Typed text
 * goes through Send, which filters it, tries it as a test command and only then sends it. Clicked
 * links go through FollowLink, which TalkItem also calls directly after a call for help was
 * accepted. Handlers about a speaker use Talk.SelectURL, so a line must have been selected before
 * their messages are sent.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class TalkMediator(TalkView view) : ViewMediator<TalkView>(view, MediatorName.TALK_MEDIATOR)
{
    static TalkManager Talk => TalkManager.Instance;
    static string TappedName => Talk.SelectURL.Sender ?? "";

    /// <summary>
    /// The sender of a message must pass the type that its handler expects, such as a Table for
    /// MSG_TALK_SWTING_TABLE.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_TALK_SWTING_TABLE] = With<Table>(tab =>
        {
            View.Display(tab);
            View.GoOnWriting();
        }),
        [MSG_TALK_UPDATE_TEXT] = With<TalkVo>(View.UpdateCurTable),
        [MSG_TALK_SELECT_CHANNEL] = With<EChatChanel>(channel =>
        {
            // Choosing a channel ends a whisper, so the name of its receiver must not stay behind.
            Talk.WhisperName = "";
            Talk.SendType = channel;
        }),
        [MSG_TALK_SEND_MSG] = _ =>
        {
            Send(View.GetInputValue());
            // This follows even if Send has refused the text, so the player can go on and change
            // it.
            View.GoOnWriting();
        },
        [MSG_TALK_CLICK_URL] = link => FollowLink((string?)link),
        [MSG_TALK_CLICK_HEAD] = _ => View.UpdatePlayerTip(Talk.SelectURL),
        [MSG_TALK_HIDDEN_PLAYER_TIP] = _ => View.DisplayPlayerTip(false),
        [MSG_TALK_SHOW_TASK_HELP] = With<uint>(ShowTask),
        [MSG_TALK_HIDDEN_TASK_HELP] = _ => View.DisplayHelpTaskTip(false),
        [MSG_TALK_WHISPER_PLAYER] = _ => FriendManager.Instance.SetWhisper(),
        [MSG_TALK_FAST_ADD_FRIEND] = _ => FastOpenManager.Instance.FastAddFriend(TappedName, Talk.SelectURL.Id),
        [MSG_TALK_ADDTEAM] = _ => Talk.AddTeam(TappedName),
        [MSG_TALK_SHOW_XINXI] = _ =>
            OtherPlayerInfoManager.Instance.SendAskOtherPlayerInfo((uint)Talk.SelectURL.Id, TappedName, GCAskOtherPlayerInfo.Contact),
        [MSG_DELETEFRIEND_PANEL] = With<bool>(View.DisplayDeletePanle),
        [MSG_TALK_COPY_SILIAO_NAME] = _ => Talk.WhisperName = Talk.tempWhisperName,
        [MSG_TALK_SELECT_FRIEND] = With<string>(name => Talk.SetWhisperName(Talk.tempWhisperName = name)),
        [MSG_TALK_DISPLAY_FACE] = _ => View.ShowFaceTip(true),
        [MSG_TALK_HIDDEN_FACE] = _ => View.ShowFaceTip(false),
        [MSG_TALK_INPUT_FACE] = With<string>(View.AddFace),
        [MSG_TALK_CLEAR_INPUT] = sent => View.ClearInput((string?)sent),
        [MSG_TALK_UPDATE_LOCK_STATE] = _ => View.UpdateLockState(),
        [MSG_TALK_DISPLAY_CHAT] = With<bool>(View.DisplayChat),
    };

    /// <summary>Follows the link that the player has clicked. A click beside all links closes the menus that earlier clicks have opened.</summary>
    public static void FollowLink(string? link)
    {
        if (string.IsNullOrEmpty(link))
        {
            BtnTalkMsg.HideTips();
            return;
        }
        Talk.GetURLLink(link);
        // Only a real link closes the panel of faces; a click beside all links has returned above
        // and leaves it open.
        Gate.Send(MSG_TALK_HIDDEN_FACE);
    }

    void ShowTask(uint task)
    {
        View.DisplayHelpTaskTip(true);
        View.UpdateTaskHelpTip(task);
    }

    static void Send(string text)
    {
        // The order matters: a filtered text runs no command, and a command is not sent as chat.
        // "hello /showfps" contains a command, so Run returns true and the line goes no further.
        // The panel of faces closes only if SendAndRemember succeeds.
        if (LeachDirtyManager.Instance.CheckFilter(text)) ViewHelper.DisplayMessageLanguage("nick_filter_name");
        else if (!DebugCommands.Run(text) && TalkSendManager.Instance.SendAndRemember(text, typed: true)) Gate.Send(MSG_TALK_HIDDEN_FACE);
    }
}
