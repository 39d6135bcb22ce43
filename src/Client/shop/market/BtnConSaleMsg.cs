/*
 * Maps the names of the market window's buttons to what a click does. Most clicks only send a
 * notification through Gate, which ConSaleMediator turns into a call on the view; paging, buying
 * and closing go straight to ConSaleManager. The tab buttons pass through Switch, so a page that
 * is already shown isn't requested again.
 */
using static Qinglan.ConSaleView;
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The fixed buttons of the market's window.</summary>
sealed class BtnConSaleMsg : Buttons
{
    static ConSaleManager Market => ConSaleManager.Instance;

    /// <summary>
    /// For "pulse" and "add" the 1 is no step width: commonDeal ignores it there, moves by one page
    /// and stops at page 1 and at TotalPage. "cancle" sends take, which also takes the listing down
    /// if the panel is open for reGrounding, while "bg" sends cancle, which only resets the panel's
    /// flag.
    /// </summary>
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["Close"] = Close,
        ["Table1"] = () => Switch(Tab.trade, ShowTradePage),
        ["Table2"] = () => Switch(Tab.sale, ShowSalePage),
        ["Table3"] = () => Switch(Tab.record, static () => Gate.Send(MSG_TRADE_SWTICHING_TABLE, Tab.record)),
        ["showTips"] = Recharge,
        ["closeTips"] = () => Gate.Send(MSG_TRADE_TIPS_SHOW, 0),

        ["lvlSprite"] = () => Gate.Send(MSG_TRADE_SHOWLEVEL, true),
        ["Table6"] = () => Gate.Send(MSG_TRADE_SHOWLEVEL, true),
        ["up"] = () => Gate.Send(MSG_TRADE_CHANGEPRICE_TYPE, Price.up),
        ["down"] = () => Gate.Send(MSG_TRADE_CHANGEPRICE_TYPE, Price.down),
        ["pulse"] = () => Market.commonDeal(ConSaleManager.op.askPagePulse, 1),
        ["add"] = () => Market.commonDeal(ConSaleManager.op.askPageAdd, 1),
        ["select"] = () => Gate.Send(MSG_TRADE_QUERY_BYNAME),
        ["itemBuy"] = Buy,

        ["tradeDeal"] = () => EndDeal(TradeDealType.send),
        ["cancle"] = () => EndDeal(TradeDealType.take),
        ["bg"] = () => Gate.Send(MSG_TRADE_CHANGEDEAL_TYPE, TradeDealType.cancle),
        ["close_tips"] = () => Gate.Send(MSG_TRADE_CHANGEDEAL_TYPE, TradeDealType.close),
        ["left"] = () => Gate.Send(MSG_TRADE_CHANGEITEMCOUNT_TYPE, ItemCountChange.left),
        ["right"] = () => Gate.Send(MSG_TRADE_CHANGEITEMCOUNT_TYPE, ItemCountChange.right),
        ["max"] = () => Gate.Send(MSG_TRADE_CHANGEITEMCOUNT_TYPE, ItemCountChange.all),
        ["price_left"] = () => Gate.Send(MSG_TRADE_CHANGEITEMPRICE_TYPE, ItemPriceChange.left),
        ["price_right"] = () => Gate.Send(MSG_TRADE_CHANGEITEMPRICE_TYPE, ItemPriceChange.right),
    };

    static void Close()
    {
        NPCManager.Instance.createCamera(false);
        // If the market was opened for ePetSkillBook, this also opens the pet window.
        Market.CloseWindow();
        foreach (string window in (string[])["ui_tishu", "ui_tishu_jd", "ui_tishu_ok", "ui_xincun"]) UIManager.Instance.closeWindow(window);
    }

    static void Switch(Tab tab, Action show)
    {
        // Without a view the comparison is null != true, so show runs then too.
        if (_consaleView?.IsShown(tab) != true) show();
    }

    static void ShowTradePage()
    {
        // This only sends a request. The counts arrive later with NotifyConsaleSearchResult, which
        // stores them and sends MSG_CHOSSE_TRADETYPE.
        Market.AskItemNum(IdOfEntry(Market.selectObjName));
        Gate.Send(MSG_TRADE_SWTICHING_TABLE, Tab.trade);
        Gate.Send(MSG_TRADE_SELECT_TYPE, Market.selectObjName);
    }

    static void ShowSalePage()
    {
        UIManager.Instance.ResetTopCameraCullingMask();
        Gate.Send(MSG_TRADE_SWTICHING_TABLE, Tab.sale);
    }

    static void Buy()
    {
        // This may send the purchase, ask for confirmation, refuse with a message, or do nothing
        // if no listing was tapped; the level list is hidden in each case.
        Market.ItemBuy();
        Gate.Send(MSG_TRADE_SHOWLEVEL, false);
    }

    static void EndDeal(TradeDealType how)
    {
        Gate.Send(MSG_TRADE_CHANGEDEAL_TYPE, how);
        TipsManager.Instance.CloseAllTipsUI();
    }

    static void Recharge()
    {
        UIManager.canOpenWindow = true;
        Market.CloseWindow();
        ShopManager.Instance.AskData();
        ShopManager.Instance.OpenShopWindow(ShopManager.RechargePage, 0);
        ShopManager.Instance.isBagOpen = true;
    }
}
