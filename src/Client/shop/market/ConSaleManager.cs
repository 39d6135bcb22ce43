using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The market, on which players sell items and pets to each other. This file deals with its window, the player's own listings, and the
/// server's answers.</summary>
sealed partial class ConSaleManager
{
    public const string Window = "ui_trade";
    public const int MAX_NUM = MarketRules.PageSize, MAX_SALE_NUM = MarketRules.MostListings;

    public enum op { grounding, down, reGrounding, buyResult, askPageAdd, askPagePulse }

    public static ConSaleManager Instance => One<ConSaleManager>.Instance;

    /// <summary>The categories of the market. Each key is 100000 + 1000 * item type + detailed type.</summary>
    public Dictionary<int, ConSaleItem> ConsaleDic { get; } = [];
    public List<ConSaleVo> SelfSaleList { get; } = [];

    /// <summary>The purpose for which the window was opened.</summary>
    public eDialogSureType type;
    /// <summary>For scripts: the seconds until the end of the listing that <see cref="isOutOfDate"/> has last tested.</summary>
    public uint DateOutTime;

    // ---- the window

    /// <summary>Opens the window at once, not in a later frame, as callers choose a page or a category right afterwards.</summary>
    public void OpenWindow(eDialogSureType sureType)
    {
        type = sureType;
        UIManager.Instance.openWindowUI(Window, null);
    }

    /// <summary>Opens the market without a selected listing.</summary>
    public void OpenMarket()
    {
        SelectConSaleID = 0;
        OpenWindow(eDialogSureType.eNone);
    }

    public void CloseWindow()
    {
        UIManager.Instance.closeWindow(Window);
        if (type == eDialogSureType.ePetSkillBook) PetManager.Instance.OpenAimWindow(Table.Table1, Table.Table3);
    }

    public void RegsiterEvent() => DataChangeNotifyer.GetInstance().EventChangeCrystal += UpdateCrystalChange;
    public void RemoveEvent() => DataChangeNotifyer.GetInstance().EventChangeCrystal -= UpdateCrystalChange;
    public void UpdateCrystalChange(int change) => Gate.Send(MSG_TRADE_CTYSTAL_CHANGE, change);

    public void SwitchTab(ConSaleView.Tab tab) { }
    public void showTypeChild(Node parent) { }

    // ---- selling

    public bool isSaleType(eItemType itemType) => MarketRules.IsTradable(itemType);

    public bool ConSaleConditon(ItemInfo itemInfo) => MayBeListed(itemInfo.Item);

    static bool MayBeListed(ItemTemplate item) =>
        MarketRules.MayBeListed(item.itemType, (int)item.usedLevel, (int)item.quality, item.DetailedType);

    public void PriceChange(ref int percent, int change) =>
        percent = Math.Clamp(percent + change, MarketRules.LeastPercent, MarketRules.MostPercent);

    /// <param name="money">The price of all pieces together.</param>
    public void askItemGrounding(int pos, int num, int money)
    {
        if (SelfSaleList.Count >= MAX_SALE_NUM) showMessage("eConsale_MaxSaleCount");
        else new GCAskItemGrouding((ushort)pos, (ushort)num, (uint)money).Send();
    }

    public void askItemDown(ulong listingId) => new GCAskItemDown(listingId).Send();
    public void askItemUpdate(ulong listingId, uint money) => new GCAskItemUpdate(listingId, money).Send();
    public void askItemListBySelfReq() => new GCAskItemListSelfReq().Send();

    public ConSaleVo? getSelfSaleItem(ulong listingId) => SelfSaleList.Find(listing => listing.ConSaleItemID == listingId);

    public void updateSelfSaleData(List<ConSaleVo> list)
    {
        SelfSaleList.Clear();
        SelfSaleList.AddRange(list);
        Gate.Send(MSG_TRADE_UPDATE_SELFSALE);
    }

    public void AddConSaleItemListInfo(ulong id, uint moneyType, uint saleMoney, uint groundingTime, uint roleId, uint itemId, ushort itemCount) =>
        SelfSaleList.Add(new()
        {
            ConSaleItemID = id,
            MoneyType = moneyType,
            SalesMoney = saleMoney,
            GroundingTime = groundingTime,
            RoleID = roleId,
            ItemID = itemId,
            ItemCount = itemCount,
        });

    public bool isOutOfDate(uint expiry)
    {
        uint now = Global.getServetTime();
        DateOutTime = expiry < now ? 0 : expiry - now;
        return expiry < now;
    }

    /// <summary>For scripts: the current time of the server in seconds since 1970, counted in its local time.</summary>
    public long getTime() => (long)(Global.getServetDatime() - DateTime.UnixEpoch).TotalSeconds;

    // ---- results

    public void commonDeal(op operation, int value)
    {
        if (value == ResultCodes.BagFull && operation is op.down or op.buyResult) ViewHelper.DisplayMessageLanguage($"{ResultCodes.BagFull}");
        switch (operation)
        {
            case op.grounding or op.reGrounding when value == 0:
                askItemListBySelfReq();
                break;
            case op.down when value == 0:
                askItemListBySelfReq();
                ViewHelper.DisplayMessageLanguage("下架成功");
                break;
            case op.buyResult:
                SelectConSaleID = 0;
                break;
            case op.askPageAdd when CurPage < TotalPage:
                askItemListByPage(++CurPage);
                break;
            case op.askPagePulse when CurPage > 1:
                askItemListByPage(--CurPage);
                break;
        }
    }

    public void showErrorMessage(int result)
    {
        string? key = result switch
        {
            MarketRules.WrongPrice => "eConsale_MoneyError",
            MarketRules.WrongCount => "eConsale_ItemNumError",
            MarketRules.TooFast => "eConsale_FindCD",
            MarketRules.OwnListing => "eConsale_ItemSelf",
            _ => null,
        };
        if (key is not null) showMessage(key);
    }

    public void showMessage(string key) => ViewHelper.DisplayLanguage(key);
}
