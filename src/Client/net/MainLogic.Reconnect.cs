namespace Qinglan;

// A lost link: who notices it, who dials again, and what the player is told and asked meanwhile. The number behind the text tells who asked.
partial class MainLogic
{
    const int Attempts = 3;
    const float BetweenAttempts = 4;
    const float PingSeconds = 5;

    // ---- noticing it

    /// <summary>Every few frames: no link stands, and nobody dials.</summary>
    void WatchLink()
    {
        if (!bRelogin && NetBase.GetInstance() is { IsConnected: false, isConnecting: false, clientDisconnect: false }
            && Scenes.Current != Constant.INIT_SCENE) showReConnectTimeView();
    }

    /// <summary>Looks every few seconds whether the server is still heard.</summary>
    public void ChangeToNormalPing()
    {
        CancelPing();
        Every(0, PingSeconds, Ping);
    }

    public void CancelPing() => Cancel(Ping);

    public void ChangeToDungeonPing() => ChangeToNormalPing();

    /// <summary>Dials for as long as the player stays: whoever comes back after an hour finds his game going on.</summary>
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

    /// <summary>The game dials. The player reads so, and is asked if it takes long.</summary>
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
