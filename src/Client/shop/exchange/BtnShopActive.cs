/*
 * Handles the clicks in both exchange windows. Fixed buttons are found by name in Clicks, while
 * tabs and rows are recognised by the number in their node name. A chosen row is stored in
 * ShopActiveManager, and messages then tell the window to redraw; each window has its own
 * selection and messages.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The buttons of both exchange windows. The nodes of tabs and rows are named like "Table_2", with their number at the end.</summary>
abstract class ExchangeShopButtons : Buttons
{
    protected static ShopActiveManager Shop => ShopActiveManager.Instance;

    /// <summary>
    /// "Table_2" shows tab 2, and another name with a number, such as "x_15", selects row 15 with
    /// the parent node as its cell. "btn_min" also splits in two, but "min" is no number, so it
    /// goes to Clicks.
    /// </summary>
    protected override Action? NodeClick => Node.Name.Split('_') is not [var kind, var digits] || !int.TryParse(digits, out int number) ? base.NodeClick
        : kind == "Table" ? () => ShowTab((TableSort)number)
        : () => Select(number, Node.Parent!);

    static void ShowTab(TableSort tab)
    {
        Gate.Send(MSG_SHOW_TABLE, tab);
        Gate.Send(MSG_CHANGERPAGE_SELECT, tab);
    }

    protected abstract void Select(int id, Node row);
}

sealed class BtnShopActive : ExchangeShopButtons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["honourShop"] = () => Shop.OpenShopWindow(TableSort.Table1),
        ["btn_min"] = Shop.ItemMinus,
        ["btn_add"] = Shop.ItemAdd,
        ["Btn_Max"] = Shop.ItemMax,
        ["Btn_Exchange"] = Shop.AskActiveShop,
        ["close_active"] = Shop.CloseShopActive,
    };

    protected override void Select(int id, Node row)
    {
        // The selection and count must be stored first, as the message for the details carries no
        // row.
        Shop._selectItem = Shop.GetTableHash(id);
        Shop.CurrentNum = ShopActiveManager.DEFAULT_NUM;
        Gate.Send(MSG_SHOW_SELECT_ITEMATTRI);
        Gate.Send(MSG_SHOWSELECT_EFFECT, row);
    }
}

sealed class BtnShopActiveNew : ExchangeShopButtons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["btn_min"] = Shop.ItemNewMinus,
        ["btn_add"] = Shop.ItemNewAdd,
        ["Btn_Max"] = Shop.ItemNewMax,
        ["Btn_Exchange"] = Shop.AskActiveShopNew,
        ["close_active"] = Shop.CloseNewShopActive,
    };

    protected override void Select(int id, Node row)
    {
        Shop._selectNewItem = Shop.GetTableNewHash(id);
        // Both counts start again, so that the number chosen for the former row does not carry
        // over.
        Shop.CurrentNum = Shop.CurrentNewNum = ShopActiveManager.DEFAULT_NUM;
        Gate.Send(MSG_SHOW_SELECT_NEWITEM);
        Gate.Send(MSG_SHOW_SELECT_EFFECT_NEW, row);
    }
}
