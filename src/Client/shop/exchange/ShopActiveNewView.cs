namespace Qinglan;

/// <summary>The exchange window whose pages the server names.</summary>
sealed class ShopActiveNewView : ExchangeShopView<BtnShopActiveNew>
{
    [Child("Tables/item")] Node pageTemplate = null!;
    [Child("Tables/Grid")] Node pages = null!;

    /// <summary>The shown page, counted from 0; null until the window has shown one.</summary>
    int? shown;

    protected override ExchangeVo? Selected => Shop._selectNewItem;
    protected override int Count => Shop.CurrentNewNum;
    protected override void ChooseCount(int typed) => Shop.ItemNewTyped(typed);

    public override ViewMediator Register() => new ShopActiveNewMediator(this);

    public override void Wake()
    {
        base.Wake();
        InitPageButtons();
    }

    public override void OnEnable()
    {
        base.OnEnable();
        shown = null;
    }

    public void InitPageButtons() =>
        ViewHelper.FormatTemplate(pageTemplate, pages, Shop.pageData.Length == 0 ? [] : Shop.pageData.Split('|'), (entry, button) =>
        {
            if (entry.Split(',') is [_, var caption]) button.Get<Label>("Label").Text = caption;
            button.Events.Click = ChangePanel;
        });

    public void ChangePanel(Node button)
    {
        if (button.Number() == Shop.curPageIndex) return;
        Shop.curPageIndex = button.Number();
        Shop.CurrentNewNum = ShopActiveManager.DEFAULT_NUM;
        RefreshPageButtons();
        DisplayShopItemList(Shop.curPageIndex);
    }

    public void RefreshPageButtons() => pages.FindOrNull($"{Shop.curPageIndex}")?.Get<Toggle>().On = true;

    /// <summary>Shows a page. If it is shown already, the selected row and its count stay.</summary>
    /// <param name="page">The page, counted from 0.</param>
    public void DisplayShopItemList(int page)
    {
        ShowRows(Shop.GetTableNewList(page + 1), fromStart: page != shown);
        shown = page;
    }

    protected override void Select(ExchangeVo row)
    {
        Shop._selectNewItem = (ShopActiveNewVo)row;
        Shop.CurrentNewNum = ShopActiveManager.DEFAULT_NUM;
    }

    protected override void ShowCurrency(Image icon, ExchangeVo row)
    {
        var token = BagManager.Instance.GetShopActiveNewVo(row.Currency);
        (icon.Active, icon.Texture) = (token is not null, SourceManager.Instance.getTextByIconName(token?.iconName));
    }

    /// <summary>Stores the balance of the row's currency. If the balance of a token is unknown, that of the token is shown which the server has sent
    /// together with the page names.</summary>
    protected override int? TakeBalance(ExchangeVo row)
    {
        if (Shop.CheckIsHadThisDaiBi(row.Currency) || ShopActiveManager.IsBuiltIn(row.Currency))
            return Shop.OwnGoldNewNum = Shop.RefreshPlayerAsset(row.Currency);
        return row.Currency == 0 ? null : Shop.GetNum(Shop.curResourceType);
    }
}
