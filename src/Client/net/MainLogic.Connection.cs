namespace Qinglan;

// The way to the login server, on to the game server, and back.
partial class MainLogic
{
    public void SendMesg(byte[] frame) => NetBase.GetInstance().Send(frame, true);

    public void ConnectLoginServer()
    {
        gatePort = ClientSettings.Current.LoginPort;
        // From now on he is told again if a link is lost, also at his roles.
        bRelogin = bLSLoginned = bGSLoginned = false;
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
        ExpectNoAnswer();
        leaving = Run(Leave(reason));
    }

    /// <summary>The reason is told again after the change of scenes, which takes a notice away unread.</summary>
    static IEnumerator Leave(string? reason)
    {
        yield return SettingManager.Instance.ReLogin();
        if (reason is not null) UIManager.Instance.ShowDialog(eDialogSureType.eNone, reason, null, eDialogTime.showSureBtn);
    }
}
