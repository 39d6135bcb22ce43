namespace Qinglan;

/// <summary>Logs in the last account automatically when the login scene opens.</summary>
sealed class SDKLoginManager : Component
{
    public static SDKLoginManager? instance;

    /// <summary>True once the account service has confirmed the player's account.</summary>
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

    /// <summary>Called when the account is confirmed: remembers it and asks for the list of servers.</summary>
    public static void Welcome()
    {
        AccLoginManager.Remember();
        AskServerData.Refresh();
        ServerManager.Instance.AskList();
    }

    public static void OpenAccountWindow() => UIManager.Instance.openWindowUI("ui_account", null);
}
