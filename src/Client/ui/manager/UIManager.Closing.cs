namespace Qinglan;

// Closing windows. They close themselves: a view ends what it began, and then asks for this.
partial class UIManager
{
    /// <summary>What the player always sees in the world.</summary>
    static readonly HashSet<string> commonWindows = ["ui_main_new", "ui_shortcut", "ui_miniMap", "ui_collect"];

    /// <summary>Notices and the like, and the screens of the roles, stay when everything else closes.</summary>
    static readonly HashSet<string> keptWindows =
    [
        "ui_glory_kill", "ui_common_notice", "ui_loud_notice", "ui_top_notice", "ui_new_function", "ui_quickUse",
        "ui_main_new_arena", "ui_BossPlayerRank", "ui_wudaohui_lounge", "ui_wudaohui_combat", "ui_wudaohui_end",
        "ui_NewHomeHouseView", "ui_fight", GloryWaitView.Window, ChangeRole.Window, CreateRoleView.Window,
    ];

    /// <param name="needFree">Removes the window, so that it is made anew next time; else it is only hidden.</param>
    /// <param name="changeScene">Closes silently.</param>
    /// <param name="isByClearAll">These have no effect; callers tell them all the same.</param>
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

    /// <summary>Closes all but what belongs to the world's screen, the notices, and the chat while the player writes there: much of this happens by
    /// itself, and what he types on would play the game. His own click has taken the focus from his line before.</summary>
    /// <param name="endsLine">Closes the chat all the same, as a change of the scene does.</param>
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
        // It would turn his line to the world.
        if (!keepsLine) gate.sendNotification(MsgConstant.MSG_MAIN_CHAT_DISPLAY);
        if (!Global.InMapType(MapCate.InKingCity)) gate.sendNotification(MsgConstant.MSG_CLOSE_FIGHT_STATE);
        gate.sendNotification(MsgConstant.MSG_CLOSE_MEDICINE_PANEL);

        // Whoever invites the player waits for his answer.
        bool Stays(string name) => name is Root or CommonUIManager.Window ? !closeRoot
            : commonWindows.Contains(name) || keptWindows.Contains(name) || (changeScene && name == "ui_SJTiaoZhanView")
            || (keepsLine && name == TalkManager.Window)
            || (!changeScene && DeathManager.Windows.Contains(name) && RevivalManager.IsAsking);
    }

    /// <summary>Shows a window of the world's screen again, or opens it.</summary>
    public void openCommonUI(string uiName)
    {
        if (isWindowOpen(uiName)) openWindowUI(uiName, null);
        else openWindow(uiName);
    }

    /// <summary>Hides a window of the world's screen; closes any other.</summary>
    public void closeCommonUI(string uiName) => closeWindow(uiName, needFree: !commonWindows.Contains(uiName));

    /// <summary>Removes talks with people, and with the flag the names over everybody's heads.</summary>
    public void DestroyRabbishUI(bool _clearUIRealRabbish)
    {
        if (Camera2D is not { } parent) return;
        if (_clearUIRealRabbish) parent.FindOrNull("ui_names/RolesAndPets")?.DestroyChildren();
        parent.FindOrNull("ui_task_dialog")?.Destroy();
        parent.FindOrNull("ui_task_dialog(Clone)")?.Destroy();
    }
}
