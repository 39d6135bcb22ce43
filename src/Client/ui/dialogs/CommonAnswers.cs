namespace Qinglan;

/// <summary>Answers to confirm dialogs that belong to no feature.</summary>
sealed class CommonAnswers : Entries<DialogAnswer>
{
    public override IEnumerable<DialogAnswer> All =>
    [
        new(eDialogSureType.eReturnLogin, ReturnToLogin),
        new(eDialogSureType.eChangeNameSuc, ReturnToLogin),
        new(eDialogSureType.eFromLua, () => AnswerScript(DialogManager.Instance.GIndex, DialogManager.Instance.GValue)),
        new(eDialogSureType.eLuaDialog, () => AnswerScript(0, 0)),
    ];

    static void ReturnToLogin() => MainLogic.sMainLogic?.BackToLogin(null);

    /// <summary>Tells the server that the player agrees, by the action whose number is the dialog's parameter.</summary>
    static void AnswerScript(uint first, uint second)
    {
        if (DialogManager.Instance.SureParam is uint action) LuaAction.sendAction(action, first, second);
    }
}
