/*
 * Routes the messages of the production window to its view, so that HomeSteadManager and the list
 * rows can drive it without a reference. Handlers wrapped in With expect an argument of that type:
 * MSG_HOME_PRODUCE_DOWN_LIST takes a pair of group and product. Only the close message goes to the
 * manager, which also stops automatic making.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class HomeSteadProduceMediator(HomeSteadProduceView view) : ViewMediator<HomeSteadProduceView>(view, MediatorName.HOME_STEAD_PRODUCE_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_HOME_PRODUCE_CLOSE] = _ => HomeSteadManager.Instance.CloseHomeSteadWindow(),
        [MSG_HOME_PRODUCE_DISPLAY_LIST] = With<int>(group => View.DisplayFormulaList((AlchemyType)group)),
        [MSG_HOME_PRODUCE_DISPLAY_INFO] = With<HomePrescriptionVo>(View.DisplayFormulaInfo),
        [MSG_HOME_PRODUCE_SELECT_LIST_ITEM] = With<int>(View.SelectIndex),
        [MSG_HOME_PRODUCE_DOWN_LIST] = With<(int Group, int Product)>(chosen => View.DownList(chosen.Group, chosen.Product)),
        [MSG_HOME_PRODUCE_DISPLAY_LIST_BAOSHI] = _ => View.DisplayLeftBaoShiTypeList(),
        [MSG_HOME_PRODUCE_CLEAR_INFO] = _ => View.ClearRightPanelInfo(),
        [MSG_HOME_PRODUCE_START_MAKE_ITEM] = With<bool>(View.MakeItem),
        [MSG_HOME_PRODUCE_STOP_MAKE_ITEM] = _ => View.StopAutoMakeItems(),
        [MSG_HOME_PRODUCE_DISPLAY_LIST_BAOSHI_BY_IDX] = With<int>(View.SelectItemInfoByIdx),
    };
}
