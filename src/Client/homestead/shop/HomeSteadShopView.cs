/*
 * Shows the homestead's shop and its purchase panel, and turns clicks into changes of the shop's
 * state. A button sends a message through Gate, the mediator passes it to HomeSteadManager, and
 * the manager stores the change and sends another message, on which the mediator has the view
 * redraw. The picked offer and its count live in the manager, so the view reads them there on each
 * redraw.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The offers of the homestead's shop, two to a row.</summary>
sealed class HomeSteadShopView : UIBase
{
    public const string Window = "ui_homeSteadShop";

    [Child("BuyPanel")] HomeSteadShopDisplayBuy buyPanel = null!;

    static HomeSteadManager Home => HomeSteadManager.Instance;

    public override ViewMediator Register() => new HomeSteadShopMediator(this);

    public override void OnOpneUI(object? args) => FollowWealth(ShopDisplayMoney);

    public void ShopDisplayTable()
    {
        ViewHelper.FormatTemplate<HomeSteadShopVo>(F("ItemPanel/DoubleItem"), F("ItemPanel/Grid"), Home.HomeSteadShopList, ShopDisplayItem);
        F<ScrollView>("ItemPanel").Reset();
        // The shop counts as full once no crop needs a higher level than the homestead has. With
        // crops of levels 1 and 3, a homestead of level 2 still gets the hint to upgrade, and one
        // of level 3 does not. An empty list of crops counts as full too.
        F<Label>("Buttom/Background/level").Text = Home.getFarmCrops().TrueForAll(crop => crop.level <= Home._homeSteadBaseLevel) ? "商店等级已满"
            : ViewHelper.FormatLanguage("目前商店等级为{0}级，提升家园等级可以购买更多东西",
                ColorConst.Format(ColorConst.Color_Green, Home._homeSteadBaseLevel));
    }

    static void ShopDisplayItem(HomeSteadShopVo item1, HomeSteadShopVo? item2, Node row)
    {
        row.Get<HomeSteadShopDisplayItem>("0").ShopDisplayInfo(item1);
        // An odd number of offers leaves the last row without a second one: with 5 offers, the
        // third row shows only its left half.
        row.Find("1").Active = item2 is not null;
        if (item2 is not null) row.Get<HomeSteadShopDisplayItem>("1").ShopDisplayInfo(item2);
    }

    public void ShopDisplayBuyPanel()
    {
        if (Home.ShopSelectItem is not { } offer) return;
        buyPanel.DisplayPanel(true);
        // The offer must be shown before the count, as it sets the price by which the count is
        // multiplied. The other way round, the sum would use the price of the offer shown before.
        buyPanel.DisplayInfo(offer);
        ShopDisplayBuyPanelCount();
    }

    public void ShopDisplayBuyPanelCount() => buyPanel.DisplayBuyCount(Home.ShopSelectItemBuyCount);
    public void ShopHideBuyPanel() => buyPanel.DisplayPanel(false);

    public void ShopDisplayMoney()
    {
        // Both labels are blank while the player has no asset record.
        F<Label>("Buttom/Background/diamond").Text = $"{CharacterPlayer.character_asset?.diamond}";
        F<Label>("Buttom/Background/money").Text = $"{CharacterPlayer.character_asset?.gold}";
    }
}

/// <summary>
/// One offer in the table. It keeps the offer's id, so that the buy button below it can tell which
/// offer was clicked.
/// </summary>
sealed class HomeSteadShopDisplayItem : Component
{
    /// <summary>The id of the offer that is shown here.</summary>
    public new int Id { get; private set; }

    public void ShopDisplayInfo(HomeSteadShopVo offer)
    {
        Id = offer.Id;
        Node.Get<Label>("Title").Text = ItemTemplate.Of(offer.ItemId).name;
        Node.Get<Label>("desc").Text = ItemTemplate.Of(offer.ItemId).discription;
        Node.Get<ItemCell>("Item").Show(offer.ItemId);
        Node.Get<Image>("NowPrice/Icon").Sprite = SourceManager.getIconByType(offer.SellType) ?? "";
        Node.Get<Label>("NowPrice/Num").Text = $"{offer.ResourceNum}";
    }
}

/// <summary>The panel in which the count of a purchase is chosen.</summary>
sealed class HomeSteadShopDisplayBuy : Component
{
    /// <summary>
    /// The shown price of one piece, kept from DisplayInfo so that a new count needs only
    /// DisplayBuyCount. The purse is checked against SellPrice instead.
    /// </summary>
    int Price;

    /// <summary>
    /// A typed count goes straight to the manager, which limits it and announces it like one from
    /// the buttons.
    /// </summary>
    public override void Wake() => Node.Find("Count/InputCount").Events.Click =
        static field => Keypad.Open(field, ShopRules.MostAtOnce, HomeSteadManager.Instance.ShopSetBuyCount);

    public void DisplayPanel(bool show) => Active = show;

    public void DisplayInfo(HomeSteadShopVo offer)
    {
        Price = offer.ResourceNum;
        Node.Get<ItemCell>("Item").Show(offer.ItemId);
        Node.Get<Label>("Item/Name").Text = offer.Name;
        Node.Get<Label>("Item/price").Text = $"{Price}";
        Node.Get<Image>("Item/GoldIcon").Sprite = Node.Get<Image>("Count/GoldIcon").Sprite = SourceManager.getIconByType(offer.SellType) ?? "";
    }

    public void DisplayBuyCount(int count)
    {
        Node.Get<Label>("Count/InputCount/Label").Text = $"{count}";
        // At a price of 30, a count of 4 shows 120.
        Node.Get<Label>("Count/sumPrice").Text = $"{Price * count}";
    }
}

sealed class HomeSteadShopMediator(HomeSteadShopView view) : ViewMediator<HomeSteadShopView>(view, MediatorName.HOME_STEAD_SHOP_MEDOATOR)
{
    static HomeSteadManager Home => HomeSteadManager.Instance;

    /// <summary>
    /// The messages that set an item or a count carry the player's wish to the manager. Those that
    /// display, and the one for the count, come back from it once the state has changed. The one
    /// for the panel's option goes both ways.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_HOME_STEAD_SHOP_DISPLAYTABLE] = _ => View.ShopDisplayTable(),
        [MSG_HOME_STEAD_SHOP_SETBUYITEM] = With<int>(Home.ShopSetBuyItem),
        [MSG_HOME_STEAD_SHOP_DISPLAY_BUYINFO] = _ => View.ShopDisplayBuyPanel(),
        [MSG_HOME_STEAD_SHOP_BUYCOUNT] = _ => View.ShopDisplayBuyPanelCount(),
        [MSG_HOME_STEAD_SHOP_BUYPANEL_OPTION] = With<bool>(Decide),
        [MSG_HOME_STEAD_SHOP_DISPLAY_MONEY] = _ => View.ShopDisplayMoney(),
        [MSG_HOME_STEAD_SHOP_SET_BUY_COUNT] = With<int>(Home.ShopSetBuyCount),
    };

    void Decide(bool buy)
    {
        // Only a refusal hides the panel here. After a purchase, the manager sends the same
        // message with false, which leads back to this line.
        if (!buy) View.ShopHideBuyPanel();
        Home.ShopBuyItemOption(buy);
    }
}

sealed class BtnHomeSteadShopMsg : Buttons
{
    /// <summary>
    /// The buttons of the table and of the panel share this class. Button_Buy only picks an offer,
    /// and must lie directly below the node that has the HomeSteadShopDisplayItem; Button_BuyItem
    /// makes the purchase.
    /// </summary>
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["BtnCloseHomeShop"] = () => UIManager.Instance.closeWindow(HomeSteadShopView.Window),
        ["Button_Buy"] = () => Gate.Send(MSG_HOME_STEAD_SHOP_SETBUYITEM, Node.Parent!.Get<HomeSteadShopDisplayItem>().Id),
        ["Button_Add"] = () => Count(1),
        ["Button_Minus"] = () => Count(-1),
        ["Button_Max"] = () => Count(ShopRules.MostAtOnce),
        ["Button_BuyItem"] = () => Gate.Send(MSG_HOME_STEAD_SHOP_BUYPANEL_OPTION, true),
        ["Button_Cancel"] = () => Gate.Send(MSG_HOME_STEAD_SHOP_BUYPANEL_OPTION, false),
    };

    /// <summary>
    /// Sends the new total, not the step, and leaves the limits to the manager. At a count of 1,
    /// minus sends 0, which becomes 1 again; Button_Max overshoots and is cut to the limit.
    /// </summary>
    static void Count(int more) => Gate.Send(MSG_HOME_STEAD_SHOP_SET_BUY_COUNT, HomeSteadManager.Instance.ShopSelectItemBuyCount + more);
}
