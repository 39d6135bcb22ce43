namespace Qinglan;

/// <summary>The page of the bag window that shows the sold items, and the buttons that sell what is ticked.</summary>
sealed class HuiShowView : UIBase
{
    [Child("Left/baseScrollView/Grid_depot")] Node grid = null!;
    [Child("Left/baseScrollView/itemBase")] Node cellTemplate = null!;
    [Child("Right/Sprite_btnToggle/Sprite")] Node allTicked = null!;
    [Child("Right/price/Label")] Label tickedPrice = null!;

    CellGrid<ItemCell> cells = null!;

    static HuiShouManager Recycling => HuiShouManager.Instance;

    public override ViewMediator Register() => new HuiShouMediator(this);

    public override void Wake() => cells = new(cellTemplate, grid, first: 0, BagRules.KeptSales, cell => cells.Select(cell.Node.Name));

    public override void OnEnable()
    {
        base.OnEnable();
        Gate.Send(MsgConstant.MSG_EQUIP_PART_SELECT, eEquipPart.eNone);
        ShowHSZItemInfo();
    }

    /// <summary>Ends the ticking, however the page was closed. Otherwise taps on the icons of other windows would open no tips.</summary>
    public override void OnDisable()
    {
        Recycling.isShowHS = false;
        base.OnDisable();
    }

    public void ShowHSZItemInfo()
    {
        cells.Select(CellGrid<ItemCell>.NOTSELECT);
        foreach (var (position, cell) in cells.All)
        {
            var sold = Recycling.HSitemstr.ElementAtOrDefault(position);
            if (sold is null) cell.Clear();
            else cell.Show(sold.itemId, sold.itemNum, sold.bBind);
            cell.Node.Get<BtnTipsMsg>(cell.Icon).huishuoVo = sold;
        }
    }

    public void ShowTickedPrice() => tickedPrice.Text = $"{Recycling.TickedPrice:N0}";

    public void RefreTitle(bool ticked) => allTicked.Active = ticked;

    /// <summary>Offers to buy back the sold item whose tips are open.</summary>
    public static void OpenHSToBag()
    {
        TipsManager.Instance.CloseAllTipsUI();
        if (TipsManager.Instance.hsvo is { } sold) Recycling.OfferBuyBack(sold);
    }
}
