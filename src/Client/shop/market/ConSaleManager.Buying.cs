namespace Qinglan;

// Searches the market, and buys from it.
partial class ConSaleManager
{
    /// <summary>The lowest level of the filter's first entry, which stands for all levels.</summary>
    public const int AnyLevel = 30;
    const float SearchSeconds = 1;

    /// <summary>The last search. It is kept, since a request for the counts of a category repeats its filters.</summary>
    readonly GCAskItemListFindReq find = new();
    double lastRequsetTime;
    /// <summary>The name for which the player has last searched; empty if he has searched a category.</summary>
    string searchedName = "";

    /// <summary>The shown page of the results.</summary>
    public List<ConSaleVo> TradeList { get; } = [];
    public ushort TotalPage { get; set; }
    public ushort CurPage { get; set; }
    /// <summary>The number of listings of each detailed type, in the category that was last counted.</summary>
    public Dictionary<int, int> tradeItemNumList = [];

    /// <summary>The name of the first category's entry, the ID of the selected main category, and the index of the entry that was last
    /// tapped.</summary>
    public string selectObjName = "";
    public int selectObjIndex, pagnum;

    /// <summary>The type of items that the player searches for; 0 for any.</summary>
    public uint CurSelectType
    {
        get;
        set
        {
            field = value;
            curSelectChildType = 0;
        }
    }

    public ushort curSelectChildType { get; set; }
    public ushort _curMinLevel { get; set; }
    public ushort _curMaxLevel { get; set; }
    public uint curPart { get; set; }

    /// <summary>The listing that the player has last tapped, and the name of its icon's node.</summary>
    public ConSaleVo? SelectConsaleVo;
    public string SelectConsaleName = "";
    public bool selectConSaleIsSelf;
    public ConSaleVo? CurSelectTradeVo { get; set; }

    /// <summary>The listing that is chosen for buying; 0 for none.</summary>
    public ulong SelectConSaleID
    {
        get;
        set
        {
            field = value;
            CurSelectTradeVo = getConSaleVo();
        }
    }

    public ConSaleVo? getConSaleVo() => TradeList.Find(listing => listing.ConSaleItemID == SelectConSaleID);

    // ---- searching

    /// <returns>False if the last search was sent too short a time ago.</returns>
    public bool askItemListFind()
    {
        if (!bReqTime()) return false;
        (find.searchIndex, find.eEquipPart, searchedName) = (0, curPart, "");
        Search(anyDetail: curSelectChildType == 0, curSelectChildType, []);
        return true;
    }

    public void setQueryName(string text)
    {
        if (!bReqTime()) return;
        searchedName = text;
        // All kinds of this name are searched for, however many: if the request stopped after some, most goods of that name would not be found.
        // Pets are listed under the item of their egg, so eggs are searched for too, although eggs themselves can't be listed.
        var named = ConfigDataManager.GetInstance().getItemTemplate().getData().Values.Where(item => item.name.Contains(text)
            && (CurSelectType == 0 || (uint)item.itemType == CurSelectType) && (MayBeListed(item) || item.itemType == eItemType.ePetEgg));
        if (named.Select(item => item.id).ToList() is [_, ..] ids) Search(anyDetail: false, 0, ids);
        else updateTradeData([], 0, 0);
    }

    /// <summary>Explains to the player why the list of results is empty.</summary>
    public string WhyEmpty => searchedName == "" ? LanguageManager.GetText("trade_empty")
        : ViewHelper.FormatLanguage(CurSelectType == 0 ? "trade_not_found" : "trade_not_found_here", searchedName);

    public void AskItemNum(int categoryId)
    {
        // The items of an earlier search by name are removed from the request, as the server would otherwise take it for another search by name.
        (find.searchIndex, find.u32MatchItemID) = ((ushort)categoryId, []);
        find.Send();
    }

    public void askItemListByPage(ushort page) => new GCAskItemListGetPageReq(page).Send();

    public void updateTradeData(List<ConSaleVo> list, ushort totalPage, ushort curPage)
    {
        TradeList.Clear();
        TradeList.AddRange(list);
        TotalPage = totalPage;
        CurPage = curPage;
        // The selected listing is no longer marked and may not be in the new results, so nothing is selected.
        SelectConSaleID = 0;
        Gate.Send(MsgConstant.MSG_TRADE_UPDATE_TRADELIST);
    }

    /// <summary>Seconds until the player can search again. A negative value means that he can search now.</summary>
    public float Rest => (float)(lastRequsetTime + SearchSeconds - Time.Now);

    bool bReqTime()
    {
        bool rested = Rest < 0;
        if (rested) lastRequsetTime = Time.Now;
        else ViewHelper.DisplayMessageLanguage("eConsale_FindCD");
        return rested;
    }

    void Search(bool anyDetail, ushort detailedType, List<uint> items)
    {
        (find.ignoreOption, find.eItemCate, find.u16DetType, find.u32MatchItemID) = ((byte)(anyDetail ? 1 : 0), CurSelectType, detailedType, items);
        (find.u16MinLevel, find.u16MaxLevel) = _curMinLevel == AnyLevel ? ((ushort)1, (ushort)100) : (_curMinLevel, _curMaxLevel);
        find.Send();
    }

    // ---- buying

    public void ItemBuy()
    {
        if (SelectConsaleVo is not { } listing || !CanBuyItem()) return;
        if (listing.Item.confirm == 1) ConSaleView._consaleView?.DisplayTradeSure(listing.Item);
        else askItemBuy();
    }

    public bool CanBuyItem()
    {
        if (SelectConSaleID == 0) ViewHelper.DisplayMessageLanguage("请选择要购买的商品");
        else if (selectConSaleIsSelf) Refuse("eConsale_ItemSelf");
        else return true;
        return false;
    }

    public void askItemBuy()
    {
        if (CurSelectTradeVo is not { } listing) return;
        if (Cost.BalanceOf(eGoldType.zuanshi) < listing.SalesMoney)
        {
            Refuse("eConsale_NoMoney");
            return;
        }
        new GCAskDownItemBuy(SelectConSaleID).Send();
        ConSaleView._consaleView?.updateSelectState(-1, false);
    }

    void Refuse(string key)
    {
        showMessage(key);
        SelectConSaleID = 0;
        ConSaleView._consaleView?.updateSelectState(-1, true);
    }
}
