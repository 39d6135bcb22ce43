namespace Qinglan;

// Logging in takes two connections: the login server checks the account and names a game server, which then lets the
// player in. On each of them the client introduces itself as soon as the connection stands.
partial class MainLogic
{
    const float AnswerLimit = 20;

    public void requestEnterGame()
    {
        Run(requestEnterGame_Routine());
        cancleReConect();
    }

    IEnumerator requestEnterGame_Routine()
    {
        int attempt = loginAttempt;
        // The account service of a platform can take several seconds, so from now on the waiting symbol appears later.
        if (SDKLoginManager.instance is not null)
        {
            Global.uiWattingSpShowTime = 10;
            Global.uiWattingLabShowTime = 14;
        }
        SettingManager.Instance.SetQuality(CacheManager.GetInstance().GetCacheInfo().quality);
        if (!NetBase.GetInstance().IsConnected) yield break;

        MessageManager.Instance.ClearMessageList();
        MessageManager.canProcessMessage = true;
        // The old connection was lost before the server named the map. The client stops waiting for that message, as the answer on the new connection
        // starts the entry anew.
        if (isInGame && getMessageCount is AwaitRole or AwaitScene) getMessageCount = LoadScene + 1;
        bool atGameServer = bLSLoginned;
        NetBase.GetInstance().Send(LoginRequest().ToBytes(), compress: atGameServer);
        bIsLoginRetError = false;
        // The time limit stands still while a map loads, as the answer then waits in the queue with all other messages.
        for (float left = AnswerLimit; left > 0; left -= Held ? 0 : Time.RealDelta) yield return null;

        bool answered = atGameServer ? bGSLoginned : bLSLoginned;
        // If the connection has ended, the player has already been told.
        if (attempt != loginAttempt || answered || bIsLoginRetError || !NetBase.GetInstance().IsConnected) yield break;
        LeaveServer();
        LanguageManager.showFloatMessage("login_busy");
        yield return Wait.Seconds(0.5f);
        SelectServer.instance?.LoginBusy();
    }

    /// <summary>Tells the player why the login server has refused the account.</summary>
    public void OnLoginRetError(int id)
    {
        bIsLoginRetError = true;
        LanguageManager.showFloatMessage("ls_login_" + id);
        LeaveServer();
        Run(CoOnLoginRetError());
    }

    static IEnumerator CoOnLoginRetError()
    {
        yield return Wait.Seconds(1);
        SelectServer.instance?.LoginBusy();
    }

    ClientRequest LoginRequest()
    {
        var file = CacheManager.GetInstance().GetCacheInfo();
        string name = issdk() ? SDKManager.Instance.GetUserName() : file.UserName;
        uint server = (uint)(ServerManager.Instance.CurrentVo?.ServerId ?? 0);
        if (!bLSLoginned) return new RequestLoginLS(name, m_ePlatform, server, (uint)SeverVersion, SDKManager.Instance.LoginSign);
        bool back = isInGame && (string.IsNullOrEmpty(file.GUID) || !Global.InMapType(MapCate.Dungeon));
        return new RequestLogin(name, m_ePlatform, server, accId, Global.GetDeviceIdentifier(), verifySign, back);
    }

    void LeaveServer()
    {
        isInGame = false;
        MessageManager.canProcessMessage = false;
        MessageManager.Instance.ClearMessageList();
        getMessageCount = 0;
        CancelPing();
        NetBase.GetInstance().Close(true);
        NetBase.GetInstance().clientDisconnect = false;
    }
}
