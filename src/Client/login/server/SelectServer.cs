namespace Qinglan;

/// <summary>The first panel of the login scene: from here the player enters the chosen server.</summary>
sealed class SelectServer : Component
{
    public static SelectServer? instance;

    [Child("btnEnter")] public Node enter = null!;
    [Child("serverSelect")] public Node serverSelect = null!;
    [Child("mask")] public Node mask = null!;
    [Child("connecting")] public Node connecting = null!;
    [Child("queue")] public Node queue = null!;
    [Child("queue/text")] public Label queueText = null!;
    [Child("queue/btnLeave")] public Node leaveQueue = null!;

    /// <summary>True if the player has pressed the button by the Enter key.</summary>
    bool byKey;

    public override void Wake()
    {
        instance = this;
        One.AtEnd(static () => instance = null);
        if (ControlUI.Instance is { } control)
            (control.ServerSelectBtn, control.ServerMask, control.Connecting) = (serverSelect, mask, connecting);
        enter.Events.Click = _ => Enter();
        leaveQueue.Events.Click = _ => MainLogic.sMainLogic!.BackToLogin(null);
        EDispatcher.GetInstance().LoginToQueue += ShowQueue;
    }

    public override void OnDestroy()
    {
        EDispatcher.GetInstance().LoginToQueue -= ShowQueue;
        if (ReferenceEquals(instance, this)) instance = null;
    }

    void Enter()
    {
        byKey = Input.Down(Key.Enter);
        if (!SDKLoginManager.LoggedIn) SDKLoginManager.OpenAccountWindow();
        else if (ServerManager.Instance.CurrentVo is null) ServerManager.Instance.AskList();
        else if (ServerManager.Instance.CurrentVo.State == ServerLoad.Closed) ViewHelper.DisplayLanguage("ls_login_-5");
        else if (!AskServerData.GetIfAgree()) ViewHelper.DisplayLanguage("xieyi");
        else
        {
            Show(waiting: true);
            MainLogic.sMainLogic!.Login_Web_Server(2);
        }
    }

    /// <summary>Connects to the login server after the account service has confirmed the account.</summary>
    public void Login()
    {
        UIManager.Instance.closeWindow("ui_server");
        Show(waiting: true);
        MainLogic.sMainLogic!.ConnectLoginServer();
        CheckConnection();
    }

    /// <summary>Tells the player if the server can't be reached, so that he does not wait for it.</summary>
    public static void CheckConnection() => MainLogic.sMainLogic!.Run(TellIfUnreachable());

    static IEnumerator TellIfUnreachable()
    {
        while (NetBase.GetInstance().isConnecting) yield return null;
        if (NetBase.GetInstance().IsConnected) yield break;
        ViewHelper.DisplayLanguage("server_unreachable");
        instance?.LoginBusy();
    }

    /// <summary>Shows the button again, so that the player can try once more.</summary>
    public void LoginBusy() => Show(waiting: false);

    /// <summary>Called when the server has let the player in: the list of roles, or the window for the first role, replaces this panel.</summary>
    public void createRole()
    {
        if (!Active) return;
        Active = false;
        UIManager.Instance.openWindowUI(RoleListManager.Instance.Roles.Count > 0 ? ChangeRole.Window : CreateRoleView.Window, null);
        // If the player has pressed Enter twice, the second press must not choose a role in the window that has just opened.
        if (byKey) UIManager.Instance.getUIFromMemory(ChangeRole.Window)?.GetOrAdd<RestsAtFirst>();
    }

    /// <summary>Tells the player that the server is full, and how long he has to wait.</summary>
    void ShowQueue(int before, int secondsEach)
    {
        ControlUI.Instance?.ControlConnectStatus = false;
        queue.Active = true;
        int minutes = Math.Max(1, (before + 1) * secondsEach / 60);
        queueText.Text = $"服务器人数已满，您前面还有[fcb136]{before}[-]人\n预计等待约{minutes}分钟";
    }

    void Show(bool waiting)
    {
        Global.SetActiveSafe(enter, !waiting);
        ControlUI.Instance?.ShowChoice(!waiting);
        ControlUI.Instance?.ControlConnectStatus = waiting;
        queue.Active = false;
    }
}
