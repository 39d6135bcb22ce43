namespace Qinglan;

partial class NetErrorMessage
{
    /// <summary>If the server refuses to let the player enter a map, the boards over transfer points, which were hidden for the change, appear again.
    /// A walk that was to go on in the new map is given up.</summary>
    [ResultOf(eC2GType.C2G_EnterScene), ResultOf(eC2GType.C2G_GCEnterGuildReq)]
    public static bool SceneRefused(int code)
    {
        if (code >= Success) return false;
        EDispatcher.GetInstance().OnHUDNeedHideShow(true);
        TaskManager.Instance.ForgetWayElsewhere();
        return false;
    }
}
