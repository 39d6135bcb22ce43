namespace Qinglan;

// Takes the player from the world back to the login, without restarting the game. The data of his role is cleared over many frames, so that none of
// them takes long.
partial class SettingManager
{
    const int LoggedOut = 2;

    /// <summary>Logs out of the server. The game's own state stays as it is.</summary>
    public void LogoutAndCloseConnect()
    {
        Forgetting.StopMessages();
        SayGoodbye();
        NetBase.GetInstance().Close(true);
        ReportLogout();
    }

    public IEnumerator ReLogin()
    {
        var main = MainLogic.sMainLogic!;
        // A connection that is made only now would bring the role back while its data is being cleared.
        main.CancelPing();
        NetBase.GetInstance().StopConnecting();
        yield return ClearData();
        VirtualJoyStickProperty.ShowJoyTouch(false);
        SayGoodbye();
        ReportLogout();
        NetBase.GetInstance().kickOutByServer = false;
        NetBase.GetInstance().Close(true);
        // The messages that have arrived meanwhile were meant for the old role.
        MessageManager.Instance.ClearMessageList();
        SceneManager.Instance.resetCurrentMapID();
        if (main.m_ePlatform == EPlatformID.ePlatformID_Vivo)
        {
            SDKManager.Instance.SetUserID("");
            SDKManager.Instance.SetUserName("");
            SDKManager.Instance.VivoSwitchAccount();
        }
        main.bRelogin = true;
        yield return loginEnumarator();
    }

    /// <summary>Lets all features forget the player.</summary>
    public IEnumerator ClearData()
    {
        Forgetting.StopMessages();
        yield return Forgetting.Run();
        Forgetting.ForgetRoles();
    }

    public void HideMainUI() => Global.SetActiveSafe(Scenes.Search("ui_root/Camera/ui_main"), false);

    /// <summary>Opens the login scene, and then starts the handling of messages anew.</summary>
    static IEnumerator loginEnumarator()
    {
        BundleMemManager.Instance.FreeSceneBundles();
        var login = SceneManager.Instance.LoadLevelAsync(Constant.CREATE_ROLE_SCENE);
        login.Activate();
        yield return login;
        MainLogic.sMainLogic!.resumeMessage();
    }

    static void SayGoodbye()
    {
        if (NetBase.GetInstance().IsConnected) new GCAskLogout().Send();
    }

    static void ReportLogout()
    {
        if (CharacterPlayer.character_asset is { } asset)
            SDKManager.Instance.SendLogin(Global.getServetTime(), LoggedOut, asset.gold, asset.diamond, asset.Crystal);
    }
}
