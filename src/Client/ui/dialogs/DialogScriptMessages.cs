namespace Qinglan;

/// <summary>Questions and notices by the server.</summary>
sealed class DialogScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All =>
    [
        new(ScriptType.Notice, Tell),
        new(ScriptType.Ask, Ask),
        new(ScriptType.Choose, Choose),
        new(ScriptType.OpenWindow, OpenWindow),
    ];

    static void Tell(NotifyClientLuaMsg m)
    {
        if (m.param2 == 0) ViewHelper.DisplayMessageLanguage(m.text);
        else if (m.param2 == 1) Gate.instance.sendNotification(MsgConstant.MSG_XINCUNINFO);
    }

    static void Ask(NotifyClientLuaMsg m)
    {
        var dialog = DialogManager.Instance;
        // The last digit of param5 is the kind of countdown, an eDialogTime; the digits before it are the seconds.
        dialog.GIndex = m.param3;
        dialog.GValue = m.param4;
        dialog.GTime = (int)(m.param5 / 10);
        UIManager.Instance.ShowDialog(eDialogSureType.eFromLua, m.text, m.param2, (eDialogTime)(m.param5 % 10));
    }

    /// <summary>Asks a question whose text is written as "title$message|first button|second button".</summary>
    static void Choose(NotifyClientLuaMsg m)
    {
        if (m.text.Split('$') is not [var title, var content, ..]) return;
        var question = HighDialogManager.Instance;
        question.SetTitle(title);
        question.Content(content);
        question.SetId(m.param2, m.param3, m.param4, m.param5);
        question.OpenWindow();
    }

    static void OpenWindow(NotifyClientLuaMsg m) => UIManager.Instance.openWindow(m.text);
}
