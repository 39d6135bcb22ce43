namespace Qinglan;

/// <summary>The player's account at the channel that sells the game. Here it is the game's own account.</summary>
sealed partial class SDKManager : Component
{
    static SDKManager? instance;

    /// <summary>Also there before its node is.</summary>
    public static SDKManager Instance => instance ??= new();
    public static bool Exists => instance is { Node: not null };

    string userName = "";

    public string UserPassWord { get; set; } = "";
    public string accountId = "";

    public override void Wake()
    {
        instance = this;
        One.AtEnd(static () => instance = null);
    }

    public string GetUserName() => userName.Length > 0 ? userName : CacheManager.GetInstance().GetCacheInfo().UserName;
    public void SetUserName(string name) => userName = name;
    public string GetUserID() => accountId;
    public string GetOpenUDID() => Global.GetDeviceIdentifier();
}
