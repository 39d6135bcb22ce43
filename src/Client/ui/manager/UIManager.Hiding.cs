namespace Qinglan;

// Windows that are hidden for a while, for a scene of the story or a wedding.
partial class UIManager
{
    readonly List<Node> hiddenWindows = [];

    /// <summary>False while all windows are hidden for a wedding.</summary>
    public bool allUIStatus = true;

    /// <summary>Hides all windows but one, or shows again those that were hidden so.</summary>
    public void showHiddenUI(string windowName, bool isShow)
    {
        if (isShow) ShowAgain(windowName);
        else
            foreach (var (name, window) in windows.ToArray())
                if (name != windowName && name != Root) Hide(window);
    }

    /// <summary>Hides all windows and the names over heads, or shows them again. Only the cameras are switched off that show them and the figures in
    /// them: the windows stay open, and go on following the game.</summary>
    public void OpenOrHideAllUI(bool show)
    {
        allUIStatus = show;
        Camera2D?.GetOrNull<Camera>()?.Enabled = show;
        NPCManager.Instance.EnableModelCamera(show);
    }

    void Hide(Node window)
    {
        if (!window.Exists || !window.Active) return;
        window.Active = false;
        hiddenWindows.Add(window);
    }

    /// <summary>Shows again what was hidden. The windows have missed all changes of the bag meanwhile, so they are told to update.</summary>
    void ShowAgain(string except)
    {
        if (hiddenWindows.Count == 0) return;
        foreach (var window in hiddenWindows)
            if (window.Name != except) Global.SetActiveSafe(window, true);
        hiddenWindows.Clear();
        EDispatcher.GetInstance().OnBagItemChange();
    }
}
