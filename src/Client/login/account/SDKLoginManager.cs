namespace Qinglan;

/// <summary>Brings the player's account into the login scene: the last one logs in by itself.</summary>
sealed class SDKLoginManager : Component
{
    public static SDKLoginManager? instance;

    /// <summary>The web services know the player.</summary>
    public static bool LoggedIn => SDKManager.Instance.UserPassWord.Length > 0;

    public override void Wake()
    {
        instance = this;
        One.AtEnd(static () => instance = null);
    }

    public override void Start() => initLogin();

    public override void OnDestroy()
    {
        if (ReferenceEquals(instance, this)) instance = null;
    }

    public void initLogin()
    {
        SDKManager.Instance.UserPassWord = "";
        ServerManager.Instance.bBtnServerAskFirst = true;
        SDKManager.Instance.AskLoginData(static known =>
        {
            if (known) Welcome();
            else AskServerData.Refresh();
        });
    }

    /// <summary>The account is proved: remembers it and looks for its servers.</summary>
    public static void Welcome()
    {
        AccLoginManager.Remember();
        AskServerData.Refresh();
        ServerManager.Instance.AskList();
    }

    public static void OpenAccountWindow() => UIManager.Instance.openWindowUI("ui_account", null);
}
