namespace Qinglan;

/// <summary>The roles of the account and the one that the player has chosen.</summary>
sealed class RoleListManager
{
    public static RoleListManager Instance => One<RoleListManager>.Instance;

    public List<RoleListVo> Roles = [];
    /// <summary>0 while none is chosen.</summary>
    public uint SelectedId;
    public string SelectedName = "";

    /// <summary>The role that was played last on this server, by its number: its name may change.</summary>
    public static uint LastPlayed
    {
        get => Prefs.Get(LastPlayedKey, 0u);
        set => Prefs.Set(LastPlayedKey, value);
    }

    static string LastPlayedKey => ClientSettings.Current.ServerFolder + "lastRoleId";

    /// <summary>Plays the role, if the server lets it in within some seconds. Until then a second request would only be refused.</summary>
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
