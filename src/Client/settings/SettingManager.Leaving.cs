namespace Qinglan;

// From the world back to the login, without starting the game anew. What a role has left behind goes over many frames, so
// that none of them is long.
partial class SettingManager
{
    const int LoggedOut = 2;
    static readonly string[] worldWindows = ["ui_main_new", "ui_shortcut", "ui_miniMap"];

    /// <summary>Leaves the server; the game's own state stays as it is.</summary>
    public void LogoutAndCloseConnect()
    {
        MessageManager.canProcessMessage = false;
        MessageManager.Instance.ClearMessageList();
        SayGoodbye();
        NetBase.GetInstance().Close(true);
        ReportLogout();
    }

    public IEnumerator ReLogin()
    {
        var main = MainLogic.sMainLogic!;
        yield return ClearData();
        VirtualJoyStickProperty.ShowJoyTouch(false);
        SayGoodbye();
        ReportLogout();
        NetBase.GetInstance().kickOutByServer = false;
        NetBase.GetInstance().Close(true);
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

    /// <summary>Lets all features forget the player. Those that are not there are passed over.</summary>
    public IEnumerator ClearData()
    {
        for (int step = 0; step < Forgetting.Steps.Length; step++)
        {
            Forgetting.Do(step);
            ClearHere(step);
            yield return null;
        }
    }

    /// <summary>What belongs to no feature, in the same frames.</summary>
    void ClearHere(int step)
    {
        var main = MainLogic.sMainLogic!;
        switch (step)
        {
            case 0:
                MessageManager.canProcessMessage = false;
                MessageManager.Instance.ClearMessageList();
                main.CancelDelayedActions();
                main.poolObj?.Destroy();
                main.poolObj = null;
                break;
            case 1:
                HideMainUI();
                main.isInGame = Global.m_bInGame = false;
                NetBase.GetInstance().clientDisconnect = false;
                main.bRelogin = true;
                break;
            case 4:
                Global.lastFightMap = new();
                UIManager.Instance.closeAllUI(false, false);
                break;
            case 5:
                foreach (string window in worldWindows) UIManager.Instance.closeWindow(window);
                break;
            case 9:
                UIManager.Instance.closeWindow("ui_root");
                break;
            case 27:
                ForgetPlayer();
                break;
            case 28:
                main.CancelPing();
                main.suspendGame();
                break;
            case 30:
                MiniMap.Instance?.RemoveAllNotice();
                break;
        }
    }

    public void HideMainUI() => Global.SetActiveSafe(Scenes.Search("ui_root/Camera/ui_main"), false);

    static void ForgetPlayer()
    {
        if (CharacterPlayer.sPlayerMe.Exists) CharacterPlayer.sPlayerMe.Node.Destroy();
        CharacterPlayer.sPlayerMe = null;
        CharacterPlayer.character_asset = null;
        // The next role inherits neither the aura nor a cart that was left for a change of map.
        Array.Clear(Global.u16CittaArray);
        Global.isChangeFari = false;
        MessageManager.Instance.my_property = CharacterPlayer.character_property = new();
    }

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
