namespace Qinglan;

// Windows that are hidden for a while, for a scene of the story or a wedding.
partial class UIManager
{
    readonly List<Node> hiddenWindows = [], hiddenParts = [];

    /// <summary>False while all windows are hidden for a wedding.</summary>
    public bool allUIStatus = true;

    /// <summary>Hides all windows but one, or shows again those that were hidden so.</summary>
    public void showHiddenUI(string windowName, bool isShow)
    {
        if (isShow) ShowAgain(hiddenWindows, windowName);
        else
            foreach (var (name, window) in windows.ToArray())
                if (name != windowName && name != Root) Hide(window, hiddenWindows);
    }

    /// <summary>Hides all windows and the names over heads, or shows them again as they were.</summary>
    public void OpenOrHideAllUI(bool show)
    {
        allUIStatus = show;
        if (show) ShowAgain(hiddenParts);
        else
            foreach (var part in Camera2D?.Children ?? []) Hide(part, hiddenParts);
    }

    static void Hide(Node node, List<Node> hidden)
    {
        if (!node.Exists || !node.Active) return;
        node.Active = false;
        hidden.Add(node);
    }

    /// <summary>Shows again what was hidden. The windows have missed all changes of the bag meanwhile, so they are told to update.</summary>
    static void ShowAgain(List<Node> hidden, string? except = null)
    {
        if (hidden.Count == 0) return;
        foreach (var node in hidden)
            if (node.Name != except) Global.SetActiveSafe(node, true);
        hidden.Clear();
        EDispatcher.GetInstance().OnBagItemChange();
    }
}
