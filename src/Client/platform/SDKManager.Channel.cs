namespace Qinglan;

// Requests about the player's account that are passed on to the channel that sells the game.
partial class SDKManager
{
    public void OpenLogin() => Channel.Current.OpenLogin();
    public void VivoSwitchAccount() => Channel.Current.SwitchAccount();

    /// <summary>For scripts: starts the login for channels that have a start-up of their own.</summary>
    public void QuickInit(bool onlyLogin)
    {
        if (!onlyLogin) MainLogic.sMainLogic!.LoadNextLevel();
        Channel.Current.OpenLogin();
    }

    public void SetLoginServer(string serverId, string serverName) => Channel.Current.SetServer(serverId, serverName);
    public void SetGameRoleNameAndGameLevel(string roleName, string level) => Channel.Current.SetRole(roleName, level);
}
