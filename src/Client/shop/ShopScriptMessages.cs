/*
 * Maps four script types of server messages to static handlers that open, refresh or close the
 * exchange windows and special shops. What param2, param3, param4 and text mean differs from
 * handler to handler.
 */
namespace Qinglan;

/// <summary>Messages of the server about exchanging currencies, and about some special shops.</summary>
sealed class ShopScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All =>
    [
        new(ScriptType.CloseExchange, CloseExchange),
        new(ScriptType.OfferQuickly, OfferQuickly),
        new(ScriptType.OpenTokenShop, OpenActiveShop),
        new(ScriptType.Barter, Barter),
    ];

    static void CloseExchange(NotifyClientLuaMsg m)
    {
        UIManager.Instance.closeWindow("ui_CoinChange");
        UIManager.Instance.closeWindow("ui_yuanbaoChange");
    }

    static void OfferQuickly(NotifyClientLuaMsg m)
    {
        // A nonzero param4 updates the quick purchase with the same three values that otherwise
        // open it.
        if (m.param4 != 0) QuickBuy.RefreshQuickWnd(m.param2, m.text, m.param3);
        else QuickBuy.OpenWindow(m.param2, m.text, m.param3);
    }

    static void OpenActiveShop(NotifyClientLuaMsg m)
    {
        // The message is stored in the manager before the window opens, because the opening call
        // passes on only the page index.
        var shop = ShopActiveManager.Instance;
        shop.curPageIndex = (int)m.param2;
        shop.curResourceType = (int)m.param3;
        shop.pageData = m.text;
        shop.OpenActiveShopWindow(shop.curPageIndex);
    }

    static void Barter(NotifyClientLuaMsg m)
    {
        const string window = LingChenShopView.Window;
        const uint open = 0, bought = 1, restocked = 2;
        if (m.param3 == open) UIManager.Instance.openWindow(window, isCloseAll: false);
        // Only "open" creates the window. The news of a purchase or restock is dropped if the
        // player has closed the shop.
        if (UIManager.Instance.ViewOf<LingChenShopView>(window) is not { } view) return;
        switch (m.param3)
        {
            case open:
                view.DuiHuanActionId = m.param2;
                view.ShowShop(m.text);
                break;
            case bought: view.BuySuc(m.text); break;
            case restocked: view.ReBuyed(); break;
        }
    }
}
