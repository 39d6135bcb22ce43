namespace Qinglan;

/// <summary>The shops that the server's scripts keep.</summary>
sealed class ShopScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All => [new(22, CloseExchange), new(33, OfferQuickly), new(54, OpenActiveShop), new(68, Barter)];

    static void CloseExchange(NotifyClientLuaMsg m)
    {
        UIManager.Instance.closeWindow("ui_CoinChange");
        UIManager.Instance.closeWindow("ui_yuanbaoChange");
    }

    static void OfferQuickly(NotifyClientLuaMsg m)
    {
        if (m.param4 != 0) QuickBuy.RefreshQuickWnd(m.param2, m.text, m.param3);
        else QuickBuy.OpenWindow(m.param2, m.text, m.param3);
    }

    static void OpenActiveShop(NotifyClientLuaMsg m)
    {
        var shop = ShopActiveManager.Instance;
        (shop.curPageIndex, shop.curResourceType, shop.pageData) = ((int)m.param2, (int)m.param3, m.text);
        shop.OpenActiveShopWindow(shop.curPageIndex);
    }

    static void Barter(NotifyClientLuaMsg m)
    {
        const string window = "ui_LingChenShop";
        const uint open = 0, bought = 1, restocked = 2;
        if (m.param3 == open) UIManager.Instance.openWindow(window);
        if (UIManager.Instance.ViewOf<LingChenShopView>(window) is not { } view) return;
        switch (m.param3)
        {
            case open:
                view.DuiHuanActionId = (int)m.param2;
                view.ShowShop(m.text);
                break;
            case bought: view.BuySuc(m.text); break;
            case restocked: view.ReBuyed(); break;
        }
    }
}

partial class ShopActiveManager
{
    public int curPageIndex, curResourceType;
    public string pageData = "";

    public void OpenActiveShopWindow(int page) => UIManager.Instance.openWindow("ui_activeShopNew", false, page);
}

/// <summary>What the server's scripts need of the window that sells a few things on the spot.</summary>
[Unbuilt]
abstract class QuickBuy : UIBase
{
    const string Window = "ui_quick_buy";

    public static void OpenWindow(uint callbackId, string items, uint limit)
    {
        if (UIManager.Instance.isWindowOpen(Window)) return;
        UIManager.Instance.openWindow(Window, false);
        RefreshQuickWnd(callbackId, items, limit);
    }

    public static void RefreshQuickWnd(uint callbackId, string items, uint limit) =>
        UIManager.Instance.ViewOf<QuickBuy>(Window)?.Offer(callbackId, items, limit);

    protected abstract void Offer(uint callbackId, string items, uint limit);
}

/// <summary>What they need of the window of the shop that barters.</summary>
[Unbuilt]
abstract class LingChenShopView : UIBase
{
    public int DuiHuanActionId;

    public abstract void ShowShop(string text);
    public abstract void BuySuc(string text);
    public abstract void ReBuyed();
}
