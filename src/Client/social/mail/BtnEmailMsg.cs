/*
 * Maps the buttons of the mail window, by the names of their nodes, to actions. Most of them only
 * send a notification and leave the work to its receivers; taking all attachments calls
 * EmailManager directly, and "Sprite" just shows a message.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class BtnEmailMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["btn_close"] = () => Gate.Send(MSG_EMAIL_CLOSE),
        ["Button"] = () => Gate.Send(MSG_EMAIL_RECEIVE),
        ["tab1"] = () => Turn(Table.Table1),
        ["tab2"] = () => Turn(Table.Table2),
        ["tab3"] = () => Turn(Table.Table3),
        ["tab4"] = () => Turn(Table.Table4),
        ["trueButton"] = () =>
        {
            // The confirming panel is hidden first, then the deletion is requested.
            Gate.Send(MSG_HIDDEN_ONECANCLEPANEL);
            Gate.Send(MSG_CANCLE_ALLEMAIL);
        },
        ["cancleButton"] = () => Gate.Send(MSG_HIDDEN_ONECANCLEPANEL),
        ["OneCancleButton"] = () => Gate.Send(MSG_DISPLAY_ONECANCLEPANEL),
        ["OneDrawButton"] = EmailManager.Instance.DrawAllAward,
        ["Sprite"] = () =>
            ViewHelper.DisplayMessageLanguage(JiangHuManager.Instance.CurTeacherJiFen < 1 ? "nothave_jifen" : "bacameshifu_get_award"),
    };

    /// <summary>Opens a tab. If it is open already, nothing happens.</summary>
    static void Turn(Table tab)
    {
        // The selected tab is only compared here; storing the new one is left to the receiver.
        if (EmailManager.Instance.SelectTable != tab) Gate.Send(MSG_EMAIL_SWITCH_TAB, tab);
    }
}
