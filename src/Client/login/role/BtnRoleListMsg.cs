/*
 * Looks up the selected ID in the current list of roles; if no role has it, the click does
 * nothing.
 */
namespace Qinglan;

/// <summary>Enters the world with the chosen role.</summary>
sealed class BtnRoleListMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new() { ["button_enter"] = Enter };

    static void Enter()
    {
        var manager = RoleListManager.Instance;
        if (manager.Roles.Find(role => role.Id == manager.SelectedId) is { } role) manager.Enter(role);
    }
}
