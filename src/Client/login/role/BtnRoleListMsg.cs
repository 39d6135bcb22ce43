namespace Qinglan;

/// <summary>Enters the world with the chosen role.</summary>
sealed class BtnRoleListMsg : Component
{
    const string ENTER = "button_enter";

    public override void OnClick()
    {
        var manager = RoleListManager.Instance;
        if (Node.Name == ENTER && manager.Roles.Find(role => role.Id == manager.SelectedId) is { } role) manager.Enter(role);
    }
}
