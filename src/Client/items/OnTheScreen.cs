namespace Qinglan;

// What the main window asks of the features of this folder: their records, and the ways to their windows.

partial class BagManager
{
    public void OpenBag() => FastOpenManager.Open("ui_bag");
}

partial class ItemManager
{
    /// <summary>Medicines that last count among those for health.</summary>
    public List<ItemTemplate> GetAllItemByItemType(eItemType type) => [.. ConfigDataManager.GetInstance().getItemTemplate().getData().Values
        .Where(item => item.itemType == type
            || (item.itemType == eItemType.eAbidanceHPMedicine && type is eItemType.eHPMedicine or eItemType.eFenShenHPMedicine))];
}

partial class TipsManager
{
    public void ShowBuffTips(int whose)
    {
        CloseAllTipsUI();
        UIManager.Instance.openWindowUI(BuffTipsView.Window, null);
        Gate.instance.sendNotification(MsgConstant.MSG_BUFF_TIPS_SHOW_LIST, whose);
    }

    public void CloseBuffTips() => UIManager.Instance.closeWindow(BuffTipsView.Window);
}

/// <summary>Rewards for which the bag had no room.</summary>
sealed partial class tempPackageManager
{
    public static tempPackageManager Instance => One<tempPackageManager>.Instance;

    public int tempAwardNumber;
}

sealed partial class SaleManager
{
    public static SaleManager Instance => One<SaleManager>.Instance;

    public void ShowOpenInfo(ItemInfo item, uint endTime) => FastOpenManager.Open("ui_open");
}
