namespace Qinglan;

/// <summary>A question by the server with up to four answers, each of which starts an action of the server.</summary>
sealed class HighDialogManager
{
    const string Window = "ui_highdialog";

    public readonly List<string> btnstr = [];
    public readonly List<uint> actionId = [];
    public string title = "", message = "";

    public static HighDialogManager Instance => One<HighDialogManager>.Instance;

    public void SetTitle(string str) => title = str;

    /// <summary>Sets the message and the captions of the buttons, which are written as "message|first button|second button".</summary>
    public void Content(string str)
    {
        if (str.Length == 0) return;
        string[] pieces = str.Split('|');
        message = pieces[0];
        btnstr.Clear();
        btnstr.AddRange(pieces[1..]);
    }

    /// <summary>The server's actions behind the buttons; zeros are left out.</summary>
    public void SetId(uint id0, uint id1, uint id2, uint id3)
    {
        actionId.Clear();
        actionId.AddRange(new[] { id0, id1, id2, id3 }.Where(id => id != 0));
    }

    public void OpenWindow()
    {
        if (UIManager.Instance.isWindowOpen(Window)) Tell(true);
        else UIManager.Instance.openWindowAsy<HighDialogView>(Window, complete: static _ => Tell(true));
    }

    public void SendBtnMsg(int luaIndex)
    {
        if (luaIndex >= actionId.Count) return;
        LuaAction.sendAction(actionId[luaIndex], 0, 0);
        CloseWindow();
    }

    public void CloseWindow()
    {
        Tell(false);
        UIManager.Instance.closeWindow(Window);
        CloseHighDialog();
    }

    public void CloseHighDialog()
    {
        title = "";
        message = "";
        btnstr.Clear();
        actionId.Clear();
    }

    static void Tell(bool shown) => Gate.instance.sendNotification(MsgConstant.MSG_SHOW_HIGHDIALOG, shown);
}
