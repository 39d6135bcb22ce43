namespace Qinglan;

/// <summary>Speaks to a channel that stands for many others. An account that changes there changes here too.</summary>
sealed class CommonSDKManager
{
    public static CommonSDKManager instance => One<CommonSDKManager>.Instance;

    public bool m_bListening;
    /// <summary>The player has left the channel's account: the login opens once the loading screen is gone.</summary>
    public bool LoadOutNeedReload;
    /// <summary>The account is another one: the game logs in again once the loading screen is gone.</summary>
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

    /// <summary>Whoever has left his account is asked for another one.</summary>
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

    /// <summary>The channel's account is another one now.</summary>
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
