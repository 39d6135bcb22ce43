namespace Qinglan;

// Escape and Enter press buttons of the topmost window.
partial class UIManager
{
    /// <summary>Closes the topmost window by its own close button. A window that needs an answer stays open if it has no such button. False if no
    /// window is open; the HUD and notices that close by themselves don't count.</summary>
    public bool PressEscape()
    {
        if (TopWindow(ClosesByEscape) is not { } top) return false;
        // To cancel one of these questions would end the program.
        if (top.Name == Dialog && DialogManager.Instance.SureType is eDialogSureType.eDisconnect or eDialogSureType.eDownloadAsset)
            return true;
        // These windows only tell something, so Escape presses the same button as Enter.
        var key = top.Name == ArenaCoreView.Window || top.GetOrNull<DialogView>() is { AsksNothing: true } ? Key.Enter : Key.Escape;
        // A window that needs an answer stays open. Escape then closes the chat behind it, which could not be closed otherwise.
        if (!ButtonKeys.Press(top, key)) CloseIfOpen(getSourceVo(top.Name) is { needsAnswer: true } ? TalkManager.Window : top.Name);
        return true;
    }

    /// <summary>Presses the main button of the topmost window. False if there is no window, or only the chat or a window beside which the player can
    /// go on playing: the key is then left to the chat. The title screen is no window, but its button is pressed too.</summary>
    public bool PressEnter() =>
        TopWindow(static name => ClosesByEscape(name) || name is ChangeRole.Window or CreateRoleView.Window) is { } top
            ? ButtonKeys.Press(top, Key.Enter) || (getSourceVo(top.Name) is not { beYaogan: true } && top.Name != TalkManager.Window)
            : SelectServer.instance is { Active: true } title && ButtonKeys.Press(title.Node, Key.Enter);

    /// <summary>Whether Escape may close a window. Three kinds close with something else: the tips of the worn piece with the tips beside them, the
    /// tips beside a dialog of the guild's warehouse with the dialog, and the panel of a boss with the boss. The screen of a duel can be closed once
    /// it shows the result.</summary>
    internal static bool ClosesByEscape(string name) =>
        name is not (Root or EventNoticeManager.Window or "ui_power" or "floot_fightPower" or "ui_new_item" or "ui_wildboss")
        && !(name == TipsManager.ContrastWindow && TipsManager.Instance._showTipsDuibi)
        && !(name == TipsManager.Window && CangKuView.Asks)
        && !commonWindows.Contains(name) && (name is UiNameConst.ui_NewHomeHouseView or GloryWaitView.Window or WudaohuiEndView.Window
            || (name == ArenaCoreView.Window && ArenaCoreView.ShowsResult) || !keptWindows.Contains(name));

    public bool IsOnTop(string uiName) => TopWindow(ClosesByEscape) is { } top && top.Name == uiName;

    /// <summary>Whether a window that was opened later covers this one. PERF: a plain loop, as the chat calls this in each frame.</summary>
    public bool IsCovered(string uiName)
    {
        for (int i = _openWindowName.Count - 1; i >= 0 && _openWindowName[i] != uiName; i--)
            if (ClosesByEscape(_openWindowName[i]) && getUIFromMemory(_openWindowName[i]) is { Active: true }) return true;
        return false;
    }

    /// <summary>Whether a widget belongs to a window that the player has opened, and not to the world or the HUD.</summary>
    public bool IsOverWorld(Node widget) => WindowAround(widget) is { } window && ClosesByEscape(window.Name);

    internal static bool Asks(string name) => name is Dialog or BigDialog or CommonUIManager.Window;

    /// <summary>The topmost of the open windows that count. Dialogs lie above windows that open later, and the newest dialog lies on top.</summary>
    Node? TopWindow(Func<string, bool> counts) =>
        _openWindowName.Where(counts).OrderBy(Asks)
            .Select(getUIFromMemory).LastOrDefault(static window => window is { Active: true });
}
