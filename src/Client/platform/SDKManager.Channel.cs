namespace Qinglan;

// The account's way through the channel that sells the game.
partial class SDKManager
{
    public void OpenLogin() => Channel.Current.OpenLogin();
    public void VivoSwitchAccount() => Channel.Current.SwitchAccount();

    /// <summary>Channels that bring their own start-up begin here.</summary>
    public void QuickInit(bool onlyLogin)
    {
        if (!onlyLogin) MainLogic.sMainLogic!.LoadNextLevel();
        Channel.Current.OpenLogin();
    }

    public void SetLoginServer(string serverId, string serverName) => Channel.Current.SetServer(serverId, serverName);
    public void SetGameRoleNameAndGameLevel(string roleName, string level) => Channel.Current.SetRole(roleName, level);
}
