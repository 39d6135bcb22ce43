using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class RechargeMediator(RechargeTotalView view) : ViewMediator<RechargeTotalView>(view, MediatorName.RECHARGE_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_RECHARGE_LAB] = With<RechargeLabs>(View.SelectLab),
        [MSG_RECHARGE_UPDATE_LABPOINT] = _ => View.updateLabPoint(),
        [MSG_RECHARGE_UPDATE_MASK] = _ => View.OnUpdateMask(),
    };
}
