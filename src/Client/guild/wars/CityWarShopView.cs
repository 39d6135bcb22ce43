/*
 * Shows the offers of the merit shop and sends the player's purchases. CityWarShopView builds one
 * CityWarShopItem per configured offer when it wakes, and refreshes the purse labels while it is
 * enabled. A click on a row checks the player's means and then asks the server through LuaAction.
 */
namespace Qinglan;

/// <summary>The shop in which the player spends the merit that he has earned in the war for the city.</summary>
sealed class CityWarShopView : UIBase
{
    public const string Window = "ui_king_shop";

    public override void Wake() => RefreshItems();

    public override void OnEnable()
    {
        base.OnEnable();
        FollowWealth(RefreshAsset);
    }

    public void RefreshItems() => ViewHelper.FormatTemplate(F("ItemPanel/1"), F("ItemPanel/Grid"),
        [.. ConfigDataManager.GetInstance().GetCityBattleShop().getData().Values],
        (CityBattleShopData offer, Node row) => row.Get<CityWarShopItem>().FillInfo(offer, ItemTemplate.Of(offer.itemID)));

    /// <summary>
    /// The node named Gold shows Crystal. Without a character asset the labels are given null.
    /// </summary>
    public void RefreshAsset()
    {
        var purse = CharacterPlayer.character_asset;
        Node.SetLabel("Buttom/Diamond/Label", purse?.diamond);
        Node.SetLabel("Buttom/Gold/Label", purse?.Crystal);
        Node.SetLabel("Buttom/battle/Label", purse?.BattleAchievement);
    }
}

sealed class CityWarShopItem : Component
{
    public void FillInfo(CityBattleShopData data, ItemTemplate item)
    {
        // An offer's own name takes precedence; without one the item's name is shown.
        Node.SetLabel("Title", data.Name.Length > 0 ? data.Name : item.name);
        Node.SetLabel("NowPrice/Num", data.Cost);
        Node.Get<ItemCell>("Item").Show(data.itemID);
        // The handler is assigned, not added, so filling a row again replaces the old offer.
        Node.Find("Button_Buy").Events.Click = _ => OnClickExchangeBtn(data);
    }

    static void OnClickExchangeBtn(CityBattleShopData offer)
    {
        // The request names the offer by its own ID, not by that of the item, and nothing is
        // deducted here.
        if (ViewHelper.CheckIsHava(offer.ResourceType, offer.Cost, true)) LuaAction.sendAction(GuildActions.BuyForMerit, (uint)offer.ID, 0);
    }
}
