namespace Qinglan;

// The windows of the features.
partial class FastOpenManager
{
    static readonly Dictionary<int, string> windows = new()
    {
        [FunctionName.SKILL] = "ui_skill",
        [FunctionName.Talent] = "ui_skill",
        [FunctionName.Inlay] = "ui_equip",
        [FunctionName.Advanced] = "ui_equip",
        [FunctionName.Star] = "ui_equip",
        [FunctionName.Strengthen_equip] = "ui_equip",
        [FunctionName.Refine] = "ui_equip",
        [FunctionName.GuildTask] = "ui_guildTask",
        [FunctionName.GuildBoss] = "ui_guild_boss",
        [FunctionName.Medal] = "ui_honor",
        [FunctionName.Shenbing] = "ui_shenbing",
        [FunctionName.Wing] = "ui_wing",
        [FunctionName.NewBuyHome] = "ui_NewHomeBuy",
        [FunctionName.Home] = "ui_home",
        [FunctionName.Shop] = "ui_shop",
        [FunctionName.Trade] = "ui_trade",
        [FunctionName.Event] = "ui_active",
        [FunctionName.Friend] = "ui_email",
        [FunctionName.Guild] = "ui_guild",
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

    public void OpenNewFunctionWindow()
    {
        if (FunctionEffectList.Count > 0) UIManager.Instance.openWindowUI(NewFunctionView.Window, null);
    }

    public void CloseNewFunctionWindow() => UIManager.Instance.closeWindow(NewFunctionView.Window);

    /// <summary>What stand-ins answer the player.</summary>
    [Unbuilt]
    public static void TellNotOpen() => ViewHelper.DisplayMessageLanguage("not_open");

    /// <summary>Opens a window that runs by itself. If there is none of that name, or only its layout, the player is told.</summary>
    [Unbuilt]
    public static void Open(string window)
    {
        if (UIManager.Instance.getSourceVo(window) is not { viewClass.Length: > 0 })
        {
            TellNotOpen();
            return;
        }
        UIManager.canOpenWindow = true;
        UIManager.Instance.openWindow(window);
    }
}
