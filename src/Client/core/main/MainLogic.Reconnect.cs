namespace Qinglan;

// What the player is told and asked when the connection is lost. The number behind the text tells who asked.
partial class MainLogic
{
    const int Attempts = 3;
    const float BetweenAttempts = 4;

    Routine? reconnectTime;

    /// <summary>Set by scripts: the player is not asked while the game connects by itself.</summary>
    public bool reconnectServer;

    /// <summary>A download waits for the player's consent.</summary>
    public bool bWaitNetworkSure;

    public void showReConnectTimeView()
    {
        var connection = NetBase.GetInstance();
        var asked = DialogManager.Instance.SureType;
        if (Scenes.Current == Constant.CREATE_ROLE_SCENE)
        {
            if (connection.Socket is null || connection.ManualClose || asked == eDialogSureType.eDisconnect) return;
            Disconnected(2);
            ResetDialogWindow();
        }
        else if (!reconnectServer && asked != eDialogSureType.eReconnet)
        {
            Ask(eDialogSureType.eReconnet, "client_reconnected", 8, eDialogTime.eDialogTime_None);
            connection.resetReconnect();
        }
    }

    /// <summary>The player has confirmed a dialog.</summary>
    public void OnReConnect(eDialogSureType type)
    {
        switch (type)
        {
            case eDialogSureType.eDownloadAsset:
                bWaitNetworkSure = false;
                break;
            case eDialogSureType.eReconnet:
                BackToLogin(null);
                reconnectTime?.Stop();
                reconnectTime = Run(OnReConnectTime());
                break;
            case eDialogSureType.eDisconnect:
                BackToLogin(null);
                break;
        }
    }

    /// <summary>Dials a few times and then gives up. Whoever returns to the login meanwhile has given up already.</summary>
    public IEnumerator OnReConnectTime()
    {
        yield return null;
        UIManager.Instance.showWaitting();
        for (int attempt = 0; attempt < Attempts && isInGame; attempt++)
        {
            NetBase.GetInstance().resetReconnect();
            while (NetBase.GetInstance().isConnecting) yield return null;
            yield return Wait.Seconds(BetweenAttempts);
        }
        UIManager.Instance.closeWaitting();
        if (!isInGame) yield break;
        Disconnected(1);
        isInGame = false;
    }

    /// <summary>The connection stands again.</summary>
    public void cancleReConect()
    {
        reconnectTime?.Stop();
        reconnectServer = false;
    }

    public void c2s_CheckDownLine() =>
        Ask(eDialogSureType.eReconnet, "client_disconnected", 4, eDialogTime.eDialogTime_Show);

    public void CheckFromHomeTrigger()
    {
        fromHomeTrigger = null;
        if (!isInGame) return;
        Disconnected(5);
        isInGame = false;
    }

    public void FromHomeTrigger()
    {
        fromHomeTrigger = null;
        Cancel(CheckFromHomeTrigger);
    }

    /// <summary>Set by scripts: done whenever the server tells what the player owns.</summary>
    public Action? fromHomeTrigger;

    /// <summary>Puts the open dialog where the current camera of the interface sees it.</summary>
    public void ResetDialogWindow()
    {
        if (UIManager.Instance.getUIFromMemory("ui_dialog") is { } dialog && UIManager.Instance.GetUICamera() is { } camera)
            dialog.Attach(camera.Node);
    }

    /// <summary>Nothing is left but to return to the login or to quit.</summary>
    public void Disconnected(int marker)
    {
        VirtualJoyStickProperty.ShowJoyTouch(false);
        Ask(eDialogSureType.eDisconnect, "client_disconnected", marker, eDialogTime.eDialogTime_None);
    }

    /// <summary>A bare number would look like seconds that are left.</summary>
    static string Marked(string key, int marker) => $"{LanguageManager.GetText(key)}（代码 {marker}）";

    void Ask(eDialogSureType type, string key, int marker, eDialogTime time)
    {
        Loger.log($"The connection to the server is lost ({marker})");
        StopHunting();
        UIManager.Instance.ShowDialog(type, Marked(key, marker), null, time);
    }
}
