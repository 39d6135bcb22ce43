namespace Qinglan;

// Connects to the login server and then to the game server, and returns to the login scene.
partial class MainLogic
{
    public void SendMesg(byte[] frame) => NetBase.GetInstance().Send(frame, true);

    public void ConnectLoginServer()
    {
        gatePort = ClientSettings.Current.LoginPort;
        // With bRelogin cleared, the player is told again when the connection is lost, also while he chooses a role.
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

    /// <summary>Gives up the game, returns to the login scene and tells the player the reason. Several reasons may arise at once, such as a kick-out
    /// and the end of the connection; the player returns only once.</summary>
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

    /// <summary>Shows the reason again after the change of scenes, which closes the first notice before the player can read it.</summary>
    static IEnumerator Leave(string? reason)
    {
        yield return SettingManager.Instance.ReLogin();
        if (reason is not null) UIManager.Instance.ShowDialog(eDialogSureType.eNone, reason, null, eDialogTime.showSureBtn);
    }
}
