/*
 * Shows the offers of the guild's shop in rows of two, and a panel for choosing how many pieces to
 * buy. The selected offer and the count live in GuildManager, not in the panel. A click sends a
 * message, the mediator passes it to the manager or the view, and the display methods read the
 * manager's state. The buy panel keeps only the price, which it needs for the sum.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class GuildShopView : UIBase
{
    public const string Window = "ui_guild_shop";

    [Child("BuyPanel")] GuildShopDisplayBuy buyPanel = null!;

    static GuildManager Guild => GuildManager.Instance;

    public override ViewMediator Register() => new GuildShopMediator(this);

    public override void OnEnable()
    {
        base.OnEnable();
        FollowWealth(ShopDisplayMoney);
        FollowDay(updateCostContribution);
    }

    /// <summary>Shows the bag again, if it was hidden when the shop opened.</summary>
    public static void BringBagBack()
    {
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.DisplayInfo;
        UIManager.Instance.SetActiveUI("ui_bag", true);
        Gate.Send(MSG_BAG_SHOWCAREERMODEL);
    }

    /// <summary>
    /// Draws the offers and returns to the top of the list. ShowNewLevel calls ShowOffers alone, so
    /// the scroll position is not reset there.
    /// </summary>
    public void ShopDisplayTable()
    {
        ShowOffers();
        F<ScrollView>("ItemPanel").Reset();
    }

    public void ShowOffers()
    {
        // Each row takes two offers: 5 offers fill 3 rows, and the last one has no second offer.
        ViewHelper.FormatTemplate<GuildShopVo>(F("ItemPanel/DoubleItem"), F("ItemPanel/Grid"), Guild.GuildShopList, ShopDisplayItem);
        Node.SetLabel("Buttom/level", Guild.IsTopLevel ? "目前帮派等级已达最高等级"
            : $"目前帮派等级为 {ColorConst.Format(ColorConst.Color_green, Guild.InfoGuildLevel)} 级，下一级可以购买更多物品");
    }

    public void ShopDisplayMoney() => Node.SetLabel("Buttom/Label", ShopActiveManager.Instance.GetNum((int)eGoldType.BangPaiGongXian));
    public void updateCostContribution() => Node.SetLabel("Buttom/cost/Label/Label", $"{Guild.CostContribute}/{Guild.max_cost}");
    public void ShopHideBuyPanel() => buyPanel.DisplayPanel(false);
    public void ShopDisplayBuyPanelCount() => buyPanel.DisplayBuyCount(Guild.ShopSelectItemBuyCount);

    public void ShopDisplayBuyPanel()
    {
        // Without a selected offer the panel stays as it is.
        if (Guild.ShopSelectItem is not { } offer) return;
        buyPanel.DisplayPanel(true);
        // Has to run before the count is shown, because it stores the price that the sum is
        // calculated with.
        buyPanel.DisplayInfo(offer);
        ShopDisplayBuyPanelCount();
    }

    static void ShopDisplayItem(GuildShopVo item1, GuildShopVo? item2, Node pair)
    {
        pair.Get<GuildShopDisplayItem>("0").ShopDisplayInfo(item1);
        // Switched in both directions, so that a slot hidden earlier appears again when it gets an
        // offer.
        pair.Find("1").Active = item2 is not null;
        if (item2 is not null) pair.Get<GuildShopDisplayItem>("1").ShopDisplayInfo(item2);
    }
}

sealed class GuildShopDisplayItem : Component
{
    /// <summary>The ID of the offer in the shop's table.</summary>
    public new int Id { get; private set; }

    public void ShopDisplayInfo(GuildShopVo offer)
    {
        // Kept for the click on Button_Buy, which reads it from this component to tell the manager
        // which offer is meant.
        Id = offer.Id;
        // Decides between the button and the hint: an offer for level 3 shows only the hint in a
        // guild of level 2, and only the button from level 3 on.
        bool sold = GuildManager.Instance.InfoGuildLevel >= offer.SellGuildLevel;
        Node.Get<ItemCell>("Item").Show(offer.ItemId);
        Node.SetLabel("Title", ItemTemplate.Of(offer.ItemId).name);
        // The number appears only for offers priced in gongxiandu; for any other currency the
        // field is emptied.
        Node.SetLabel("NowPrice/Num", offer.SellMoneyType == eGoldType.gongxiandu ? offer.ResourceNum : "");
        Node.SetLabel("Label", $"需要{offer.SellGuildLevel}级开启");
        (Node.Find("Button_Buy").Active, Node.Find("Label").Active) = (sold, !sold);
    }
}

/// <summary>The panel in which the player chooses how many pieces of an offer he buys.</summary>
sealed class GuildShopDisplayBuy : Component
{
    /// <summary>
    /// The price of one piece, set by DisplayInfo and multiplied by DisplayBuyCount: 30 for a piece
    /// and a count of 4 give 120.
    /// </summary>
    int Price;

    public override void Wake() => Node.Get<TextInput>("Count/InputCount").Changed = OnBuyCountSubmit;
    public void DisplayPanel(bool isShow) => Node.Active = isShow;

    public void DisplayInfo(GuildShopVo offer)
    {
        Node.Get<ItemCell>("Item/cell").Show(offer.ItemId);
        Node.SetLabel("Item/Name", offer.Name != "" ? offer.Name : ItemTemplate.Of(offer.ItemId).name);
        Node.SetLabel("Item/price", Price = offer.ResourceNum);
    }

    public void DisplayBuyCount(int count)
    {
        Node.Get<TextInput>("Count/InputCount").Text = $"{count}";
        Node.SetLabel("Count/sumPrice", Price * count);
    }

    /// <summary>Sets the typed count. As long as the text is no number, the count stays as it is.</summary>
    static void OnBuyCountSubmit(string typed)
    {
        // A count equal to the stored one sends nothing, so writing the stored count into the
        // field starts no new round of messages.
        if (Cells.TryInt(typed, out int count) && count != GuildManager.Instance.ShopSelectItemBuyCount)
            Gate.Send(MSG_COMMON_NOTIC_SHOP_SET_BUY_COUNT, count);
    }
}

sealed class GuildShopMediator(GuildShopView view) : ViewMediator<GuildShopView>(view, MediatorName.GUILD_SHOP_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_COMMON_NOTICE_SHOP_DISPLAYTABLE] = _ => View.ShopDisplayTable(),
        // This notification is also sent when the guild has reached a new level, which opens new offers.
        [MSG_COMMON_NOTICE_CENTER_DISPLAYTABLE] = _ => ShowNewLevel(),
        [MSG_COMMON_NOTICE_SHOP_SETBUYITEM] = With<int>(GuildManager.Instance.ShopSetBuyItem),
        [MSG_COMMON_NOTICE_DISPLAY_BUYINFO] = _ => View.ShopDisplayBuyPanel(),
        [MSG_COMMON_NOTICE_SHOP_BUYCOUNT] = _ => View.ShopDisplayBuyPanelCount(),
        [MSG_COMMON_NOTICE_SHOP_BUYPANEL_OPTION] = With<bool>(Decide),
        [MSG_COMMON_NOTICE_SHOP_DISPLAY_MONEY] = _ => View.ShopDisplayMoney(),
        [MSG_COMMON_NOTIC_SHOP_SET_BUY_COUNT] = With<int>(GuildManager.Instance.ShopSetBuyCount),
        [MSG_UPDATE_COST_CONTRIBUTION] = _ => View.updateCostContribution(),
    };

    void ShowNewLevel()
    {
        // The list has to be rebuilt first, because ShowOffers draws what the manager holds.
        GuildManager.Instance.initGuildShopList(GuildManager.Instance.NextGuildLevel);
        View.ShowOffers();
    }

    /// <summary>
    /// The manager is told of both answers. Only a refusal hides the panel here; after a purchase
    /// this method leaves it open.
    /// </summary>
    void Decide(bool buys)
    {
        if (!buys) View.ShopHideBuyPanel();
        GuildManager.Instance.ShopBuyItemOption(buys);
    }
}

sealed class BtnGuildShopMsg : Buttons
{
    /// <summary>
    /// The buttons of an offer and of the buy panel share this table. Button_Buy needs a
    /// GuildShopDisplayItem on its parent node to find the offer.
    /// </summary>
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["Btn_Close"] = Close,
        ["Button_Buy"] = () => Gate.Send(MSG_COMMON_NOTICE_SHOP_SETBUYITEM, Node.Parent!.Get<GuildShopDisplayItem>().Id),
        ["Button_Add"] = () => Step(1),
        ["Button_Minus"] = () => Step(-1),
        ["Button_Max"] = () => Step(ShopRules.MostAtOnce),
        ["Button_BuyItem"] = () => Gate.Send(MSG_COMMON_NOTICE_SHOP_BUYPANEL_OPTION, true),
        ["Button_Cancel"] = () => Gate.Send(MSG_COMMON_NOTICE_SHOP_BUYPANEL_OPTION, false),
    };

    /// <summary>
    /// Sends the new total, not the step: with a count of 5, Button_Minus sends 4. The sum is
    /// passed on as it is, and ShopSetBuyCount receives it.
    /// </summary>
    static void Step(int by) => Gate.Send(MSG_COMMON_NOTIC_SHOP_SET_BUY_COUNT, GuildManager.Instance.ShopSelectItemBuyCount + by);

    void Close()
    {
        CloseWindow();
        GuildShopView.BringBagBack();
    }
}
