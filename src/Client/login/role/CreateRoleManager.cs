namespace Qinglan;

/// <summary>Keeps what the player has chosen for a new role, and asks the server for it.</summary>
sealed class CreateRoleManager
{
    public static CreateRoleManager Instance => One<CreateRoleManager>.Instance;

    public RoleLook Look = RoleLook.Heroes[0];
    public string Name = "";
    public CHARACTER_CAMP Camp = CHARACTER_CAMP.CC_REN;
    /// <summary>The server has nothing against the name: the story of the new role can begin.</summary>
    public bool bPrepareCutScence;

    /// <summary>First the name alone: the story plays only for a role that will be there.</summary>
    public void CheckName()
    {
        bPrepareCutScence = false;
        new GCCheckRoleName(Name).Send();
    }

    /// <param name="name">Has no effect: the name is the one that was chosen.</param>
    public void EnterGame(string name = "")
    {
        RoleListManager.Instance.SelectedName = Name;
        MainLogic.sMainLogic!.AwaitsWorld = true;
        new GCSendCreateRole
        {
            Career = (int)Look.Career,
            Sex = (byte)Look.Sex,
            Camp = (byte)Camp,
            Name = Name,
            Hair = (ushort)Look.Hair,
            Face = (ushort)Look.Face,
            Outfit = (uint)(RoleManager.Instance.GetRoleBornEquipData(Look.Outfit, false)?.born_equip ?? 0),
        }.Send();
    }

    /// <summary>There will be no such role: the player has the choices back that its story has hidden, and awaits no world.</summary>
    public static void ChooseAgain()
    {
        if (UIManager.Instance.getUIFromMemory(CreateRoleView.Window) is not { } window) return;
        MainLogic.sMainLogic!.getMessageCount = 0;
        window.Active = true;
    }
}
