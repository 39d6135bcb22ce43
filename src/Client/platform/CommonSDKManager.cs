namespace Qinglan;

/// <summary>Talks to a channel that stands for many others. If the player changes his account there, the game changes it, too.</summary>
sealed class CommonSDKManager
{
    public static CommonSDKManager instance => One<CommonSDKManager>.Instance;

    public bool m_bListening;
    /// <summary>For scripts: set to true if the player has left the channel's account during the loading. The login opens once the loading screen has
    /// closed.</summary>
    public bool LoadOutNeedReload;
    /// <summary>For scripts: true if the player has changed to another account during the loading. The game returns to the login once the loading
    /// screen has closed.</summary>
    public bool SwitchNeedReload;

    static ChannelRole Role
    {
        get
        {
            var player = MessageManager.Instance.my_property;
            return new(RoleListManager.Instance.SelectedName, player.getLevel(), player.getRoleID(), (int)player.getCareer(), 0, "");
        }
    }

    public void SetListener() => m_bListening = true;
    public void onEnterGame() => Channel.Current.EnterGame(ServerManager.Instance.CurrentVo, RoleListManager.Instance.SelectedName);
    public void onCreatRole() => Channel.Current.RoleCreated(Role);
    public void onUpdateRoleInfo() => Channel.Current.UpdateRole(Role);

    /// <summary>Buys something for real money.</summary>
    public void onPay(int productId, string productName, int price, string cpOrderID)
    {
        Log.Info("   请求支付回调");
        Channel.Current.Pay(new(productId, productName, price, cpOrderID, HttpWeb.GetWebAddressPrefix + "/sdk/charge_hd.php"), Role);
    }

    /// <summary>Called when the login is shown. A player who has left his account is asked for another one.</summary>
    public void OnLoginShown()
    {
        if (!m_bListening)
        {
            SetListener();
            return;
        }
        if (LoadOutNeedReload) SDKManager.Instance.OpenLogin();
        LoadOutNeedReload = SwitchNeedReload = false;
    }

    /// <summary>For scripts: tells the game that the player has changed to another account of the channel.</summary>
    public void OnAccountSwitched()
    {
        if (Scenes.Current == Constant.LOADING_SCENE) SwitchNeedReload = true;
        else if (MainLogic.sMainLogic!.isInGame) MainLogic.sMainLogic.BackToLogin(null);
        else
        {
            SettingManager.Instance.LogoutAndCloseConnect();
            SceneManager.Instance.LoadScene(Constant.INIT_SCENE);
        }
    }
}
