namespace Qinglan;

// The windows of the features.
partial class FastOpenManager
{
    static readonly Dictionary<int, FunctionWindow> windows = Entries<FunctionWindow>.OfAllFeatures().ToDictionary(static entry => entry.Id);

    /// <summary>For scripts: the feature that <see cref="OpenWindow"/> has opened last.</summary>
    public int WaitForOpenId { get; set; }
    /// <summary>For scripts: whether the skill window is to show the clone's skills. The game only sets this to false, and never reads it.</summary>
    public bool IsOpenSkillOrFenShenSkill { get; set; }

    /// <summary>Opens the window of a feature at its tab. If the feature is not open yet, a message names the level that opens it.</summary>
    /// <param name="instanceID">What is to be chosen in the window, such as a skill.</param>
    public void OpenWindow(int id, bool closeAllUi = false, int instanceID = 0)
    {
        if (!CheckFunctionIsOpen(id, true)) return;
        WaitForOpenId = id;
        if (closeAllUi) UIManager.Instance.closeAllUI(false, false);
        if (!windows.TryGetValue(id, out var window)) return;
        UIManager.canOpenWindow = true;
        window.Open(instanceID);
    }

    public void OpenNewFunctionWindow()
    {
        if (FunctionEffectList.Count > 0) UIManager.Instance.openWindowUI(NewFunctionView.Window, null);
    }

    public void CloseNewFunctionWindow() => UIManager.Instance.closeWindow(NewFunctionView.Window);

    public void CleraModelCamera()
    {
        Global.modelCamera?.Destroy();
        Global.modelCamera = null;
    }

    /// <summary>The message of a button that has nothing to open.</summary>
    public static void TellNotOpen() => ViewHelper.DisplayMessageLanguage("not_open");

    /// <summary>Opens a window whose layout names its view. If there is no such window, the player gets a message and the result is false.</summary>
    public static bool Open(string window, bool closeOthers = false, object? args = null)
    {
        if (UIManager.Instance.getSourceVo(window) is not { viewClass.Length: > 0 })
        {
            TellNotOpen();
            return false;
        }
        if (closeOthers) UIManager.Instance.closeAllUI(false, false);
        UIManager.Instance.openWindowUI(window, args);
        UIManager.canOpenWindow = false;
        return true;
    }
}
