/*
 * Passes the messages about formations and the team to EngageView, whose methods read the rest
 * from EngageManager. Opening goes through Begin, which prepares the list before it is drawn.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class EngageMediator(EngageView view) : ViewMediator<EngageView>(view, MediatorName.ENGAGE)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_OPENZHENFA_DIS] = _ => Begin(),
        [MSG_ZHENFA_UPDATE] = With<ZhenFaVo>(View.ShowLineUpGrade),
        [MSG_ZHENFA_SHOW_EXPBOOK] = With<bool>(View.ShowExpBook),
        [MSG_ZHENFA_UPDATE_EXPBOOK] = With<bool>(View.UpdateExpBook),
        [MSG_ZHENFA_UPDATA_LIST] = _ => View.DisZhenFa(),
        [MSG_ZHENFA_EFFECTDES] = With<bool>(View.ShowEffectDes),
        [MSG_ZHENFA_SELECT] = _ => View.ZhenFaSelectNotify(),
        [MSG_ZHENFA_UPDATA_INFO] = With<ZhenFaVo>(View.UpdateInfo),
        [MSG_ZHENFA_ENGAGE_UPDATE_SELECT] = _ => View.UpdateExpBook(),
        [MSG_UPDATE_TEAMMEM_LIST] = _ => View.ShowTeam(),
    };

    void Begin()
    {
        var manager = EngageManager.Instance;
        manager.showeffectdes = true;
        // GetZhenFa lists the formations as not learned, so it runs only while nothing is known.
        // Otherwise it would hide the progress that the server has sent.
        if (manager.Zhenfadata.Count == 0 && manager.zhenfaindex.Count == 0) manager.GetZhenFa();
        View.DisZhenFa();
    }
}
