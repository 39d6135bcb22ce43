namespace Qinglan;

// From the world back to the login, without starting the game anew. What a role has left behind goes over many frames, so
// that none of them is long.
partial class SettingManager
{
    const int LoggedOut = 2;

    /// <summary>Leaves the server; the game's own state stays as it is.</summary>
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
        // A link that is found only now would bring the role back while it is being forgotten.
        main.CancelPing();
        NetBase.GetInstance().StopConnecting();
        yield return ClearData();
        VirtualJoyStickProperty.ShowJoyTouch(false);
        SayGoodbye();
        ReportLogout();
        NetBase.GetInstance().kickOutByServer = false;
        NetBase.GetInstance().Close(true);
        // What has come meanwhile was for the role that is gone.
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

    /// <summary>The login scene, and then messages again.</summary>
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
