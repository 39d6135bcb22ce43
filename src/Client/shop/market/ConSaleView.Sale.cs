using static Qinglan.ConSaleView.TradeDealType;

namespace Qinglan;

// The page for selling: the items that the player can list, his listings, and the panel in which he sets the count and the price.
partial class ConSaleView
{
    public const int MAX = MarketRules.MostFreePrice;
    const int PercentStep = 10;

    [Child("sale/bag")] Node bagList = null!;
    [Child("sale/pets")] Node petList = null!;
    [Child("tradeDeal")] Node deal = null!;
    [Child("tradeDeal/panel")] Node dealPanel = null!;

    bool isShowPet;
    /// <summary>The action for which the panel is open.</summary>
    TradeDealType flag = close;
    /// <summary>The stack that the panel shows: its place in the bag, the count that the player has chosen, and the number of pieces in the
    /// stack.</summary>
    int _itemBagPos, _itemNum, _itemMax;
    /// <summary>The stack as it was when the panel opened.</summary>
    ItemInfo? offered;
    /// <summary>The item's reference price and its lowest one.</summary>
    int _itemPrice, _lowPrice;
    /// <summary>1 if the player sets the price as a percentage of the reference price, else he types it.</summary>
    int Isbiaozhun;
    /// <summary>The percentage, or the typed price of one piece.</summary>
    int _itemPricePre;
    long total;
    ulong _curSelectSaleItem;

    bool ByPercent => Isbiaozhun == 1;
    long UnitPrice => ByPercent ? MarketRules.UnitPrice(_itemPrice, _itemPricePre) : _itemPricePre;

    // ---- lists

    public void ShowSalePage()
    {
        updateSaleView();
        showSaleBagItems();
        showSalePetItems();
        (bagList.Active, petList.Active) = (!isShowPet, isShowPet);
    }

    /// <summary>Called when the window opens, and when the purse or the bag changes: redraws the list of what the player can sell.</summary>
    void ShowWhatCanBeSold()
    {
        if (bagList.ActiveInTree) showSaleBagItems();
    }

    public void SaleTypeBtnClick(Node button)
    {
        isShowPet = button.Name == "petBtn";
        ShowSalePage();
    }

    public void showSaleBagItems()
    {
        var items = BagManager.Instance.GetItemByBindNum(BagManager.ITEM_UNBLIND).FindAll(Market.ConSaleConditon);
        bagList.Find("none").Active = items.Count == 0;
        ViewHelper.FormatTemplate(bagList.Find("list/cell"), bagList.Find("list/Grid"), items, static (ItemInfo item, int place, Node cell) =>
        {
            var icon = cell.Children[0];
            icon.Name = $"{BtnConSaleMainMsg.SALE_BAG_ITEM}_{item.InstanceId}_{place}";
            icon.Get<Image>().Texture = SourceManager.Instance.getTextByIconName(item.Item.icon);
            icon.GetOrAdd<HitBox>();
            cell.Get<Image>("itemdi").Sprite = ViewHelper.GetBoderById((int)item.Id) ?? "";
            cell.Get<Label>("itemnum").Text = ItemCell.CountText(item.Num);
        });
    }

    public void showSalePetItems()
    {
        var pets = PetManager.Instance;
        petList.Find("none").Active = pets.DictionaryPetData.Count == 0;
        ViewHelper.FormatTemplate(petList.Find("list/cell"), petList.Find("list/Grid"), pets.DictionaryPetData, (PetDataVo pet, Node cell) =>
        {
            (cell.Get<Label>("petname").Text, cell.Get<Label>("petlevel").Text) = (pet.PetName, $"{pet.PetLv}级");
            cell.Get<Image>("icon").Texture = PetWidgets.HeadOf(pet);
            cell.Find("tag_zhenpin").Active = pet.IsRare;
            cell.Find("tag_outFight").Active = pet.BOutFight;
            cell.Find("huo").Active = pets.IsPartner(pet);
        });
    }

    public void updateSaleView()
    {
        F<Label>("sale/counter").Text = $"{Market.SelfSaleList.Count}/{ConSaleManager.MAX_SALE_NUM}";
        F("sale/none").Active = Market.SelfSaleList.Count == 0;
        ViewHelper.FormatTemplate(F("sale/own/row"), F("sale/own/Grid"), Market.SelfSaleList, static (listing, row) =>
        {
            ulong id = listing.ConSaleItemID;
            ListingRow.Show(row, listing, $"{BtnConSaleMainMsg.SALE_GRONGDING_ITEM}_{id}", $"{BtnConSaleMainMsg.SALE_GRONGDING_PET}_{id}");
            row.Find("dateOut").Active = Market.isOutOfDate(listing.GroundingTime);
        });
    }

    /// <summary>Shows the tips of a piece of equipment beside the panel. For other items, the tips open with a click on the panel's icon.</summary>
    public void ShowTips(TradeDealType type, ulong place)
    {
        if (type != groundingItem || ItemManager.GetInstance().GetItemByInstanceId((int)place) is not { } stack) return;
        _itemBagPos = (int)place;
        if (stack.Template.itemType is not (eItemType.eEquip or eItemType.ePetEquip)) return;
        // The tips must show the piece as the player owns it, not as a listing of the market.
        Global.isJiaoyihang = true;
        TipsManager.Instance.vo = null;
        TipsManager.Instance.ShowCommonInfo(_itemBagPos, Node);
    }

    // ---- the panel

    /// <param name="value">The place of the item in the bag, or the ID of the listing.</param>
    public void updateTradeDeal(TradeDealType type, ulong value)
    {
        switch (type)
        {
            case groundingItem:
                OpenForStack((int)value);
                break;
            case cancleItem or reGrounding:
                OpenForListing(type, value);
                break;
            case petItem when Market.CurSelectSalePet is { } pet:
                Market.OpenPetSale(pet);
                break;
            case cancle:
                flag = close;
                break;
            case send:
                SendDeal();
                EndDeal();
                break;
            case take or close:
                if (type == take && flag == reGrounding) Market.askItemDown(_curSelectSaleItem);
                EndDeal();
                break;
        }
    }

    public void initItemPrice(int num, int totalPrice, int lowPrice, eGoldType type)
    {
        _itemNum = Math.Max(num, 1);
        _itemPricePre = ByPercent ? (int)(totalPrice / _itemNum * 100L / _itemPrice) : totalPrice;
        // The count and the price of an existing listing can't be changed.
        foreach (string part in (string[])["left", "right", "max", "field"]) dealPanel.Find($"NUM/{part}").Active = flag == groundingItem;
        foreach (string button in (string[])["price_left", "price_right"]) dealPanel.Find($"single/{button}").Active = ByPercent && flag == groundingItem;
        dealPanel.Find("single/field").Active = !ByPercent && flag == groundingItem;
        DealText("nowprice/Label", lowPrice);
        foreach (string line in (string[])["single", "all", "shouxu", "nowprice"])
            dealPanel.Get<Image>($"{line}/currency").Sprite = SourceManager.getIconByType(type) ?? "";
        ShowPrices(totalPrice / _itemNum, totalPrice);
    }

    public void updateTradeDealItemCount(ItemCountChange change)
    {
        if (flag != groundingItem) return;
        SetItemCount(change switch { ItemCountChange.left => _itemNum - 1, ItemCountChange.right => _itemNum + 1, _ => _itemMax });
    }

    void SetItemCount(int count)
    {
        _itemNum = Math.Clamp(count, 1, _itemMax);
        changeItemPrice();
    }

    public void updateTradeDealItemPrice(ItemPriceChange change)
    {
        if (flag != groundingItem) return;
        var (step, limit) = change == ItemPriceChange.left ? (-PercentStep, MarketRules.LeastPercent) : (PercentStep, MarketRules.MostPercent);
        // Prices are whole numbers, so the price of a cheap item changes only after several steps.
        for (long before = UnitPrice; UnitPrice == before && _itemPricePre != limit;) Market.PriceChange(ref _itemPricePre, step);
        ShowConsultTip();
        changeItemPrice();
    }

    public void ShowConsultTip()
    {
        if (_itemPricePre == MarketRules.MostPercent) ViewHelper.DisplayMessageLanguage("已达到最大价格！");
        if (_itemPricePre == MarketRules.LeastPercent) ViewHelper.DisplayMessageLanguage("已达到最低价格！");
    }

    public void changeItemPrice() => ShowPrices(UnitPrice, UnitPrice * _itemNum);

    void OpenForStack(int place)
    {
        (_itemBagPos, _itemNum) = (place, 1);
        if (ItemManager.GetInstance().GetItemByInstanceId(place) is not { } stack) return;
        (offered, _itemMax) = (new(stack), Math.Max(1, (int)stack.num));
        OpenDeal(groundingItem, stack.Template, "上架", "取消");
        initItemPrice(1, Math.Max(_itemPrice, _lowPrice), _lowPrice, stack.Template.paimai_currency);
    }

    void OpenForListing(TradeDealType type, ulong id)
    {
        if (Market.getSelfSaleItem(id) is not { } listing) return;
        _curSelectSaleItem = id;
        OpenDeal(type, listing.Item, type == reGrounding ? "重新上架" : "下架", type == reGrounding ? "取回" : "取消");
        initItemPrice(listing.ItemCount, (int)listing.SalesMoney, _lowPrice, listing.Item.paimai_currency);
    }

    void OpenDeal(TradeDealType type, ItemTemplate item, string action, string cancel)
    {
        // Without a reference price, a percentage makes no sense, so the player types the price.
        (flag, _itemPrice, _lowPrice, Isbiaozhun) = (type, item.consultPrice, (int)item.lowPrice, item.consultPrice > 0 ? item.Isbiaozhun : 0);
        dealPanel.Get<ItemCell>("item").Show(item.id);
        dealPanel.Get<Label>("item/itemname").Text = Global.SetNameFormatEnter(item.name);
        dealPanel.Find("item/dateOut").Active = type == reGrounding;
        (dealPanel.Get<Label>("tradeDeal/Label").Text, dealPanel.Get<Label>("cancle/Label").Text) = (action, cancel);
        deal.Active = true;
    }

    void SendDeal()
    {
        if (flag == cancleItem) Market.askItemDown(_curSelectSaleItem);
        else if (flag == reGrounding) Market.askItemUpdate(_curSelectSaleItem, (uint)total);
        else if (flag == groundingItem && total is < 1 or > int.MaxValue) Market.showMessage("eConsale_MoneyError");
        else if (flag == groundingItem && ItemManager.IsStillThere(offered!)) Market.askItemGrounding(_itemBagPos, _itemNum, (int)total);
    }

    void EndDeal() => (deal.Active, flag) = (false, close);

    void ShowPrices(long unit, long sum)
    {
        total = sum;
        DealText("NUM/label", _itemNum);
        DealText("single/label", unit);
        DealText("all/label", sum);
        DealText("shouxu/label", MarketRules.Fee(sum));
    }

    void DealText(string path, long number) => dealPanel.Get<Label>(path).Text = $"{number}";

    // ---- a typed count, and a typed price

    public void InitAddInputPanel()
    {
        RegistUIButton(dealPanel.Find("NUM/field"), field => Keypad.Open(field, _itemMax, SetItemCount));
        RegistUIButton(dealPanel.Find("single/field"), field => Keypad.Open(field, new Keypad.Keys(AddInputPanel, NumberBack, Closed: CloseUI)));
    }

    public void AddInputPanel(int digit) => UpdatePrice(Math.Max(1, _itemPricePre * 10 + digit));
    public void NumberBack() => UpdatePrice(_itemPricePre / 10);

    public void UpdatePrice(int price)
    {
        if (flag != groundingItem) return;
        _itemPricePre = Math.Min(price, MAX);
        changeItemPrice();
    }

    public void CloseUI()
    {
        if (flag != groundingItem || ByPercent || _itemPricePre >= _lowPrice) return;
        ViewHelper.DisplayMessageLanguage("NotAllowPrice");
        UpdatePrice(_lowPrice);
    }
}
