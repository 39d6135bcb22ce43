namespace Qinglan;

/// <summary>The roles of the account and the one that the player has chosen.</summary>
sealed class RoleListManager
{
    public static RoleListManager Instance => One<RoleListManager>.Instance;

    public List<RoleListVo> Roles = [];
    /// <summary>The ID of the chosen role; 0 if none is chosen.</summary>
    public uint SelectedId;
    public string SelectedName = "";

    /// <summary>The ID of the role that was played last on this server. The name would not do, as it can change.</summary>
    public static uint LastPlayed
    {
        get => Prefs.Get(LastPlayedKey, 0u);
        set => Prefs.Set(LastPlayedKey, value);
    }

    static string LastPlayedKey => ClientSettings.Current.ServerFolder + "lastRoleId";

    /// <summary>Asks the server to enter the world with the role. Further requests are not sent until the server has answered or the time limit has
    /// passed, as it would refuse them.</summary>
    public void Enter(RoleListVo role)
    {
        if (MainLogic.sMainLogic!.AwaitsWorld) return;
        SelectedId = role.Id;
        SelectedName = role.Name;
        LastPlayed = role.Id;
        MessageManager.Instance.ClearMessageList();
        LuaHelper.GetInstance().Reload("NetWork/Imessage");
        MainLogic.sMainLogic!.AwaitsWorld = true;
        new GCSelectRoleEnter(role.Id, Global.GetDeviceIdentifier()).Send();
    }

    public void Clear()
    {
        Roles = [];
        SelectedId = 0;
        SelectedName = "";
    }
}
