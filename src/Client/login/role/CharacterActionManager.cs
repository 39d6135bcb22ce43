namespace Qinglan;

/// <summary>Proposes the career of a new role.</summary>
sealed class CharacterActionManager : Singleton<CharacterActionManager>
{
    /// <summary>True once the server has sent the roles of this login.</summary>
    public bool isloaded;

    /// <summary>There is nothing to clear at a log-out, as the next login brings the list of roles anew.</summary>
    public override void clearData() { }

    /// <summary>Proposes a hero whose career none of the player's roles has yet.</summary>
    public void SelectCarre(List<RoleListVo> roles)
    {
        isloaded = true;
        CreateRoleManager.Instance.Look = RoleLook.Heroes.FirstOrDefault(
            hero => !roles.Exists(role => role.Career == (int)hero.Career), RoleLook.Heroes[0]);
    }
}
