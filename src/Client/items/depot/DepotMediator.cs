/*
 * Routes the warehouse's Gate messages to DepotView, so that DepotManager can have a page redrawn
 * without knowing the view; only the closing of tips goes to TipsManager instead.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class DepotMediator(DepotView view) : ViewMediator<DepotView>(view, MediatorName.BANK_MEDIATOR)
{
    /// <summary>
    /// The unlock result turns to DepotLevelNew, which ReceiveUnlock has stored before it sends the
    /// message; the message itself carries no page.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_DEPOT_LABEL_CHANGE] = With<int>(View.changeBankLabel),
        [MSG_DEPOT_REFRESH] = With<int>(View.changeBankLabel),
        [MSG_DEPOT_LABEL_RESETNAME] = With<string>(View.ResetDepotName),
        [MSG_DEPOT_UPDATE_SELECT] = With<string>(View.ShowSelectItem),
        [MSG_DELETE_BANK_ITEM] = With<int>(View.DeleteBankItem),

        [MSG_BANK_TRANS_ITEMCOUNT] = With<int>(DepotView.numChange),
        [MSG_BANK_TRANS_CLOSE] = _ => TipsManager.Instance.CloseAllTipsUI(),

        [MSG_DEPOT_UPDATE_BG] = _ => View.HideDepots(),
        [MSG_DEPOT_HIDE_BG] = _ => View.HideDepots(),
        [MSG_DEPOT_JIESUO_CURDEPOT] = _ => View.ShowDepotJieSuoUI(),
        [MSG_DEPOT_UPDATE_UNLOCKRESULT] = _ => View.changeBankLabel(DepotManager.Instance.DepotLevelNew),
    };
}
