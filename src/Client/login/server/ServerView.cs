/*
 * Lets the player pick a server from tabs of groups, drawn from the list that ServerManager holds.
 * Clicks do not act directly: they send notifications through Gate, and ServerMediator turns these
 * into calls of ShowGroup or Choose. The lists are rebuilt from scratch whenever new data arrives,
 * and the stored group number keeps the same tab open.
 */
namespace Qinglan;

/// <summary>The window with the list of servers, in groups.</summary>
sealed class ServerView : UIBase
{
    const string Window = "ui_server";

    [Child("lists/groups/grid")] public Node groups = null!;
    [Child("lists/groups/item")] public Node groupItem = null!;
    [Child("lists/servers/grid")] public Node servers = null!;
    [Child("lists/servers/item")] public Node serverItem = null!;
    [Child("btn_close")] public Node close = null!;

    int group = 1;

    /// <summary>Opens the window, and asks for the list if it has not been loaded since the login scene opened.</summary>
    public static void Open()
    {
        // The request runs as a coroutine, so the window can open before the answer and is filled
        // by the event. A failed request leaves the flag set, and the next opening asks again.
        if (ServerManager.Instance.bBtnServerAskFirst) ServerManager.Instance.AskList();
        UIManager.Instance.openWindowUI(Window, null);
    }

    public override ViewMediator Register() => new ServerMediator(this);

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        close.Events.Click = _ => UIManager.Instance.closeWindow(Window);
        EDispatcher.GetInstance().LoginGetServerList += ShowAll;
        // The roles arrive in a second answer, after the servers, so the cards are drawn again to
        // show them.
        EDispatcher.GetInstance().LoginGetUserServerRoleList += ShowAll;
        group = ServerManager.Instance.CurrentVo?.Group ?? 1;
        ShowAll();
    }

    /// <summary>
    /// Without this the dispatcher would go on calling ShowAll on a destroyed window.
    /// </summary>
    public override void OnDestroy()
    {
        EDispatcher.GetInstance().LoginGetServerList -= ShowAll;
        EDispatcher.GetInstance().LoginGetUserServerRoleList -= ShowAll;
    }

    public void ShowAll()
    {
        groups.DestroyChildren();
        // Servers in groups 2, 1 and 2 give two tabs, 1 and then 2.
        foreach (int number in ServerManager.Instance.Servers.Select(s => s.Group).Distinct().Order())
        {
            var tab = Copy(groupItem, groups, $"{number}");
            tab.Get<Label>("Label").Text = $"第{number}大区";
            tab.Get<Toggle>().On = number == group;
            tab.Events.Click = _ => Gate.instance.sendNotification(MsgConstant.MSG_CHOOSE_SERVER_GROUP, number);
        }
        groups.GetOrNull<Grid>()?.Arrange();
        ShowGroup(group);
    }

    public void ShowGroup(int number)
    {
        // Stored so that a later ShowAll returns to this group.
        group = number;
        servers.DestroyChildren();
        foreach (var server in ServerManager.Instance.Servers.Where(s => s.Group == number))
        {
            var card = Copy(serverItem, servers, $"{server.ServerId}");
            card.Get<Image>("light").Sprite = AskServerData.LightOf(server.State);
            card.Get<Label>("name").Text = server.Name;
            card.Get<Label>("roles").Text = server.Roles.Count > 0 ? string.Join("  ", server.Roles) : "还没有角色";
            card.Get<Label>("state").Text = AskServerData.WordOf(server.State);
            card.Events.Click = _ => Gate.instance.sendNotification(MsgConstant.MSG_CHOOSE_SERVER_OPTION, server);
        }
        servers.GetOrNull<Grid>()?.Arrange();
    }

    /// <summary>
    /// ServerManager also remembers the server's id and raises the event that refreshes the login
    /// panel.
    /// </summary>
    public static void Choose(ServerVo server)
    {
        ServerManager.Instance.Choose(server);
        UIManager.Instance.closeWindow(Window);
    }

    static Node Copy(Node template, Node parent, string name)
    {
        var copy = template.Clone(parent, name);
        copy.Active = true;
        return copy;
    }
}

sealed class ServerMediator(ServerView view) : ViewMediator<ServerView>(view, MediatorName.SERVER_CHOOSE)
{
    /// <summary>
    /// The casts require a ServerVo with the option message and an int with the group message.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MsgConstant.MSG_SELECT_SERVER_SHOW] = _ => View.ShowAll(),
        [MsgConstant.MSG_CHOOSE_SERVER_OPTION] = server => ServerView.Choose((ServerVo)server!),
        [MsgConstant.MSG_CHOOSE_SERVER_GROUP] = group => View.ShowGroup((int)group!),
    };
}
