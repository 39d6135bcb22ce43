namespace Qinglan;

/// <summary>Keeps what the player has chosen for a new role, and asks the server to create it.</summary>
sealed class CreateRoleManager
{
    public static CreateRoleManager Instance => One<CreateRoleManager>.Instance;

    public RoleLook Look = RoleLook.Heroes[0];
    public string Name = "";
    public CHARACTER_CAMP Camp = CHARACTER_CAMP.CC_REN;
    /// <summary>True once the server has accepted the name.</summary>
    public bool bPrepareCutScence;

    /// <summary>Asks the server to check the name before the story of the new role plays, so that the player does not watch it in vain.</summary>
    public void CheckName()
    {
        bPrepareCutScence = false;
        new GCCheckRoleName(Name).Send();
    }

    /// <param name="name">Has no effect: the role gets the name that the player has entered.</param>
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

    /// <summary>Called when the server refuses the new role or its name: shows the player's choices again if the role's story has hidden them, and
    /// stops waiting for the world.</summary>
    public static void ChooseAgain()
    {
        if (UIManager.Instance.getUIFromMemory(CreateRoleView.Window) is not { } window) return;
        MainLogic.sMainLogic!.getMessageCount = 0;
        window.Active = true;
    }
}
