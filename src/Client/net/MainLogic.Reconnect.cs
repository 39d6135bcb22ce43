namespace Qinglan;

// Handles a lost connection: notices it, connects again, and tells or asks the player meanwhile. The number behind each text tells which check has
// shown it.
partial class MainLogic
{
    const int Attempts = 3;
    const float BetweenAttempts = 4;
    const float PingSeconds = 5;

    // ---- noticing it

    /// <summary>Called every few frames. Tells the player if there is no connection and the client is not connecting either.</summary>
    void WatchLink()
    {
        if (!bRelogin && NetBase.GetInstance() is { IsConnected: false, isConnecting: false, clientDisconnect: false }
            && Scenes.Current != Constant.INIT_SCENE) showReConnectTimeView();
    }

    /// <summary>Starts to check every few seconds whether the server still answers.</summary>
    public void ChangeToNormalPing()
    {
        CancelPing();
        Every(0, PingSeconds, Ping);
    }

    public void CancelPing() => Cancel(Ping);

    public void ChangeToDungeonPing() => ChangeToNormalPing();

    /// <summary>Counts a missed answer of the server, or connects again if the connection is lost. The attempts have no limit, so a player who
    /// returns to the computer after an hour finds the game going on.</summary>
    void Ping()
    {
        var connection = NetBase.GetInstance();
        if (!isInGame || connection.isConnecting) return;
        if (connection.IsConnected) connection.AddPingCount();
        else connection.resetReconnect();
    }

    // ---- dialling

    public void OnLostConnectServer() => NetBase.GetInstance().ReConnect();

    public void Reconnecting()
    {
        StopReconnecting();
        isReconnecting = true;
        UIManager.Instance.showWaitting();
        reconnecting = Run(Reconnecting_Routine());
    }

    /// <summary>Tells the player that the game is reconnecting, and asks him whether to wait if that takes long.</summary>
    public void TellReconnecting()
    {
        StopHunting();
        if (DialogManager.Instance.SureType == eDialogSureType.eReconnet) return;
        ViewHelper.DisplayMessageLanguage("client_reconnecting");
        if (!isReconnecting) Reconnecting();
    }

    public void StopReconnecting()
    {
        isReconnecting = false;
        reconnecting?.Stop();
    }

    IEnumerator Reconnecting_Routine()
    {
        yield return Wait.RealSeconds(NetBase.maxTryReconnectTime);
        UIManager.Instance.closeWaitting();
        NetBase.GetInstance().ResetReconnectCount();
        isReconnecting = false;
        if (!isInGame) yield break;
        UIManager.Instance.ShowDialog(eDialogSureType.eReconnet, Marked("client_reconnected", 9), null, eDialogTime.eDialogTime_None);
    }

    // ---- asking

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

    /// <summary>Called when the player has confirmed a dialog of the given type.</summary>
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

    /// <summary>Tries to connect a few times and then gives up. The attempts end early if the player returns to the login scene.</summary>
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

    /// <summary>Called for every new connection, also the first one: stops the attempts to reconnect.</summary>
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

    /// <summary>Set by scripts: called whenever the server reports a change in the player's currencies.</summary>
    public Action? fromHomeTrigger;

    /// <summary>Puts the open dialog where the current camera of the interface sees it.</summary>
    public void ResetDialogWindow()
    {
        if (UIManager.Instance.getUIFromMemory("ui_dialog") is { } dialog && UIManager.Instance.GetUICamera() is { } camera)
            dialog.Attach(camera.Node);
    }

    /// <summary>Tells the player that the connection is lost for good, so that he can only return to the login scene or quit.</summary>
    public void Disconnected(int marker)
    {
        VirtualJoyStickProperty.ShowJoyTouch(false);
        Ask(eDialogSureType.eDisconnect, "client_disconnected", marker, eDialogTime.eDialogTime_None);
    }

    /// <summary>Adds a number to a text, together with the word for "code", as a bare number would look like a countdown in seconds.</summary>
    static string Marked(string key, int marker) => $"{LanguageManager.GetText(key)}（代码 {marker}）";

    void Ask(eDialogSureType type, string key, int marker, eDialogTime time)
    {
        Loger.log($"The connection to the server is lost ({marker})");
        StopHunting();
        UIManager.Instance.ShowDialog(type, Marked(key, marker), null, time);
    }
}
