/*
 * Routes the messages of the exchange shops to their windows, one mediator for each window. Each
 * entry names the view method that a message runs: entries with With hand over the content of the
 * message, the others ignore it.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class ShopActiveMediator(ShopActiveView view) : ViewMediator<ShopActiveView>(view, MediatorName.ACTIVESHOP_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_UPDATE_COSTPRICE] = _ => View.UpdateGoldMsg(),
        [MSG_SHOW_TABLE] = With<TableSort>(View.DisplayShopItemList),
        [MSG_DEFAULT_SELECT] = _ => View.DefaultSelect(),
        [MSG_SHOW_SELECT_ITEMATTRI] = _ => View.UpdateItemAttribute(),
        [MSG_SHOWSELECT_EFFECT] = With<Node>(View.ShowSelectItem),
        [MSG_CHANGERPAGE_SELECT] = With<TableSort>(View.ChangPageSelect),
    };
}

sealed class ShopActiveNewMediator(ShopActiveNewView view) : ViewMediator<ShopActiveNewView>(view, MediatorName.ACTIVESHOP_NEW_MEDIATOR)
{
    /// <summary>
    /// ShopActiveManager sends the page for MSG_SHOW_CURPAGE_PANEL counted from 0, so a row with
    /// PageSort 3 is announced as page 2.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_REFRESH_ACTIVESHOP_PAGEBUTTON] = _ => View.RefreshPageButtons(),
        [MSG_SHOW_CURPAGE_PANEL] = With<int>(View.DisplayShopItemList),
        [MSG_SHOW_SELECT_NEWITEM] = _ => View.UpdateItemAttribute(),
        [MSG_SHOW_SELECT_EFFECT_NEW] = With<Node>(View.ShowSelectItem),
        [MSG_UPDATE_NEW_COSTPRICE] = _ => View.UpdateGoldMsg(),
    };
}
