using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Opens the shop, keeps what the player has chosen in it, and buys that.</summary>
sealed partial class ShopManager
{
    public const string Window = "ui_shop", RechargeWindow = "ui_charge";
    public const int DiamondPage = 0, RechargePage = 3, AppearanceTab = 4, PackTab = 5;

    /// <summary>By the id of the offer, in its current period.</summary>
    readonly Dictionary<int, int> _buyCountInfoHash = [];

    public static ShopManager Instance => One<ShopManager>.Instance;

    /// <summary>The page, and the tab on it.</summary>
    public int _selectTable, _selectIndex;
    public ShopVo? SelectItem { get; private set; }
    public int SelectItemBuyCount { get; set; }
    /// <summary>What a price in diamonds is paid with: 0 diamonds, 1 bound diamonds.</summary>
    public int isOrNotBind;
    /// <summary>Closing the shop opens the bag again.</summary>
    public bool isBagOpen;
    /// <summary>The limit of a newly chosen offer has yet to be shown.</summary>
    public bool isFx;
    /// <summary>The word for the period of the limit that a cell has drawn last.</summary>
    public string te = "";

    // What the buy panel shows; the question before a gift repeats it.
    public int _curPrice, itemnum, itemhbnum;
    public string itemicon = "", itemname = "", itemhbs = "";
    public int shopsongFriendId;

    // ---- opening

    /// <param name="table">-1 keeps the chosen tab, and only fetches its offers.</param>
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

    /// <summary>A limit that is used up leaves 0.</summary>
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

    /// <summary>How many the balance pays for at the list price; 1 in a currency that the shop does not show.</summary>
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

    /// <param name="sum">What the balance must hold.</param>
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

    /// <summary>If not, the player is told what he lacks, and whether bound diamonds would do. The shop itself asks him then what to do.</summary>
    public bool CanPay(ShopVo offer, int count, float sum)
    {
        bool pointsToShop = !UIManager.Instance.isWindowOpen(Window)
            && OffersOf(offer.ItemId, count).Any(other => BoundWouldDo(other, (float)count * other.PaidPrice));
        if (ViewHelper.CheckIsHava(offer.SellMoneyType, sum, showMsg: !pointsToShop)) return true;
        if (pointsToShop) ViewHelper.DisplayMessageLanguage("shop_takes_bound", ViewHelper.GetCurrentNameByType(offer.SellMoneyType));
        return false;
    }

    /// <summary>Bound diamonds pay for each offer in diamonds, but only the shop itself lets the player choose them.</summary>
    public static bool BoundWouldDo(ShopVo offer, float sum) =>
        offer.SellMoneyType == eGoldType.zuanshi && Cost.BalanceOf(eGoldType.bindDiamond) >= sum;

    /// <summary>If there is nothing to buy, the player is told why.</summary>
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

    /// <summary>An empty text clears all counts; any other changes only those that it names.</summary>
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
