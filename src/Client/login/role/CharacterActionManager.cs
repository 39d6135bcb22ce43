namespace Qinglan;

/// <summary>Proposes the career of a new role.</summary>
sealed class CharacterActionManager : Singleton<CharacterActionManager>
{
    /// <summary>The roles of this login are known.</summary>
    public bool isloaded;

    /// <summary>The roles stay known: a new login tells them anew.</summary>
    public override void clearData() { }

    /// <summary>A hero that the player does not have yet.</summary>
    public void SelectCarre(List<RoleListVo> roles)
    {
        isloaded = true;
        CreateRoleManager.Instance.Look = RoleLook.Heroes.FirstOrDefault(
            hero => !roles.Exists(role => role.Career == (int)hero.Career), RoleLook.Heroes[0]);
    }
}
