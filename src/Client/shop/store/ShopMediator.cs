/*
 * Connects the shop's messages to the code that handles them: ShopManager changes the selection
 * and sends purchases, ShopView draws. A choice often passes through here twice.
 * MSG_SHOP_SET_BUY_ITEM calls SetBuyItem, which stores the offer and sends
 * MSG_SHOP_DISPLAY_BUY_INFO, and that draws the panel.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class ShopMediator(ShopView view) : ViewMediator<ShopView>(view, MediatorName.SHOP_MEDIATOR)
{
    static ShopManager Shop => ShopManager.Instance;

    /// <summary>
    /// The type given to With must match the value that the sender passes, such as an int page for
    /// MSG_SHOP_DISPLAY_MAIN_TABEL_CKS. Handlers written with "_" ignore the value.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_SHOP_SET_BUY_ITEM] = With<int>(Shop.SetBuyItem),
        [MSG_SHOP_DISPLAY_BUY_INFO] = _ => View.DisplayBuyPanel(),
        [MSG_SHOP_DISPLAY_BUY_COUNT] = _ => View.DisplayBuyPanelCount(),
        [MSG_SHOP_SET_BUY_COUNT] = With<int>(Shop.SetBuyCount),
        [MSG_SHOP_BUY_PANEL_OPTION] = With<bool>(BuyOrHide),
        [MSG_SHOP_TABLE_SWTING] = With<int>(Shop.TabelSwting),
        [MSG_SHOP_DISPLAY_INDEX] = _ => View.DisplayTable(),
        [MSG_SHOP_DISPLAY_MONEY] = _ => View.DisplayBalances(),
        [MSG_SHOP_ADD_RMB] = _ => Shop.AddRMB(),
        [MSG_COMMON_NOTICE_SHOP_XIANSHIDAZHE_ACTIVITY_REFRESH] = _ => View.XianShiDaZheActivityRefresh(),
        [MSG_SHOP_LIMIT_COUNT_REFRESH] = _ => View.LimitCountRefresh(),
        [MSG_SHOP_INDEX_SWTING] = With<int>(Shop.IndexSwting),
        [MSG_SHOP_DISPLAY_MAIN_TABEL_CKS] = With<int>(View.DisplayMainTableCks),
        [MSG_SHOP_SELECT_CURRENT] = With<Node>(View.ShowSelectEffect),
        [MSG_SHOP_PLAYER_MONERY_NUM] = _ => View.RefPlayerMoneyNum(),
        [MSG_SHOP_SHOW_RIGHT_DENG] = With<bool>(View.ShowDengLong),
        [MSG_SHOP_SHOW_CHILD_TAITE] = With<int>(View.ShowChildTableItem),
        [MSG_SHOP_SHOW_LIBAO] = _ => View.DisplayLibao(),
        [MSG_SHOW_XIANGOU] = _ => View.ShowXG(),
        [MSG_CLOSE_SHOPITEM] = With<bool>(View.CloseShop),
        [MSG_DISSURE_BUY] = With<bool>(View.DisplaySureBuy),
        [MSG_REFRES_ITEMNUM] = _ => View.RefresItemNum(),
        [MSG_OPEN_ISORNOT_CHARGE] = With<bool>(View.DisplaySureCharge),
    };

    /// <summary>
    /// False only hides the panel; the selected offer and its count stay in ShopManager.
    /// </summary>
    void BuyOrHide(bool buy)
    {
        if (buy) Shop.BuyItemOption(true);
        else View.HideBuyPanel();
    }
}
