using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Recycling: the player ticks items of the bag, sells them at once, and can buy his last sales back.</summary>
sealed class HuiShouManager
{
    public static HuiShouManager Instance => One<HuiShouManager>.Instance;

    /// <summary>True while the recycling page is open. A tap in the bag then ticks an item instead of showing its tips.</summary>
    public bool isShowHS;
    /// <summary>True if the tips that are just opening are about a sold item.</summary>
    public bool HStoBag;

    /// <summary>The ticked items of the bag.</summary>
    public List<ItemStruct> itmeList { get; } = [];
    /// <summary>The sold items, the oldest first.</summary>
    public List<HuiShouVo> HSitemstr { get; private set; } = [];

    /// <summary>The gold that the player gets for the ticked items.</summary>
    public long TickedPrice => itmeList.Sum(item => (long)item.Template.silivePrice * item.num);

    public static bool CanRecycle(ItemStruct item) => item.Template.Btns_Left?.Contains(TipsManager.BTN_CHU_SHOU) == true;

    // ---- ticking

    /// <summary>Shows or hides the tick boxes, and clears all ticks.</summary>
    public void ShowTickBoxes(bool shown)
    {
        isShowHS = shown;
        ClearItemList();
        Gate.Send(MSG_CLOROPTOTLE, false);
        Gate.Send(MSG_OPENHSK, shown);
    }

    public void ClearItemList() => itmeList.Clear();

    public bool IsTicked(int place) => itmeList.Exists(item => item.instanceId == place);

    public void Tick(int place)
    {
        if (IsTicked(place) || ItemManager.GetInstance().GetItemByInstanceId(place) is not { } item) return;
        itmeList.Add(item);
        Gate.Send(MSG_REFREHSBAITEM);
    }

    public void Untick(int place)
    {
        if (itmeList.Find(item => item.instanceId == place) is not { } item) return;
        itmeList.Remove(item);
        if (IsCommonEquipment(item)) Gate.Send(MSG_CLOROPTOTLE, false);
        Gate.Send(MSG_REFREHSBAITEM);
    }

    /// <summary>Ticks the white, yellow and blue equipment that the player can spare, or unticks all equipment of these qualities.</summary>
    public void TickCommonEquipment(bool ticked)
    {
        var spare = BagManager.SparePieces();
        itmeList.RemoveAll(ticked ? IsSpare : IsCommonEquipment);
        if (ticked) itmeList.AddRange(ItemManager.GetInstance().items.Values.Where(IsSpare));
        // Tells the player that some equipment was left out, or he may wonder why it is not ticked.
        if (ticked && ItemManager.GetInstance().items.Values.Any(item => IsCommonEquipment(item) && !IsTicked(item.instanceId)))
            ViewHelper.DisplayMessageLanguage("recycling_leaves_out");
        Gate.Send(MSG_REFREHSBAITEM);

        bool IsSpare(ItemStruct item) =>
            IsCommonEquipment(item) && (ItemManager.RecordAt(item.instanceId) is not { } piece || spare.Contains(piece));
    }

    public void SellTicked()
    {
        // If the player is asked first and declines, his ticks stay.
        if (BagManager.Instance.Sell(itmeList)) ShowTickBoxes(true);
    }

    static bool IsCommonEquipment(ItemStruct item) =>
        item.Template is { itemType: eItemType.eEquip, quality: >= eItemQuality.eWhite and <= eItemQuality.eBlue } && CanRecycle(item);

    // ---- buying back

    /// <summary>Adds new sales to the list of sold items.</summary>
    public void SelectItemList(List<HuiShouVo> records)
    {
        HSitemstr = [.. records.UnionBy(HSitemstr, sold => sold.hszInstanceId).OrderBy(sold => sold.hszInstanceId).TakeLast(BagRules.KeptSales)];
        Gate.Send(MSG_SHOWHSLIST, HSitemstr);
    }

    /// <summary>Names the price, and asks the player whether he will pay it.</summary>
    public void OfferBuyBack(HuiShouVo sold) => UIManager.Instance.ShowDialog(
        eDialogSureType.eHuishoutoBag, $"取回{ItemTemplate.Of(sold.itemId).name}需要花费{sold.BuyBackPrice}金币", sold);

    public void RequestHSToBag(HuiShouVo sold) => new RequestHSToBag(sold.hszInstanceId, sold.itemId).Send();

    public void RemoveItemList(uint HSIndexId)
    {
        HSitemstr.RemoveAll(sold => sold.hszInstanceId == HSIndexId);
        Gate.Send(MSG_DELECTHSITEM, (int)HSIndexId);
    }

    /// <summary>Called when the player leaves the world, and when his role enters it again after a lost connection: forgets the sold items.</summary>
    public void Clear() => HSitemstr.Clear();
}

sealed class HuiShouAnswers : Entries<DialogAnswer>
{
    public override IEnumerable<DialogAnswer> All =>
        [new(eDialogSureType.eHuishoutoBag, () => HuiShouManager.Instance.RequestHSToBag((HuiShouVo)DialogManager.Instance.SureParam!))];
}
