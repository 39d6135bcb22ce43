using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Sells and uses items of the bag, and keeps the item and the number for the count dialogs. Only the dialogs set these two, as other items
/// can be used while a dialog is open.</summary>
sealed class SaleManager
{
    public const string SaleWindow = "ui_sale", UseWindow = "ui_use", OpenWindow = "ui_open";

    public static SaleManager Instance => One<SaleManager>.Instance;

    public ItemInfo? Iteminfo { get; set; }
    public int CurrentNum { get; set; }

    public int Owned => (int)(Iteminfo?.Num ?? 1);

    // ---- count dialogs

    /// <summary>Asks how many to sell of the item whose tips were opened last.</summary>
    public void ShowSaleInfo()
    {
        var item = TipsManager.Instance.Iteminfo;
        CloseOthers(SaleWindow);
        UIManager.Instance.openWindowAsy<SaleView>(SaleWindow, complete: _ => Count(item, all: false));
    }

    public void ShowUseItemInfo()
    {
        var item = TipsManager.Instance.Iteminfo;
        CloseOthers(UseWindow);
        UIManager.Instance.openWindowAsy<UseItemView>(UseWindow, complete: _ => Count(item, all: true));
    }

    public void ShowInfo() => Gate.Send(MSG_SALE_SHOWINFO);
    public void UpdateInfo() => Gate.Send(MSG_SALE_UPDATEINFO);

    public void ItemMinus() => SetCount(CurrentNum - 1);
    public void ItemAdd() => SetCount(CurrentNum + 1);

    /// <param name="isUseMaxByXml">True respects the item table's limit, which may be lower than the number that the player has.</param>
    public void ItemMax(bool isUseMaxByXml) => SetCount(isUseMaxByXml && Iteminfo?.Item.useItemNumMax is > 0 and var most ? most : Owned);

    public void SetCount(int count)
    {
        CurrentNum = Math.Max(1, Math.Min(count, Owned));
        UpdateInfo();
    }

    void Count(ItemInfo? item, bool all)
    {
        Iteminfo = item;
        CurrentNum = all ? Owned : 1;
        ShowInfo();
    }

    /// <summary>Closes the other count dialogs, as all of them work on the same item.</summary>
    static void CloseOthers(string dialog)
    {
        foreach (string other in (string[])[SaleWindow, UseWindow, OpenWindow])
            if (other != dialog && UIManager.Instance.isWindowOpen(other)) UIManager.Instance.closeWindow(other);
    }

    // ---- requests

    public void SaleCurrentItem()
    {
        if (Iteminfo is { } item && ItemManager.IsStillThere(item)) BagManager.Instance.Sell(FormatItemList());
    }

    public void OpenCurrentItem()
    {
        if (Iteminfo is { } item && ItemManager.IsStillThere(item)) SaleOrOpenItem(FormatItemList(), UseGoodsStatus.Use);
    }

    public void OpenOne(ItemInfo item) => new GCAskUseGoods(UseGoodsStatus.Use, [(item.InstanceId, 1, item.Id)]).Send();
    public void QuickOpenItem(ItemInfo item) => new GCAskUseGoods(UseGoodsStatus.Use, item).Send();

    /// <summary>Sells or uses items. The records of sold equipment are deleted at once; the server sends them again if it refuses.</summary>
    public void SaleOrOpenItem(IReadOnlyCollection<ItemStruct> itemList, UseGoodsStatus status)
    {
        if (itemList.Count == 0) return;
        new GCAskUseGoods(status, itemList).Send();
        if (status != UseGoodsStatus.Sale) return;
        foreach (var item in itemList) EquipmentManager.GetInstance().Delete(item.instanceId);
    }

    List<ItemStruct> FormatItemList() => Iteminfo is null ? []
        : [new() { instanceId = (ushort)Iteminfo.InstanceId, tempId = Iteminfo.Id, num = (uint)CurrentNum }];

    // ---- using

    /// <summary>Uses an item, whatever that means for its type: see <see cref="ItemUses"/>.</summary>
    /// <param name="endTime">When the item expires; 0 for never.</param>
    public void ShowOpenInfo(ItemInfo? itemInfo, uint endTime)
    {
        if (itemInfo is null || !ItemManager.IsStillThere(itemInfo)) return;
        var kind = itemInfo.Item;
        if (kind.IsOpenUI != 0) ShowOpenUI(kind);
        else if (!Use(itemInfo, ItemStruct.HasPassed(endTime))) return;
        LuaHelper.GetInstance().ShowOpenInfoToLua((int)kind.id, (int)kind.itemType);
    }

    /// <summary>Opens the window that the item's row names, and turns it to the row's pages.</summary>
    public void ShowOpenUI(ItemTemplate itemData)
    {
        if (!FastOpenManager.Instance.CheckFunctionIsCanOpenByLevel(itemData.functionID, true)) return;
        if (!FastOpenManager.Open(itemData.UIWndName, closeOthers: true)) return;
        TurnPage(itemData.MsgConstantRightIndex, itemData.PageRightNum);
        TurnPage(itemData.MsgConstantLeftIndex, itemData.PageLeftNum);
    }

    /// <summary>Asks the server to use a single item. For a stack, the player is first asked how many to use.</summary>
    public void OpenOrAskCount(ItemInfo item)
    {
        if (item.Num < 2) OpenOne(item);
        else if (FastOpenManager.Open(OpenWindow))
        {
            CloseOthers(OpenWindow);
            Count(item, all: false);
        }
    }

    /// <summary>Uses the item. False if that was refused.</summary>
    static bool Use(ItemInfo item, bool expired)
    {
        var use = ItemUses.Of(item.Item);
        if (expired && use.RefusesExpired) return Refuse("itemOutTimeManualDel");
        if (!use.Allowed()) return false;
        use.Act(item);
        return expired ? Refuse("itemOutTime") : ItemWindows.Open(item.Item.param7);
    }

    static bool Refuse(string reason)
    {
        ViewHelper.DisplayMessageLanguage(reason);
        return false;
    }

    static void TurnPage(uint notification, int page)
    {
        if (notification != 0) Gate.Send((int)notification, page == 0 ? null : page);
    }
}
