/*
 * Keeps the offers of the homestead's shop, the picked offer and the count to buy. Each change is
 * stored first and then announced through Gate, because the view's handlers read the new state
 * from this manager and not from the message.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>An offer of the homestead's shop.</summary>
/// <param name="ResourceNum">The price that is shown.</param>
/// <param name="SellPrice">The price against which the purse is checked.</param>
sealed record HomeSteadShopVo(int Id, string Name, eGoldType SellType, int DisplayId, int ItemId, int ResourceNum, int SellPrice);

// The shop. The server names its offers, and checks each purchase.
partial class HomeSteadManager
{
    public List<HomeSteadShopVo> HomeSteadShopList { get; } = [];
    public HomeSteadShopVo? ShopSelectItem { get; private set; }
    public int ShopSelectItemBuyCount { get; private set; } = 1;

    public static int ShopSortId(HomeSteadShopVo a, HomeSteadShopVo b) => a.DisplayId.CompareTo(b.DisplayId);

    public HomeSteadShopVo? ShopFindShopVo(int id) => HomeSteadShopList.Find(offer => offer.Id == id);
    public void initHomeShopList() => HomeSteadShopList.Clear();

    public void OpenWindowHomeShop()
    {
        FastOpenManager.Open(HomeSteadShopView.Window);
        initHomeShopList();
        Gate.Send(MSG_HOME_STEAD_SHOP_DISPLAYTABLE);
    }

    public void ShopSetBuyItem(int id)
    {
        // An id that no offer has sets the pick to null. The panel then isn't opened, and a
        // purchase does nothing.
        ShopSelectItem = ShopFindShopVo(id);
        ShopSelectItemBuyCount = 1;
        Gate.Send(MSG_HOME_STEAD_SHOP_DISPLAY_BUYINFO);
    }

    public void ShopSetBuyCount(int count)
    {
        // Callers may pass any number: 0 becomes 1, and one above the limit becomes the limit.
        ShopSelectItemBuyCount = Math.Clamp(count, 1, ShopRules.MostAtOnce);
        Gate.Send(MSG_HOME_STEAD_SHOP_BUYCOUNT);
    }

    public void ShopBuyItemOption(bool isBuy)
    {
        if (!isBuy || ShopSelectItem is not { } offer) return;
        if (ViewHelper.CheckIsHava(offer.SellType, offer.SellPrice * ShopSelectItemBuyCount, true))
            LuaAction.sendAction(HomesteadActions.BuySeeds, (uint)offer.Id, (uint)ShopSelectItemBuyCount);
        else if (offer.ResourceNum < 1) return;
        // This message comes back to this method with false, after the mediator has hidden the
        // panel. The check of isBuy at the top ends that second pass.
        Gate.Send(MSG_HOME_STEAD_SHOP_BUYPANEL_OPTION, false);
    }
}
