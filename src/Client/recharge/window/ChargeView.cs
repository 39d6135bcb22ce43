namespace Qinglan;

/// <summary>A page that shows the rows of a shop table in pairs. No window of the game has this page: scripts place and control it.</summary>
sealed class ChargeView : Component
{
    [Child("Buttom/Diamond/Label")] Label _diamondLbl = null!;
    [Child("Buttom/Gold/Label")] Label _goldLbl = null!;
    [Child("ItemPanel/Grid")] Node _grid = null!;
    [Child("ItemPanel/DoubleItem")] Node pairTemplate = null!;
    [Child("ItemPanel")] ScrollView _scrollView = null!;

    ShopDisplayBuy BuyInfo => Node.Get<ShopDisplayBuy>();

    public static void SetShopState(ShopDisplayItem cell, ShopVo row)
    {
        if (row.SellState <= ShopStateType.DisCount) cell.DisplayOffer(row);
    }

    public override void Start() => DisplayMoney();

    public void DisplayMoney() =>
        (_diamondLbl.Text, _goldLbl.Text) = ($"{Cost.BalanceOf(eGoldType.zuanshi)}", $"{Cost.BalanceOf(eGoldType.shuijing)}");

    public void DisplayTable(SellShopType table)
    {
        ViewHelper.FormatTemplate(pairTemplate, _grid, ShopManager.Instance.GetTableLvl(table), (ShopVo first, ShopVo? second, Node pair) =>
        {
            DisplayItem(pair.Find("0"), first);
            DisplayItem(pair.Find("1"), second);
        });
        _scrollView.Reset();
    }

    public void DisplayBuyPanel()
    {
        if (ShopManager.Instance.SelectItem is not { } row) return;
        BuyInfo.DisplayPanel(true);
        BuyInfo.DisplayInfo(row.Name, ViewHelper.GetBoderById(row.ItemId) ?? "", ItemTemplate.Of(row.ItemId).icon, row.CurrencyIcon,
            row.IsRealMoney ? row.RmbPrice : row.SellPrice, "", eGoldType.none, row.IsRealMoney);
        DisplayBuyPanelCount();
    }

    public void DisplayBuyPanelCount() =>
        BuyInfo.DisplayBuyCount(ShopManager.Instance.SelectItemBuyCount, ShopManager.Instance.SelectItem?.IsRealMoney == true);

    public void HideBuyPanel() => BuyInfo.DisplayPanel(false);

    static void DisplayItem(Node half, ShopVo? row)
    {
        half.Active = row is not null;
        if (row is null) return;
        var (cell, item) = (half.Get<ShopDisplayItem>(), ItemTemplate.Of(row.ItemId));
        cell.DisplayInfo(item.name, ViewHelper.GetBoderById(row.ItemId) ?? "", item.icon);
        SetShopState(cell, row);
        cell.Id = row.Id;
        BtnTipsMsg.On(half.Find("Item")).Hold(new ItemInfo(item.id, 0, 0, 0));
    }
}
