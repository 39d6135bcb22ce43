using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class FenShenYuanShenMediator(FenShenYuanShenView view) : ViewMediator<FenShenYuanShenView>(view, MediatorName.FENSHENYUANSHEN)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_REFRESH_FENSHEN_YUANSHEN_XIUWEI] = _ => View.ShowPanel(FenShenYuanShenView.CultivationPanel),
        [MSG_REFRESH_FENSHEN_YUANSHEN_JINGJIE] = _ => View.ShowPanel(FenShenYuanShenView.RealmPanel),
        [MSG_REFRESH_FENSHEN_YUANSHEN_YUANQI] = _ => View.ShowPanel(FenShenYuanShenView.QiPanel),
        [MSG_REFRESH_FENSHEN_YUANSHEN_HUANHUA] = _ => View.ShowPanel(FenShenYuanShenView.LookPanel),
        // This notification is sent when the clone's values have changed, for example because the pet that adds to them has gone back.
        [MSG_REFRESH_FENSHEN_EMPORT_INFO] = _ => View.ShowPower(),
    };
}
