using System.Text.Json;

namespace Qinglan;

/// <summary>The player's account at the channel that sells the game. Here it is the game's own account.</summary>
sealed partial class SDKManager : Component
{
    static SDKManager? instance;

    /// <summary>The one instance. It can be used even before its node has been created.</summary>
    public static SDKManager Instance => instance ??= new();
    public static bool Exists => instance is { Node: not null };

    string userName = "";

    public string UserPassWord { get; set; } = "";
    public string accountId = "";
    /// <summary>A signature of the web services, which proves to the login server that they know the player. It is valid for one
    /// connection.</summary>
    public string LoginSign = "";

    public override void Wake()
    {
        instance = this;
        Node.Root.Persistent = true;
        One.AtEnd(static () => instance = null);
    }

    public string GetUserName() => userName.Length > 0 ? userName : CacheManager.GetInstance().GetCacheInfo().UserName;
    public void SetUserName(string name) => userName = name;
    public string GetUserID() => accountId;
    public void SetUserID(string id) => accountId = id;
    public string GetOpenUDID() => Global.GetDeviceIdentifier();

    /// <summary>Logs in with the account in the user file. The callback is told whether that has succeeded.</summary>
    public void AskLoginData(Action<bool> done)
    {
        var file = CacheManager.GetInstance().GetCacheInfo();
        if (file.UserName.Length == 0 || file.UserPassword.Length == 0)
        {
            done(false);
            return;
        }
        string account = JsonSerializer.Serialize(new { id = file.UserName, sdk = (int)EPlatformID.ePlatformID_MARVEK, sid = file.UserPassword, gameId = 1 });
        MainLogic.sMainLogic!.HttpPost_Login(account, HttpWeb.GetWebAddressPrefix + "/gmws/sdkLogin.php", done);
    }
}
