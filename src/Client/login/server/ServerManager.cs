namespace Qinglan;

/// <summary>Knows the servers of the game and which one the player has chosen.</summary>
sealed class ServerManager
{
    public static ServerManager Instance => One<ServerManager>.Instance;

    /// <summary>The chosen server; null if none is chosen.</summary>
    public ServerVo? CurrentVo;
    public List<ServerVo> Servers = [];
    /// <summary>True until the list of servers has been loaded in this login scene. Opening the window with the list then asks for it.</summary>
    public bool bBtnServerAskFirst = true;

    /// <summary>Asks for the list of servers. Chooses the server that the player used last, or else the first open one.</summary>
    public void AskList() => MainLogic.sMainLogic!.Run(AskList_Routine());

    public IEnumerator AskList_Routine()
    {
        string web = HttpWeb.GetWebAddressPrefix + "/gmop/api/";
        var list = HttpRequest.Get(web + "GetServerList.php");
        yield return list;
        if (WebAnswer.Read(list.Result)?.List("servers") is not { Count: > 0 } servers)
        {
            ViewHelper.DisplayLanguage("server_list_failed");
            yield break;
        }
        Servers = [.. servers.Select(Read)];
        bBtnServerAskFirst = false;
        Choose(Servers.Find(s => s.ServerId == (CurrentVo?.ServerId ?? CacheManager.GetInstance().GetServerId()))
            ?? Servers.Find(s => s.State != ServerLoad.Closed) ?? Servers[0]);
        EDispatcher.GetInstance().OnLoginGetServerList();

        var account = SDKManager.Instance;
        var roles = HttpRequest.Get($"{web}GetUserRoleList.php?account={Uri.EscapeDataString(account.GetUserName())}&token={account.UserPassWord}");
        yield return roles;
        foreach (var role in WebAnswer.Read(roles.Result)?.List("roles") ?? [])
            Servers.Find(s => s.ServerId == role.Number("server"))?.Roles.Add($"{role.Text("name")} {role.Text("level")}级");
        EDispatcher.GetInstance().OnLoginGetUserServerRoleList();
    }

    /// <summary>Chooses the server for the next login.</summary>
    public void Choose(ServerVo server)
    {
        CurrentVo = server;
        var main = MainLogic.sMainLogic!;
        main.gateIP = server.Host.Length > 0 ? server.Host : ClientSettings.Current.LoginHost;
        main.LogUrl = server.LogUrl;
        CacheManager.GetInstance().SetServerId(server.ServerId);
        EDispatcher.GetInstance().OnLoginRequestList();
    }

    public static ServerVo Read(WebAnswer row) => new()
    {
        ServerId = row.Number("id") ?? 0,
        Name = row.Text("name"),
        Group = row.Number("group") ?? 1,
        State = (ServerLoad)Math.Clamp(row.Number("state") ?? 0, (int)ServerLoad.Closed, (int)ServerLoad.Full),
        Host = row.Text("host"),
        ResourceAddr = row.Text("resource"),
        LogUrl = row.Text("log_level_ser"),
        VoiceIP = row.Text("voice_ip"),
        VoicePort = row.Text("voice_port"),
    };
}
