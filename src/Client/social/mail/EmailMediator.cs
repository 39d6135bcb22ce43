/*
 * Connects the mail window to the client's messages: Handlers maps each message to a call on the
 * view, which redraws, or on EmailManager, which holds the mails. EmailView creates the mediator
 * in Register and passes itself in. The view sends some of these messages too: SelectIndex sends
 * MSG_EMAIL_READ_EMAIL, which comes back here and goes on to Mailbox.RequestReadEmail.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class EmailMediator(EmailView view) : ViewMediator<EmailView>(view, MediatorName.EMAIL_MEDIATOR)
{
    static EmailManager Mailbox => EmailManager.Instance;

    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_EMAIL_DISPLAY_EMAIL_INFO] = _ =>
        {
            // The count is redrawn even if no mail is selected, while DisplayEmailInfo returns
            // early then.
            View.DisplayEmailCount();
            View.DisplayEmailInfo();
        },
        [MSG_EMAIL_READ_EMAIL] = With<int>(Mailbox.RequestReadEmail),
        [MSG_EMAIL_RECEIVE] = _ => Mailbox.Request_ReceiveOrDelete(),
        [MSG_EMAIL_HIDE_INFO] = With<bool>(View.SetInfo),
        [MSG_EMAIL_CLOSE] = _ => Mailbox.CloseWindow(),
        [MSG_EMAIL_DISPLAY_EMAIL_LIST] = _ => View.DisplayEmailList(),
        [MSG_SELECT_INDEX_EMAIL] = _ => View.SelectIndex(),
        [MSG_SELECT_EMAIL_COUNT] = _ => View.DisplayEmailCount(),
        [MSG_EMAIL_SWITCH_TAB] = With<Table>(View.Display),
        [MSG_DISPLAY_ONECANCLEPANEL] = _ => View.ShowDeleteQuestion(true),
        [MSG_HIDDEN_ONECANCLEPANEL] = _ => View.ShowDeleteQuestion(false),
        [MSG_CANCLE_ALLEMAIL] = _ => Mailbox.CancleAllEmail(),
        [MSG_FRIEND_NOTIFY] = _ => View.ShowDots(),
        [MSG_REFRESH_FRIEND_NOTIFY] = _ => View.ShowDots(),
        [MSG_FRIEND_UPDATE_WHISPER_NOTIFY] = _ => View.ShowDots(),
    };
}
