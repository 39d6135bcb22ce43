namespace Qinglan;

/// <summary>The part of the login panel that shows the player's account and server, and the checkbox of the user agreement.</summary>
sealed class AskServerData : Component
{
    static readonly string[] lights = ["dot_white", "dot_green", "dot_blue", "notify"], words = ["维护中", "流畅", "繁忙", "火爆"];

    public static string LightOf(ServerLoad state) => lights[(int)state];
    public static string WordOf(ServerLoad state) => words[(int)state];

    static AskServerData? instance;

    [Child("account")] public Node account = null!;
    [Child("account/name")] public Label accountName = null!;
    [Child("serverSelect")] public Node serverSelect = null!;
    [Child("serverSelect/light")] public Image light = null!;
    [Child("serverSelect/name")] public Label serverName = null!;
    [Child("serverSelect/state")] public Label serverState = null!;
    [Child("btnEnter/Label")] public Label enterText = null!;
    [Child("agree")] public Toggle agree = null!;
    [Child("read")] public Node read = null!;
    [Child("btnNotice")] public Node notice = null!;

    /// <summary>True while the checkbox of the user agreement is set. It is set at first, as the player has accepted the agreement before he sees
    /// this panel.</summary>
    public static bool GetIfAgree() => instance is null || instance.agree.On;

    public override void Wake()
    {
        instance = this;
        One.AtEnd(static () => instance = null);
        account.Events.Click = _ => SDKLoginManager.OpenAccountWindow();
        serverSelect.Events.Click = _ => ServerView.Open();
        read.Events.Click = _ => UIManager.Instance.openWindowUI(NoticeView.Window, new NoticeView.Page("用户协议", XieYiWebView.TextPath));
        notice.Events.Click = _ => UIManager.Instance.openWindowUI(NoticeView.Window, null);
        EDispatcher.GetInstance().LoginRequestList += Show;
        EDispatcher.GetInstance().LoginGetServerList += Show;
        Show();
    }

    public override void OnDestroy()
    {
        EDispatcher.GetInstance().LoginRequestList -= Show;
        EDispatcher.GetInstance().LoginGetServerList -= Show;
        if (ReferenceEquals(instance, this)) instance = null;
    }

    /// <summary>Called when the player's account has been confirmed, and when he has to log in by himself.</summary>
    public static void Refresh() => instance?.Show();

    void Show()
    {
        bool known = SDKLoginManager.LoggedIn;
        account.Active = known;
        serverSelect.Active = known;
        accountName.Text = SDKManager.Instance.GetUserName();
        enterText.Text = known ? "进入游戏" : "登录";
        if (ServerManager.Instance.CurrentVo is not { } server) return;
        serverName.Text = server.Name;
        light.Sprite = LightOf(server.State);
        serverState.Text = WordOf(server.State);
    }
}
