/*
 * Makes the new role the selected one and reports its creation and a login to the SDK managers.
 */
namespace Qinglan;

/// <summary>Tells that the server has created the new role.</summary>
[ServerMessage(eG2CType.GSNotifyRoleID)]
sealed class NotifyRoleID : ServerMessage
{
    public uint Id;

    protected override void Read(ref FrameReader r) => Id = r.U32();

    protected override void Apply()
    {
        // LastPlayed is stored in the preferences, so the list of roles will preselect this role.
        RoleListManager.Instance.SelectedId = RoleListManager.LastPlayed = Id;
        CommonSDKManager.instance.onCreatRole();
        SDKManager.Instance.SendRegister();
        SDKManager.Instance.SendLogin(Global.getServetTime(), 1, 0, 0, 0);
    }
}
