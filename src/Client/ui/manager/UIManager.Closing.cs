namespace Qinglan;

// Closing windows. A view first ends what it has begun, and then calls these methods.
partial class UIManager
{
    /// <summary>The windows of the HUD. They stay open when all others close.</summary>
    static readonly HashSet<string> commonWindows = ["ui_main_new", "ui_shortcut", "ui_miniMap", "ui_collect"];

    /// <summary>Other windows that stay open when all others close: notices, displays of fights and of the home, and those for choosing or creating a
    /// role.</summary>
    static readonly HashSet<string> keptWindows =
    [
        "ui_glory_kill", "ui_common_notice", "ui_loud_notice", "ui_top_notice", "ui_new_function", "ui_quickUse",
        "ui_main_new_arena", "ui_BossPlayerRank", "ui_wudaohui_lounge", "ui_wudaohui_combat", "ui_wudaohui_end",
        "ui_NewHomeHouseView", "ui_fight", GloryWaitView.Window, ChangeRole.Window, CreateRoleView.Window,
    ];

    /// <param name="needFree">Destroys the window, so that it is created anew next time. Otherwise it is only hidden.</param>
    /// <param name="changeScene">Closes the window without its sound.</param>
    /// <param name="isByClearAll">Has no effect, like the two parameters after it.</param>
    public void closeWindow(string uiName, bool needFree = true, bool changeScene = false,
        bool isByClearAll = false, bool isShowEnjoy = true, bool isShowBlurEffect = false)
    {
        UIAsyLoader.CloseLoader(uiName);
        _openWindowName.Remove(uiName);
        if (getUIFromMemory(uiName) is { } window)
        {
            if (!changeScene) PlaySound(uiName);
            if (needFree)
            {
                windows.Remove(uiName);
                window.Destroy();
            }
            else window.Active = false;
        }
        ShowAround();
        canOpenWindow = true;
    }

    public void CloseUIView(string uiName, bool needFree = true, bool changeScene = false,
        bool isByClearAll = false, bool isShowEnjoy = true, bool isShowBlurEffect = false) =>
        closeWindow(uiName, needFree, changeScene, isByClearAll, isShowEnjoy, isShowBlurEffect);

    /// <summary>Closes the window that holds a widget.</summary>
    public void CloseWindowOf(Node widget)
    {
        if (WindowAround(widget) is { } window) closeWindow(window.Name);
    }

    /// <summary>The window that holds a widget; null for a figure in the world.</summary>
    public Node? WindowAround(Node widget)
    {
        Node? window = widget;
        while (window is not null && !ReferenceEquals(getUIFromMemory(window.Name), window)) window = window.Parent;
        return window;
    }

    /// <summary>
    /// Closes all windows except those that always stay, such as the HUD and the notices, and the chat while the player is typing there. Many of
    /// these calls come without his doing, and the rest of his text would then work as keys of the game. When he clicks a button himself, the chat
    /// has lost the focus before.
    /// </summary>
    /// <param name="endsLine">Closes the chat even while the player is typing there, as a change of the scene does.</param>
    public void closeAllUI(bool changeScene, bool closeRoot, bool endsLine = false)
    {
        var chat = ViewOf<TalkView>(TalkManager.Window);
        bool keepsLine = !changeScene && !endsLine && chat is { HasFocus: true };
        chat?.OutlastsOthers |= keepsLine;
        showHiddenUI("ui_scenario", true);
        UIAsyLoader.CloseAllLoader(name => !Stays(name));
        foreach (string name in windows.Keys.Where(name => !Stays(name)).ToArray())
            closeWindow(name, needFree: true, changeScene, isByClearAll: true);
        FastOpenManager.Instance.CleraModelCamera();
        var gate = Gate.instance;
        // This notification is not sent while the player is typing, as it would switch his line from its channel to the world's.
        if (!keepsLine) gate.sendNotification(MsgConstant.MSG_MAIN_CHAT_DISPLAY);
        if (!Global.InMapType(MapCate.InKingCity)) gate.sendNotification(MsgConstant.MSG_CLOSE_FIGHT_STATE);
        gate.sendNotification(MsgConstant.MSG_CLOSE_MEDICINE_PANEL);

        // The message box stays open, as whoever has sent the player an invitation waits for his answer.
        bool Stays(string name) => name is Root or CommonUIManager.Window ? !closeRoot
            : commonWindows.Contains(name) || keptWindows.Contains(name) || (changeScene && name == "ui_SJTiaoZhanView")
            || (keepsLine && name == TalkManager.Window)
            || (!changeScene && DeathManager.Windows.Contains(name) && RevivalManager.IsAsking);
    }

    /// <summary>Shows a window of the HUD again, or opens it.</summary>
    public void openCommonUI(string uiName)
    {
        if (isWindowOpen(uiName)) openWindowUI(uiName, null);
        else openWindow(uiName);
    }

    /// <summary>Hides a window of the HUD, and closes any other window.</summary>
    public void closeCommonUI(string uiName) => closeWindow(uiName, needFree: !commonWindows.Contains(uiName));

    /// <summary>Removes the window of talks with NPCs, and with the flag also the names above other players and above pets.</summary>
    public void DestroyRabbishUI(bool _clearUIRealRabbish)
    {
        if (Camera2D is not { } parent) return;
        if (_clearUIRealRabbish) parent.FindOrNull("ui_names/RolesAndPets")?.DestroyChildren();
        parent.FindOrNull("ui_task_dialog")?.Destroy();
        parent.FindOrNull("ui_task_dialog(Clone)")?.Destroy();
    }
}
