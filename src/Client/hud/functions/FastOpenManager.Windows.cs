namespace Qinglan;

// The windows of the features.
partial class FastOpenManager
{
    static readonly Dictionary<int, string> windows = new()
    {
        [900301] = "ui_skill",
        [900302] = "ui_skill",
        [900404] = "ui_equip",
        [900405] = "ui_equip",
        [900406] = "ui_equip",
        [900407] = "ui_equip",
        [900408] = "ui_equip",
        [900501] = "ui_guildTask",
        [900502] = "ui_guildBoss",
        [900602] = "ui_honor",
        [900613] = "ui_shenbing",
        [900701] = "ui_wing",
        [900800] = "ui_NewHomeBuy",
        [901088] = "ui_home",
        [901301] = "ui_shop",
        [901302] = "ui_conSale",
        [901501] = "ui_active",
        [901601] = "ui_email",
        [901701] = "ui_guild",
    };

    /// <summary>The feature that was opened last.</summary>
    public int WaitForOpenId;

    /// <summary>Opens the window of a feature, if the feature is open.</summary>
    public void OpenWindow(int id, bool closeAllUi = false, int instanceID = 0)
    {
        if (!CheckFunctionIsOpen(id, true)) return;
        WaitForOpenId = id;
        if (closeAllUi) UIManager.Instance.closeAllUI(false, false);
        if (windows.TryGetValue(id, out string? window)) Open(window);
    }

    /// <summary>Opens a window that runs by itself. Of one that there is not yet, the player is told.</summary>
    public static void Open(string window)
    {
        if (UIManager.Instance.getSourceVo(window) is not { viewClass.Length: > 0 })
        {
            ViewHelper.DisplayMessageLanguage("not_open");
            return;
        }
        UIManager.canOpenWindow = true;
        UIManager.Instance.openWindow(window);
    }
}
