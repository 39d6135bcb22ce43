/*
 * Passes clicks on up to four answers to HighDialogManager as indexes 0 to 3, and lets it close
 * the window.
 */
namespace Qinglan;

sealed class BtnHighDialogMsg : Buttons
{
    static HighDialogManager Question => HighDialogManager.Instance;

    protected override Dictionary<string, Action> Clicks => new()
    {
        ["btn_0"] = () => Question.SendBtnMsg(0),
        ["btn_1"] = () => Question.SendBtnMsg(1),
        ["btn_2"] = () => Question.SendBtnMsg(2),
        ["btn_3"] = () => Question.SendBtnMsg(3),
        ["btnClose"] = Question.CloseWindow,
    };
}
