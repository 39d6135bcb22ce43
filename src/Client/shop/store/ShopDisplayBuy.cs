using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The panel beside the shop's list. It shows the selected offer with the count and the sum, and the questions before a purchase.</summary>
sealed class ShopDisplayBuy : Component
{
    [Child("NewBuyPanel")] Node panel = null!;
    [Child("NewBuyPanel/Item/DesLabel/lines")] ScrollView description = null!;
    [Child("NewBuyPanel/tradeSure")] Node question = null!;
    [Child("NewBuyPanel/tradeSureDiamond")] Node diamondQuestion = null!;
    [Child("NewBuyPanel/tradeSureDiamond/lingyuBuy/selectSprite")] Node diamondMark = null!;
    [Child("NewBuyPanel/tradeSureDiamond/bindLingYuBuy/selectSprite")] Node boundMark = null!;

    public new int Id { get; set; }
    public int Price { get; set; }
    public int BuyCount { get; set; }
    /// <summary>The sprite of the currency in which the offer is sold.</summary>
    public string glodeIcon = "";
    /// <summary>How many pieces of the item the player has in his bag.</summary>
    public uint itemnum;

    static ShopManager Shop => ShopManager.Instance;

    public override void Wake()
    {
        Bind(OkBtn, "tradeSure/Sure", "tradeSureDiamond/SureDiamond");
        Bind(CancleBtn, "tradeSure/Cancel", "tradeSureDiamond/CancelDiamond");
        Bind(GoToCharge, "isOrNotGoToCharge/SureCharge");
        Bind(CloseGoToChargeWnd, "isOrNotGoToCharge/CancelCharge");
        diamondMark.Parent!.Events.Click = boundMark.Parent!.Events.Click = CheckLingYuOrBindLingYu;

        void Bind(Action action, params string[] buttons)
        {
            foreach (string path in buttons) panel.Find(path).Events.Click = _ => action();
        }
    }

    public void DisplayPanel(bool show) => panel.Active = show;

    public void ShowSong(int gift)
    {
        if (gift is 0 or 1) panel.Find("SongBtn").Active = gift == 1;
    }

    public void DisplayInfo(string name, string border, string icon, string currencyIcon, int price, string words,
        eGoldType currency, bool realMoney)
    {
        bool diamonds = currency == eGoldType.zuanshi;
        (glodeIcon, Price) = (currencyIcon, price);
        Shop._curPrice = price;
        Shop.itemicon = icon;
        Shop.itemname = name;
        Shop.itemhbs = currencyIcon;
        ShowGoods(diamonds ? diamondQuestion : question, border);
        OfferPanel.ShowItem(panel, name, border, icon, currencyIcon, price, realMoney);
        description.Reset();
        Text("Item/DesLabel/lines/Label", $"[523c27ff]{words}");
        panel.Get<Image>("Count/AllIcon").Sprite = currencyIcon;
        panel.Find("Count/allBindPrice").Active = diamonds;
        RefNum(currency);
    }

    /// <summary>Shows the selected item in a question.</summary>
    public static void ShowGoods(Node box, string border)
    {
        box.Get<Image>("item").Sprite = border;
        box.Get<Image>("item/icon").Texture = SourceManager.Instance.getTextByIconName(Shop.itemicon);
        box.Get<Label>("item/desc").Text = Shop.itemname;
        box.Get<Image>("item/yuanbao").Sprite = Shop.itemhbs;
    }

    public static void ShowSum(Node box) =>
        (box.Get<Label>("item/num").Text, box.Get<Label>("item/yuanbao/num").Text) = ($"{Shop.itemnum}", $"{Shop.itemhbnum}");

    public static string Shownum(eGoldType currency) =>
        currency is eGoldType.gold or eGoldType.zuanshi or eGoldType.shuijing or eGoldType.bindDiamond ? $"{Cost.BalanceOf(currency)}" : "0";

    public void RefNum(eGoldType currency)
    {
        Text("Count/allPrice", Shownum(currency));
        Text("Count/allBindPrice", Shownum(eGoldType.bindDiamond));
    }

    public void DisplayBuyCount(int count, bool realMoney)
    {
        Shop.itemnum = BuyCount = count;
        if (!realMoney) Shop.itemhbnum = Price * count;
        OfferPanel.ShowCount(panel, count, Price, realMoney);
        ShowSum(question);
        ShowSum(diamondQuestion);
    }

    public void ShowHaveItemNum(ShopVo offer)
    {
        panel.Get<Image>("Item/label_y/GoldIcony").Sprite = panel.Get<Image>("Item/label_z/GoldIconz").Sprite = glodeIcon;
        Text("Item/label_y/backy/pricey", $"{offer.SellPrice}");
        Text("Item/label_z/backz/pricez", $"{offer.PaidPrice}");
        itemnum = ItemManager.GetInstance().GetItemNumById((uint)offer.ItemId);
        Text("Item/HaveItem", IsOwnedForGood(offer) ? "已拥有" : $"已拥有{itemnum}个");
    }

    /// <summary>True if the player already owns what the item unlocks, such as a mount or clothes without a time limit.</summary>
    static bool IsOwnedForGood(ShopVo offer) => ItemTemplate.Of(offer.ItemId).itemType switch
    {
        eItemType.eMountUnLock => MountManager.Instance.getUnlockMount(offer.modelid - 1) != MountManager.Locked,
        eItemType.eFashionCloth => FashionManager.Instance.Find((uint)offer.modelid) is { isActive: true, RemainTime: < 0 },
        eItemType.eZhuangBan => ZhuangBanManager.Instance.IsOwnedForGood(offer.modelid),
        _ => WingManager.Instance.IsUnlockedBy(offer.ItemId),
    };

    /// <summary>Shows or hides the two lines with the list price and the discounted price.</summary>
    public void OpenOrCloseZ(bool show) => panel.Find("Item/label_y").Active = panel.Find("Item/label_z").Active = show;

    /// <summary>Shows or hides a question. If it lets the player choose between diamonds and bound diamonds, diamonds are selected at
    /// first.</summary>
    public void ShowQuestion(bool show, bool withChoice)
    {
        if (withChoice) ChooseDiamonds(bound: false);
        (withChoice ? diamondQuestion : question).Active = show;
    }

    public void CheckLingYuOrBindLingYu(Node choice) => ChooseDiamonds(bound: choice.Name == "bindLingYuBuy");

    public void OkBtn()
    {
        Gate.Send(MSG_SHOP_BUY_PANEL_OPTION, true);
        Gate.Send(MSG_SHOP_PLAYER_MONERY_NUM);
        CancleBtn();
    }

    public void CancleBtn() => Gate.Send(MSG_DISSURE_BUY, false);
    public void CloseGoToChargeWnd() => Gate.Send(MSG_OPEN_ISORNOT_CHARGE, false);

    public void GoToCharge()
    {
        CloseGoToChargeWnd();
        UIManager.canOpenWindow = true;
        Shop.AskData();
        // If the shop is open, the recharge window opens above it, so that the player's selection in the shop stays.
        if (UIManager.Instance.isWindowOpen(ShopManager.Window)) RechargeManager.Instance.OpenRecharge();
        else Shop.OpenShopWindow(ShopManager.RechargePage, 0);
        Shop.isBagOpen = false;
    }

    /// <summary>Resets the choice to diamonds. Other windows that buy for diamonds use the same setting.</summary>
    public override void OnDisable() => ChooseDiamonds(bound: false);

    /// <summary>Selects diamonds or bound diamonds. Bound diamonds have no sprite like other currencies, so the picture of their item is
    /// shown.</summary>
    void ChooseDiamonds(bool bound)
    {
        Shop.isOrNotBind = bound ? 1 : 0;
        diamondMark.Active = !bound;
        boundMark.Active = bound;
        diamondQuestion.Get<Image>("item/yuanbao").Texture = bound
            ? SourceManager.Instance.getTextByIconName(ItemTemplate.Of(CurrencyItems.First + (int)eGoldType.bindDiamond).icon) : null;
    }

    void Text(string path, string text) => panel.Get<Label>(path).Text = text;
}
