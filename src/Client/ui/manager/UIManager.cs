namespace Qinglan;

/// <summary>
/// Opens, keeps and closes all windows by their names. This file knows which windows exist; the other files of this class open them, close them, hide
/// them and show dialogs.
/// <para>A window that is asked for by its name alone opens only while <see cref="canOpenWindow"/> is set. It takes this permit, which comes back
/// when a window closes or a message appears. The permit is to keep several windows from opening by themselves at once. Code that opens a window
/// because the player has clicked sets the permit first.</para>
/// </summary>
sealed partial class UIManager
{
    const string Root = "ui_root";

    /// <summary>All windows that exist, shown or hidden, by their names.</summary>
    readonly Dictionary<string, Node> windows = [];

    public static UIManager Instance => One<UIManager>.Instance;

    public static bool canOpenWindow = true;

    /// <summary>The open windows, the latest last.</summary>
    public readonly List<string> _openWindowName = [];

    /// <summary>A window by its name, shown or hidden; null if it does not exist.</summary>
    public Node? getUIFromMemory(string? uiName) =>
        uiName is not null && windows.TryGetValue(uiName, out var window) && window.Exists ? window : null;

    /// <summary>Whether a window exists. This is also true while the window is hidden.</summary>
    public bool isWindowOpen(string uiName) => getUIFromMemory(uiName) is not null;
    public bool checkWindowOnly(string uiName) => !isWindowOpen(uiName);

    /// <summary>The view of a window; null if the window does not exist or has no such view.</summary>
    public TView? ViewOf<TView>(string uiName) where TView : Component => getUIFromMemory(uiName)?.GetOrNull<TView>();

    /// <summary>Shows or hides a window without closing it.</summary>
    public void SetActiveUI(string uiName, bool isShow) => Global.SetActiveSafe(getUIFromMemory(uiName), isShow);
}
