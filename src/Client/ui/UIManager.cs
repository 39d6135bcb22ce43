namespace Qinglan;

/// <summary>Opens windows by their names, to be written.</summary>
sealed partial class UIManager
{
    public static UIManager Instance => One<UIManager>.Instance;

    /// <summary>The root of all windows; null while there is none.</summary>
    public Node? getRootTrans() => Scenes.Search("ui_root");

    /// <summary>The window if it is kept, open or not.</summary>
    public Node? getUIFromMemory(string name) => getRootTrans()?.Search(name, inactive: true);
    public Camera? GetUICamera() => getRootTrans()?.FindOrNull("Camera")?.GetOrNull<Camera>();

    /// <summary>Asks the player; the answer comes through the dispatcher.</summary>
    public void ShowDialog(eDialogSureType type, string msg, object? param, eDialogTime edt)
    {
        DialogManager.Instance.SureType = type;
        Log.Info($"{type}: {msg}");
    }

    // The waiting overlay has no look of its own: scripts may give it one.
    public void showWaitting(bool reconnect = false, bool connect = false) { }
    public void closeWaitting() { }

    public Camera? UITOPCarmera;

    public void openWindow(string name) { }
    public void openCommonUI(string name) { }
    public void closeCommonUI(string name) { }
    public void closeAllUI(bool changeScene, bool closeRoot) { }
    public void ReopenUIChangeScene() { }
    public void PlayEffectChangeSameScene(float seconds) { }
}
