/*
 * Fills the shared exchange window for the older shop: the rows come from ShopActiveManager, and
 * the selected row, its count and its balance are stored there, where the exchange request reads
 * them.
 */
namespace Qinglan;

/// <summary>The exchange window with four fixed tabs.</summary>
sealed class ShopActiveView : ExchangeShopView<BtnShopActive>
{
    TableSort shown;

    protected override ExchangeVo? Selected => Shop._selectItem;
    protected override int Count => Shop.CurrentNum;
    protected override void ChooseCount(int typed) => Shop.ItemTyped(typed);

    public override ViewMediator Register() => new ShopActiveMediator(this);

    /// <summary>Shows a tab. If it is shown already, the selected row and its count stay.</summary>
    public void DisplayShopItemList(TableSort tab)
    {
        // The comparison must come before the assignment below. After an exchange the manager
        // sends the same tab again, which refreshes the rows without starting over.
        ShowRows(Shop.GetTableList(tab), fromStart: tab != shown);
        shown = tab;
    }

    public Node? Getpage(TableSort tab) => Node.FindOrNull($"Tables/Grid/Table_{(int)tab}");
    public void ChangPageSelect(TableSort tab) => Getpage(tab)?.Get<Toggle>().On = true;

    protected override void Select(ExchangeVo row)
    {
        Shop._selectItem = (ShopActiveVo)row;
        Shop.CurrentNum = ShopActiveManager.DEFAULT_NUM;
    }

    protected override void ShowCurrency(Image icon, ExchangeVo row) => icon.Sprite = SourceManager.getIconByType((eGoldType)row.Currency) ?? "";

    /// <summary>
    /// Currencies that are not built in give null here.
    /// </summary>
    protected override int? TakeBalance(ExchangeVo row) =>
        ShopActiveManager.IsBuiltIn(row.Currency) ? Shop.OwnGoldNum = Shop.RefreshPlayerAsset(row.Currency) : null;
}
