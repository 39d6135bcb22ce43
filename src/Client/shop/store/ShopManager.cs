using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Opens the shop, keeps what the player has selected in it, and sends his purchases.</summary>
sealed partial class ShopManager
{
    public const string Window = "ui_shop", RechargeWindow = "ui_charge";
    public const int DiamondPage = 0, RechargePage = 3, AppearanceTab = 4, PackTab = 5;

    /// <summary>How many pieces of each limited offer the player has bought in its current period, by the ID of the offer.</summary>
    readonly Dictionary<int, int> _buyCountInfoHash = [];

    public static ShopManager Instance => One<ShopManager>.Instance;

    /// <summary>The selected page of the shop, and the selected tab on it.</summary>
    public int _selectTable, _selectIndex;
    public ShopVo? SelectItem { get; private set; }
    public int SelectItemBuyCount { get; set; }
    /// <summary>The currency for prices in diamonds: 0 for diamonds, 1 for bound diamonds.</summary>
    public int isOrNotBind;
    /// <summary>True if the bag opens again when the player closes the shop.</summary>
    public bool isBagOpen;
    /// <summary>True if the player has just selected an offer whose limit is not shown yet.</summary>
    public bool isFx;
    /// <summary>The word for the period of the limit (day, week or month) in the cell that was drawn last.</summary>
    public string te = "";

    // The values that the panel for buying shows. The question before a gift shows the same ones.
    public int _curPrice, itemnum, itemhbnum;
    public string itemicon = "", itemname = "", itemhbs = "";
    public int shopsongFriendId;

    // ---- opening

    /// <param name="table">The page to open; -1 to keep the selected page and only request its offers.</param>
    public void AskShopData(int table, int index)
    {
        if (table != -1)
        {
            _selectTable = table;
            _selectIndex = index;
        }
        if (!ShopTypeHash.TryGetValue(GetSelectedShopType(), out var offers)) return;
        if (offers.Count == 0) new GCAskShopTemp().Send();
        else if (table != -1)
        {
            UIManager.canOpenWindow = true;
            OpenShopWindow(table, index);
        }
    }

    public void AskData()
    {
        if (ShopTypeHash[SellShopType.HotSell].Count == 0) new GCAskShopTemp().Send();
    }

    public void OpenShopWindow(int table, int index) => UIManager.Instance.openWindowAsy<ShopView>(Window, complete: _ =>
    {
        Gate.Send(MSG_SHOP_DISPLAY_INDEX);
        Gate.Send(MSG_SHOP_DISPLAY_MAIN_TABEL_CKS, table);
        if (table == RechargePage) ShowRecharge(withAwards: index == 1);
        if (table != DiamondPage || index != AppearanceTab) return;
        Gate.Send(MSG_SHOP_SHOW_RIGHT_DENG, true);
        GetChildTable();
    });

    /// <summary>The recharge window takes the place of the offers.</summary>
    public void ShowRecharge(bool withAwards = false)
    {
        Gate.Send(MSG_SHOP_DISPLAY_MAIN_TABEL_CKS, RechargePage);
        Gate.Send(MSG_CLOSE_SHOPITEM, false);
        Gate.Send(MSG_SHOP_SHOW_RIGHT_DENG, false);
        UIManager.canOpenWindow = true;
        RechargeManager.Instance.OpenRecharge();
        if (withAwards) UIManager.Instance.ViewOf<ChargeTempView>(RechargeWindow)?.OpenChargeAwardWnd();
    }

    /// <summary>Opens "BuyPanel" with an offer of this item.</summary>
    public void OfferItem(int itemId)
    {
        if (FindPayableOffer(itemId) is { } offer) UIManager.Instance.openWindow(UiNameConst.ui_buypanel, false, offer);
        else ViewHelper.DisplayMessageLanguage("shop_not_sold");
    }

    public void AddRMB() { }

    // ---- choosing

    public void TabelSwting(int table)
    {
        _selectTable = table;
        IndexSwting(0);
    }

    public void IndexSwting(int index)
    {
        _selectIndex = index;
        Gate.Send(MSG_SHOP_DISPLAY_INDEX);
    }

    public void SetBuyItem(int id)
    {
        if (FindShopVo(id) is not { } offer) return;
        BtnModelManager.Instance.smortsort = offer.smallSort;
        SelectItem = offer;
        SelectItemBuyCount = WithinLimit(offer, 1);
        Gate.Send(MSG_SHOP_DISPLAY_BUY_INFO);
    }

    /// <summary>Sets the count for the selected offer. It becomes 0 if the player has used up the offer's limit.</summary>
    public void SetBuyCount(int count)
    {
        if (SelectItem is not { } offer) return;
        SelectItemBuyCount = WithinLimit(offer, Math.Min(Math.Max(count, 1), (FindVoByItemId(offer.ItemId) ?? offer).ItemMaxBuyNum));
        Gate.Send(MSG_SHOP_DISPLAY_BUY_COUNT);
    }

    public int GetMaxBuyCount()
    {
        if (SelectItem is not { } offer) return 1;
        int bound = (int)Cost.BalanceOf(eGoldType.bindDiamond);
        return offer is { SellMoneyType: eGoldType.zuanshi, SellPrice: > 0 } && bound > Cost.BalanceOf(eGoldType.zuanshi)
            ? bound / offer.SellPrice
            : Affordable(offer);
    }

    /// <summary>The number of pieces that the player can pay for at the list price; 1 for a currency that the shop does not show.</summary>
    public static int Affordable(ShopVo offer) =>
        offer.SellMoneyType is not (eGoldType.gold or eGoldType.zuanshi or eGoldType.shuijing) ? 1
        : offer.SellPrice == 0 ? 0
        : ViewHelper.GetCurrencyByType(offer.SellMoneyType) / offer.SellPrice;

    // ---- buying

    public void BuyItemOption(bool isBuy)
    {
        if (!isBuy || SelectItem is not { } offer) return;
        Buy(offer, SelectItemBuyCount, (float)SelectItemBuyCount * offer.SellPrice * offer.fDiscount / 100);
    }

    /// <param name="sum">The sum that the player must have.</param>
    public void Buy(ShopVo offer, int count, float sum)
    {
        if (!CheckCount(offer, count)) return;
        if (!BagManager.Instance.CheckCanAddItemToBag((uint)offer.ItemId, count))
        {
            ViewHelper.DisplayMessageLanguage("bag_space_not_enough");
            return;
        }
        if (!CanPay(offer, count, sum) && offer.RmbPrice <= 0) return;
        byte style = (byte)(offer.SellMoneyType == eGoldType.zuanshi ? isOrNotBind : 0);
        new GCAskBuyShopItem { m_unShopItemID = (uint)offer.Id, u16ShopNum = (ushort)count, uByteStyle = style }.Send();
        AudioManager.Instance.PlayUIAudio(UIMusicEffect_Type.UIMusicType_Use_Item_Success);
    }

    /// <summary>Whether the player can pay the sum. If not, he is told which currency he lacks, and outside the shop also whether he could pay with
    /// bound diamonds there.</summary>
    public bool CanPay(ShopVo offer, int count, float sum)
    {
        bool pointsToShop = !UIManager.Instance.isWindowOpen(Window)
            && OffersOf(offer.ItemId, count).Any(other => BoundWouldDo(other, (float)count * other.PaidPrice));
        if (ViewHelper.CheckIsHava(offer.SellMoneyType, sum, showMsg: !pointsToShop)) return true;
        if (pointsToShop) ViewHelper.DisplayMessageLanguage("shop_takes_bound", ViewHelper.GetCurrentNameByType(offer.SellMoneyType));
        return false;
    }

    /// <summary>Whether the player could pay with bound diamonds. They are accepted for every offer in diamonds, but only in the shop's own
    /// window.</summary>
    public static bool BoundWouldDo(ShopVo offer, float sum) =>
        offer.SellMoneyType == eGoldType.zuanshi && Cost.BalanceOf(eGoldType.bindDiamond) >= sum;

    /// <summary>False if the count is 0. The player is then told why he can't buy anything.</summary>
    public bool CheckCount(ShopVo offer, int count)
    {
        if (count > 0) return true;
        ViewHelper.DisplayLanguage(WithinLimit(offer, 1) < 1 ? "shop_limit_reached" : "shop_no_count");
        return false;
    }

    // ---- limits

    public int FindCountByIDInBuyCountHash(int id) => _buyCountInfoHash.GetValueOrDefault(id);
    public int LeftOf(ShopVo offer) => offer.canBuyNum - FindCountByIDInBuyCountHash(offer.Id);
    public int WithinLimit(ShopVo offer, int count) => offer.canBuyNum > 0 ? Math.Min(count, LeftOf(offer)) : count;

    /// <summary>Stores how much the player has bought of the limited offers. An empty text clears all counts, any other text only changes the offers
    /// that it names.</summary>
    public void ProcessBuyCount(string text)
    {
        if (text.Length == 0) _buyCountInfoHash.Clear();
        foreach (string entry in text.Split('|'))
            if (entry.Split(',') is [var first, var second, ..] && int.TryParse(first, out int id) && int.TryParse(second, out int count))
                _buyCountInfoHash[id] = count;
        Gate.Send(MSG_SHOP_LIMIT_COUNT_REFRESH);
    }

    public void AddBuyCount(int id, int count)
    {
        _buyCountInfoHash[id] = count;
        Gate.Send(MSG_SHOP_LIMIT_COUNT_REFRESH);
    }
}
