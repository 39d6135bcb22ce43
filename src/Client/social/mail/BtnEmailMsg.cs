using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class BtnEmailMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["btn_close"] = () => Gate.Send(MSG_EMAIL_CLOSE),
        ["Button"] = () => Gate.Send(MSG_EMAIL_RECEIVE),
        ["tab1"] = () => Gate.Send(MSG_EMAIL_SWITCH_TAB, Table.Table1),
        ["tab2"] = () => Gate.Send(MSG_EMAIL_SWITCH_TAB, Table.Table2),
        ["tab3"] = () => Gate.Send(MSG_EMAIL_SWITCH_TAB, Table.Table3),
        ["tab4"] = () => Gate.Send(MSG_EMAIL_SWITCH_TAB, Table.Table4),
        ["trueButton"] = () =>
        {
            Gate.Send(MSG_HIDDEN_ONECANCLEPANEL);
            Gate.Send(MSG_CANCLE_ALLEMAIL);
        },
        ["cancleButton"] = () => Gate.Send(MSG_HIDDEN_ONECANCLEPANEL),
        ["OneCancleButton"] = () => Gate.Send(MSG_DISPLAY_ONECANCLEPANEL),
        ["OneDrawButton"] = EmailManager.Instance.DrawAllAward,
        ["Sprite"] = () =>
            ViewHelper.DisplayMessageLanguage(JiangHuManager.Instance.CurTeacherJiFen < 1 ? "nothave_jifen" : "bacameshifu_get_award"),
    };
}
