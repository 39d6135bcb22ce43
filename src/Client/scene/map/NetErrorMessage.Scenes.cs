namespace Qinglan;

partial class NetErrorMessage
{
    /// <summary>The names over the heads were hidden for a change of map that does not come, and a way may have been meant to go on there.</summary>
    [ResultOf(eC2GType.C2G_EnterScene), ResultOf(eC2GType.C2G_GCEnterGuildReq)]
    public static bool SceneRefused(int code)
    {
        if (code >= Success) return false;
        EDispatcher.GetInstance().OnHUDNeedHideShow(true);
        TaskManager.Instance.ForgetWayElsewhere();
        return false;
    }
}
