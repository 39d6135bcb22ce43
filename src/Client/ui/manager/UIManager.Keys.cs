namespace Qinglan;

// Escape and Enter press buttons of the topmost window.
partial class UIManager
{
    /// <summary>Closes the topmost window as its own button does. One that needs an answer stays unless it has such a button.
    /// False if there is no window, but for the world's screen and news that go by themselves.</summary>
    public bool PressEscape()
    {
        if (TopWindow(ClosesByEscape) is not { } top) return false;
        // Cancelling these ends the program.
        if (top.Name == Dialog && DialogManager.Instance.SureType is eDialogSureType.eDisconnect or eDialogSureType.eDownloadAsset)
            return true;
        // Whoever has read a notice is done with it.
        var key = top.Name == ArenaCoreView.Window || top.GetOrNull<DialogView>() is { AsksNothing: true } ? Key.Enter : Key.Escape;
        // Below a window that stays, the chat could not be closed otherwise.
        if (!ButtonKeys.Press(top, key)) CloseIfOpen(getSourceVo(top.Name) is { needsAnswer: true } ? TalkManager.Window : top.Name);
        return true;
    }

    /// <summary>False if there is no window, or only one beside which the player goes on. The key would open the chat then, which closes
    /// all windows, or turn to a tab of it where he can write. The title is part of its scene.</summary>
    public bool PressEnter() =>
        TopWindow(static name => ClosesByEscape(name) || name is ChangeRole.Window or CreateRoleView.Window) is { } top
            ? ButtonKeys.Press(top, Key.Enter) || (getSourceVo(top.Name) is not { beYaogan: true } && top.Name != TalkManager.Window)
            : SelectServer.instance is { Active: true } title && ButtonKeys.Press(title.Node, Key.Enter);

    /// <summary>The worn piece beside the tips of another one goes with them, and the panel of a boss with him. The screen of a duel ends with
    /// its result.</summary>
    internal static bool ClosesByEscape(string name) =>
        name is not (Root or EventNoticeManager.Window or "ui_power" or "floot_fightPower" or "ui_new_item" or "ui_wildboss")
        && !(name == TipsManager.ContrastWindow && TipsManager.Instance._showTipsDuibi)
        && !commonWindows.Contains(name) && (name is UiNameConst.ui_NewHomeHouseView or GloryWaitView.Window or WudaohuiEndView.Window
            || (name == ArenaCoreView.Window && ArenaCoreView.ShowsResult) || !keptWindows.Contains(name));

    public bool IsOnTop(string uiName) => TopWindow(ClosesByEscape) is { } top && top.Name == uiName;

    /// <summary>A window that has opened later lies over it. PERF: a plain loop, as the chat asks in each frame.</summary>
    public bool IsCovered(string uiName)
    {
        for (int i = _openWindowName.Count - 1; i >= 0 && _openWindowName[i] != uiName; i--)
            if (ClosesByEscape(_openWindowName[i]) && getUIFromMemory(_openWindowName[i]) is { Active: true }) return true;
        return false;
    }

    /// <summary>The widget belongs to a window that the player has opened, and not to the world or its screen.</summary>
    public bool IsOverWorld(Node widget) => WindowAround(widget) is { } window && ClosesByEscape(window.Name);

    internal static bool Asks(string name) => name is Dialog or BigDialog or CommonUIManager.Window;

    /// <summary>Dialogs lie above windows that open later, and the newest of them on top.</summary>
    Node? TopWindow(Func<string, bool> counts) =>
        _openWindowName.Where(counts).OrderBy(Asks)
            .Select(getUIFromMemory).LastOrDefault(static window => window is { Active: true });
}
