namespace Qinglan;

// The way to the login server and on to the game server.
partial class MainLogic
{
    const float PingSeconds = 5;

    Routine? reconnecting, leaving;

    /// <summary>The login server, and then the game server, have let the player in.</summary>
    public bool bLSLoginned, bGSLoginned;

    /// <summary>The game waits for the server to be heard again.</summary>
    public bool isReconnecting { get; private set; }

    public void SendMesg(byte[] frame) => NetBase.GetInstance().Send(frame, true);

    public void ConnectLoginServer()
    {
        gatePort = ClientSettings.Current.LoginPort;
        bLSLoginned = bGSLoginned = false;
        NetBase.GetInstance().Connect(gateIP, gatePort, false, false);
    }

    public void ConnectGameServer()
    {
        bLSLoginned = true;
        bGSLoginned = false;
        CancelPing();
        TaskManager.Instance.FirstRecv = true;
        NetBase.GetInstance().Connect(gameIP, gamePort, false, false);
    }

    /// <summary>
    /// Gives up the game and returns to the login scene, with a word on why. Several reasons may come at once, such as
    /// a kick-out and the end of the connection; there is only one way back.
    /// </summary>
    public void BackToLogin(string? reason)
    {
        if (leaving is { Done: false }) return;
        if (reason is not null)
        {
            Loger.log($"Back to the login: {reason}");
            LanguageManager.showFloatMessage(reason);
        }
        leaving = Run(Leave(reason));
    }

    /// <summary>The reason is told again after the change of scenes, which takes a notice away unread.</summary>
    static IEnumerator Leave(string? reason)
    {
        yield return SettingManager.Instance.ReLogin();
        if (reason is not null) UIManager.Instance.ShowDialog(eDialogSureType.eNone, reason, null, eDialogTime.showSureBtn);
    }

    public void OnLostConnectServer() => NetBase.GetInstance().ReConnect();

    /// <summary>Looks every few seconds whether the server is still heard.</summary>
    public void ChangeToNormalPing()
    {
        CancelPing();
        Every(0, PingSeconds, Ping);
    }

    public void CancelPing() => Cancel(Ping);

    public void ChangeToDungeonPing() => ChangeToNormalPing();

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

    /// <summary>Dials for as long as the player stays: whoever comes back after an hour finds his game going on.</summary>
    void Ping()
    {
        var connection = NetBase.GetInstance();
        if (!isInGame || connection.isConnecting) return;
        if (connection.IsConnected) connection.AddPingCount();
        else connection.resetReconnect();
    }
}
