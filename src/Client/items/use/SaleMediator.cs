/*
 * Links the count dialogs to SaleManager: button messages change or submit its item and number,
 * and its SHOWINFO and UPDATEINFO messages come back here to redraw the view.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The mediator of the three count dialogs, of which only one is open at a time.</summary>
sealed class SaleMediator(BasicView view, int mediatorId) : ViewMediator<BasicView>(view, mediatorId)
{
    static SaleManager Sale => SaleManager.Instance;

    /// <summary>
    /// With no item chosen, the view gets a blank ItemTemplate instead of null.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_CLOSE_UI] = _ => UIManager.Instance.closeAllUI(false, false),
        [MSG_SALE_SHOWINFO] = _ => View.ShowSaleInfo(Sale.Iteminfo?.Item ?? new(), Sale.CurrentNum),
        [MSG_SALE_UPDATEINFO] = _ => View.UpdateSaleInfo(Sale.Iteminfo?.Item ?? new(), Sale.CurrentNum),
        [MSG_SALE_MINUS] = _ => Sale.ItemMinus(),
        [MSG_SALE_ADD] = _ => Sale.ItemAdd(),
        [MSG_SALE_MAX] = With<bool>(Sale.ItemMax),
        [MSG_SALE_ITEM] = _ => Sale.SaleCurrentItem(),
        [MSG_OPEN_ITEM] = _ => Sale.OpenCurrentItem(),
    };
}
